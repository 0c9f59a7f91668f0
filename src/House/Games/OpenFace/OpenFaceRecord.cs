namespace Skivo.House.Games.OpenFace;

/// <summary>How a player has done at open-face.</summary>
/// <param name="Fantasylands">How often he has earned one.</param>
public sealed record OpenFaceRecord(PlayRecord Hands, int Fantasylands, int Fouls)
{
    /// <summary>One more hand.</summary>
    public OpenFaceRecord Add(long gain, bool earnsFantasyland, bool isFouled) =>
        new(Hands.Add(Math.Max(0, gain), -1), Fantasylands + (earnsFantasyland ? 1 : 0), Fouls + (isFouled ? 1 : 0));

    /// <summary>What an invented player might have done by his level.</summary>
    internal static OpenFaceRecord Invent(Random random, int level)
    {
        var hands = PlayRecord.Invent(random, level);
        return new OpenFaceRecord(hands with { Won = Share(35, 55) }, Share(5, 15), Share(8, 25));

        int Share(int least, int most) => hands.Played * random.Next(least, most) / 100;
    }
}
