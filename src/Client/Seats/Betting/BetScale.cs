using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Betting;

/// <summary>
/// The amounts along the raise slider, from the smallest bet to the largest. The quick bets stand at fixed places, however far
/// apart they are; between them the amounts grow evenly.
/// </summary>
public sealed class BetScale
{
    private const float SnapDistance = 0.025f;

    // The highest quick bet takes the last of these, the others those before it.
    private static readonly float[] Places = [0.25f, 0.5f, 0.75f], PlacesOfDeepStacks = [0.15f, 0.3f, 0.5f];

    private readonly long[] _arrlPot = new long[4];
    private readonly float[] _arrfAttach = new float[4];
    private readonly bool[] _isOffered = new bool[3];
    private int _iAttachCnt;

    /// <summary>The amount at the lower end.</summary>
    public long _lDefualtMoney { get; private set; }

    /// <summary>The amount at the upper end.</summary>
    public long Largest => _arrlPot[_iAttachCnt];

    /// <summary>The quick bets are multiples of the big blind, not parts of the pot.</summary>
    public bool AreMultiples { get; private set; }

    /// <summary>Where the quick bets stand.</summary>
    public float[] Ticks => _arrfAttach[.._iAttachCnt];

    /// <summary>Takes over an offer. Quick bets that are no amount are left out.</summary>
    /// <param name="offer">It may have both kinds of quick bets.</param>
    /// <param name="isFirstRound">Multiples go before parts of the pot then.</param>
    public void Set(SelectRecord offer, bool isFirstRound)
    {
        const uint pots = VLDefine.MD_BTN_HALF_BETPOT | VLDefine.MD_BTN_TWOTHIRDS_BETPOT | VLDefine.MD_BTN_BETPOT;
        const uint multiples = VLDefine.MD_BTN_2MULTIPLE | VLDefine.MD_BTN_4MULTIPLE | VLDefine.MD_BTN_6MULTIPLE;
        var (hasPots, hasMultiples) = ((offer.dwBtnFlags & pots) != 0, (offer.dwBtnFlags & multiples) != 0);
        AreMultiples = hasPots == hasMultiples ? isFirstRound : hasMultiples;
        ReadOnlySpan<uint> flags = AreMultiples
            ? [VLDefine.MD_BTN_2MULTIPLE, VLDefine.MD_BTN_4MULTIPLE, VLDefine.MD_BTN_6MULTIPLE]
            : [VLDefine.MD_BTN_HALF_BETPOT, VLDefine.MD_BTN_TWOTHIRDS_BETPOT, VLDefine.MD_BTN_BETPOT];
        ReadOnlySpan<long> amounts = [offer.n64LowPot, offer.n64MiddlePot, offer.n64HighPot];
        long highest = 0;
        _iAttachCnt = 0;
        for (var i = 0; i < flags.Length; i++)
        {
            _isOffered[i] = (offer.dwBtnFlags & flags[i]) != 0 && amounts[i] > 0;
            if (_isOffered[i])
            {
                _arrlPot[_iAttachCnt++] = amounts[i];
                highest = Math.Max(highest, amounts[i]);
            }
        }

        var raises = (offer.dwBtnFlags & (VLDefine.MD_BTN_RAISE | VLDefine.MD_BTN_ALLIN_RAISE)) != 0;
        _lDefualtMoney = raises ? offer.n64Raise : offer.n64Bet;
        _arrlPot[_iAttachCnt] = offer.n64MaxRaise;
        _arrfAttach[_iAttachCnt] = 1;
        var places = offer.n64MaxRaise / 10 >= highest ? PlacesOfDeepStacks : Places;
        places.AsSpan(places.Length - _iAttachCnt).CopyTo(_arrfAttach);
    }

    /// <summary>The amount and the place of the first, second or third quick bet, or null if it is not offered.</summary>
    public (long Amount, float Place)? QuickBet(int number)
    {
        if (!_isOffered[number])
        {
            return null;
        }

        var entry = _isOffered.AsSpan(0, number).Count(true);
        return (_arrlPot[entry], _arrfAttach[entry]);
    }

    /// <summary>Where an amount stands on the slider.</summary>
    public float GetSliderPer(long amount)
    {
        var entry = _iAttachCnt - 1;
        while (entry >= 0 && _arrlPot[entry] > amount)
        {
            entry--;
        }

        var (low, high, from, to) = Segment(entry);
        var part = (float)(amount - low) / (high - low);
        return float.IsNaN(part) ? from : from + ((to - from) * part);
    }

    /// <summary>The quick bet that a knob at that place falls onto.</summary>
    public (long Amount, float Place)? Snap(float place)
    {
        for (var i = 0; i < _iAttachCnt; i++)
        {
            if (Math.Abs(_arrfAttach[i] - place) < SnapDistance)
            {
                return (_arrlPot[i], _arrfAttach[i]);
            }
        }

        return null;
    }

    /// <summary>The amount at a place; with a step, one that lies whole steps above the last quick bet.</summary>
    public long AmountAt(float place, long step = 1)
    {
        var entry = _iAttachCnt - 1;
        while (entry >= 0 && _arrfAttach[entry] > place)
        {
            entry--;
        }

        var (low, high, from, to) = Segment(entry);
        var offset = (long)((high - low) * (place - from) / (to - from));
        var rest = offset % step;
        return low + offset - rest + (rest > step / 2 ? step : 0);
    }

    // From a quick bet, or from the lower end, to the next one.
    private (long Low, long High, float From, float To) Segment(int entry) => entry < 0
        ? (_lDefualtMoney, _arrlPot[0], 0, _arrfAttach[0])
        : (_arrlPot[entry], _arrlPot[Math.Min(entry + 1, _iAttachCnt)], _arrfAttach[entry], _arrfAttach[Math.Min(entry + 1, _iAttachCnt)]);
}
