/*
 * Lets a betting table serve a tournament. HandleTournament creates the TournamentTable, gives it
 * this game as an ITournamentGame and binds the tournament messages to its methods; it then works
 * on the table through the interface members here. Where HandleTournament has not run, _tournament
 * is null, so HasLastWord is false and a refusal of chips does nothing.
 */
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Games.Betting;

/// <summary>What a table lends to its <see cref="TournamentTable"/>.</summary>
public abstract partial class BoardGame : ITournamentGame
{
    [Node] private readonly SceneObject _goGameRule;

    private TournamentTable? _tournament;

    internal override bool HasLastWord => _tournament is { IsFinishShown: true };

    /// <summary>
    /// The player's own cards come first, then the first board; a spectator gets just the board.
    /// The list of winners is passed itself, not copied here.
    /// </summary>
    LastHand ITournamentGame.LastHand => new(
        [.. Enumerable.Range(0, IsSeated ? HoleCards : 0).Select(card => _CardInfo.bUserCard[bMySeat, card]), .. _CardInfo.bTableCard], listKnockedOut);

    /// <summary>
    /// Assigning lBBlind runs the overridden setter, which also tells the bet buttons.
    /// </summary>
    void ITournamentGame.TakeLevel(MPSC_LevelInfo level) => (lSBlind, lBBlind, _fLevelupTime) = (level.n64SBlind, level.n64BBlind, level.wRemainSec);

    void ITournamentGame.ShowFinalTable()
    {
        SetSubTableLogo(isFinalTable: true);
        _gameTableController.TableColorChange(GameTableController.eColor_Type.eColorType_Final);
    }

    /// <summary>
    /// The flag becomes true again when EnterState handles the next start state.
    /// </summary>
    void ITournamentGame.LeaveHandEndToRebuy() => _isStageEndCondition = false;

    protected override void OnMoreChipsRefused() => _tournament?.OnMoreChipsRefused();

    private void HandleTournament()
    {
        // Name, level and place stand where stakes, number and rules would.
        var tournament = _tournament = Stage.Instantiate<TournamentTable>(nameof(TournamentTable), Object);
        // Begin hands over the game before the panel is read and before a message can reach the
        // tournament.
        tournament.Begin(this);
        _goTournaInfo = tournament.Panel;
        _goGameRule.SetActive(false);
        HideStakes();

        Handle<MPSC_HO_TournamentOption>(tournament.OnTournamentOption);
        Handle<MPSC_OH_TournamentOption>(tournament.OnTournamentOption);
        Handle<MPSC_TournamentStart>(tournament.OnTournamentStart);
        Handle<MPSC_LevelInfo>(tournament.OnLevelInfo);
        Handle<MPSC_BreakTimeInfo>(tournament.OnBreakTimeInfo);
        Handle<MPSC_SemiInfo>(tournament.OnSemiInfo);
        Handle<MPSC_T_StatusInfo>(tournament.OnTStatusInfo);
        Handle<MPSC_MoreChipsInfo>(tournament.OnMoreChipsInfo);
        Handle<MPSC_MoreChipsResult>(tournament.OnMoreChipsResult);
        Handle<MPSC_PrizeInfo2>(tournament.OnPrizeInfo2);
        Handle<LMSC_TLBasicInfo4>(tournament.OnDetails);
        Handle<LMSC_TLEntrantsInfo>(tournament.OnResTLEntrantsInfo);
        Handle<LMSC_TLChangeChips>(tournament.OnResTLChangeChips);
    }
}
