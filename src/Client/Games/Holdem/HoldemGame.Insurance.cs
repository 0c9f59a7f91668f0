/*
 * Handles the insurance messages by setting the player's own hole cards against one opponent's. An
 * offer opens the popup with odds worked out at that moment; its purchase callback sets
 * _isInsurance, and from then on BoardHasGrown works the odds out anew as the board changes. The
 * result hides the odds and clears the flag. GetPairs not only returns the cards but also sets the
 * enemy seat that ShowChances writes to, so it has to run before odds are shown.
 */
using Skivo.Cards;
using Skivo.Client.Core;
using Skivo.Client.Seats.Offers;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.Holdem;

/// <summary>The insurance of an all-in that the player leads, and the chances of both hands.</summary>
public sealed partial class HoldemGame
{
    /// <summary>
    /// Passed in place of a chance when there is none to show; being negative, it stays distinct
    /// from a real chance of 0.
    /// </summary>
    private const float Hidden = -1;

    [Node] private readonly InsurancePopup _Insurance;

    // The player has bought: both chances stay in sight.
    private bool _isInsurance;
    private sbyte _bInsuraceEnermySeat = -1;

    /// <summary>
    /// A purchase holds for one hand. If the flag outlived it, BoardHasGrown would go on showing
    /// odds in the next hand, where nothing has been bought.
    /// </summary>
    protected override void ClearHand()
    {
        base.ClearHand();
        _isInsurance = false;
        _Insurance.Object.SetActive(false);
    }

    protected override void BoardHasGrown(ZN_PK_HEADER message)
    {
        if (_isInsurance)
        {
            // The odds from the purchase no longer fit the longer board, so they are taken again
            // from the cards now in _CardInfo.
            ShowChances(GetChances());
        }
        else if (message is BoardCardBody)
        {
            ShowChances(null);
        }
    }

    private void OnResAllinInsuranceReq(MPSC_AllinInsuranceReq message)
    {
        Log.Info($"OnResAllinInsuranceReq n64Pay:{message.n64Pay} n64Guarantee:{message.n64Guarantee} bSelectionSeconds:{message.bSelectionSeconds}");
        var chances = GetChances();
        var (mine, enemy) = GetPairs();
        // Time left is rounded up to whole seconds, so 7.2 is passed as 8. The callback keeps the
        // chances computed above, and the purchase shows those same numbers until the board grows.
        _Insurance.SetPayAndGuarantee(
            _iServerId,
            chances?.Win,
            chances?.Lose,
            chances?.Tie,
            message.n64Pay,
            message.n64Guarantee,
            (byte)MathF.Ceiling(TimeLeft(message.bSelectionSeconds)),
            mine,
            enemy,
            () =>
            {
                _isInsurance = true;
                History.Isurance_SetInfo(message.n64Pay);
                ShowChances(chances);
            });
    }

    private void OnResAllinInsuranceTooltip(MPSC_AllinInsuranceToolTip message)
    {
        Log.Info($"OnResAllinInsuranceTooltip cSeat:{message.cSeat} bShow:{message.bShow}");
        _goUserSlot.Insurance_ShowTooltip(message.cSeat, message.bShow);
    }

    private void OnResAllinInsuranceResult(MPSC_AllinInsuranceResult message)
    {
        Log.Info($"OnResAllinInsuranceResult cSeat:{message.cSeat} n64Guarantee:{message.n64Guarantee}");
        _goUserSlot.Insurance_Result(message.cSeat, message.n64Guarantee);
        ShowChances(null);
        if (IsSeat(message.cSeat))
        {
            History.setUserCollectedInsurance((byte)message.cSeat, message.n64Guarantee);
        }

        _isInsurance = false;
    }

    // Null while not both hands are known: the offer stands without odds then.
    private (float Win, float Lose, float Tie)? GetChances()
    {
        var (mine, enemy) = GetPairs();
        return HandMeter.GetHands(mine, enemy, _CardInfo.bTableCard, out var win, out var lose, out var tie, BestHand.RankingOf(_bGameKind)) ? (win, lose, tie) : null;
    }

    private (byte[] Mine, byte[] Enemy) GetPairs()
    {
        var (mine, enemy) = (new byte[2], new byte[2]);
        foreach (var seat in Seats)
        {
            byte[] cards = [_CardInfo.bUserCard[seat, 0], _CardInfo.bUserCard[seat, 1]];
            // A seat counts only if both cards lie within 1 to CX_CARD_SET; a 0 in either place
            // skips it. A side for which no seat passes keeps its two zeros. If several opponents'
            // cards are known, the last in the order of Seats is taken.
            if (!Array.TrueForAll(cards, card => card is > 0 and <= CardDefine.CX_CARD_SET))
            {
                continue;
            }

            if (seat == bMySeat)
            {
                mine = cards;
            }
            else
            {
                (enemy, _bInsuraceEnermySeat) = (cards, (sbyte)seat);
            }
        }

        return (mine, enemy);
    }

    private void ShowChances((float Win, float Lose, float Tie)? chances)
    {
        _goUserSlot.UserInfoBox_InsuranceRate(bMySeat, chances?.Win ?? Hidden);
        _goUserSlot.UserInfoBox_InsuranceRate(_bInsuraceEnermySeat, chances?.Lose ?? Hidden);
    }
}
