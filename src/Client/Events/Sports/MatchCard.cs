/*
 * Fills both halves of a match card with crest and team name, the first team left of the centre
 * and the second right of it.
 */
using Skivo.Client.Art;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>Both teams of a match, each in its half of a pitch.</summary>
public sealed class MatchCard : Component
{
    [Node] private readonly SceneObject[] _half;
    [Node] private readonly Picture[] _crest;
    [Node] private readonly Label[] _lblTeam;

    public void Show(MS_SportsEventInfo info)
    {
        // With a width of 400 this is 96, so the halves stand at -96 and 96.
        var middle = (Object.Widget!.Width / 4) - 4;
        for (var team = 0; team < _half.Length; team++)
        {
            _half[team].X = team == 0 ? -middle : middle;
            (_crest[team].Name, _lblTeam[team].Text) = (Crests.NameOf(info.szTeam[team]), info.szTeam[team]);
        }
    }
}
