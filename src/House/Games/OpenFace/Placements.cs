using Skivo.Cards;
using Skivo.House.Games.Dealing;
using Skivo.Protocol;
using Skivo.Protocol.Ofc;

namespace Skivo.House.Games.OpenFace;

/// <summary>
/// A player's placement from the deal to his final board, by himself or by the house. Several are open at once while somebody
/// is in fantasyland.
/// </summary>
/// <param name="placed">Called when a board is final and has been told.</param>
internal sealed class Placements(OpenFaceTable table, Player[] players, Action<Player> placed)
{
    // The seconds that clients take to show it.
    private const double CardDealt = 0.1, DealEnds = 0.3, FantasyDealt = 2, CardMoved = 0.3, BoardShown = 1;

    private readonly Pace _pace = table.Pace;

    /// <summary>A person has sat down and waits for the next hand.</summary>
    private bool IsHurried => table.Places.Any(place => place is { IsBot: false, IsPlaying: false, CanPlay: true });

    public void Ask(Player player)
    {
        var request = player.Deal(table.NextActionId(), _pace.Now + _pace.Lag);
        table.Places.TellEach(own => table.Wire.Dealt(player, own), request.IsFantasy ? FantasyDealt : (request.Cards.Length * CardDealt) + DealEnds);
        if (player.Place is { IsBot: true } or { Leaves: true } or { IsAway: true })
        {
            TakeOver(player);
            return;
        }

        While(player, _pace.Until(request.Ends) + Pace.Grace, () =>
        {
            player.Place.Missed++;
            PlaceNow(player, 0);
        });
    }

    /// <summary>The house places the cards that a player holds, at once.</summary>
    public void PlaceNow(Player player, ushort secondsLeft) => Finish(player, player.Board.With(player.Request!.Cards, Decide(player)), secondsLeft);

    /// <summary>The house places the cards that a player holds, after a moment's thought.</summary>
    public void TakeOver(Player player)
    {
        if (player.Request is not { } request)
        {
            return;
        }

        var thought = IsHurried ? 0 : (request.IsFantasy ? 8 : 0.6) * (0.5 + table.Random.NextDouble());
        While(player, _pace.Thought(TimeSpan.FromSeconds(thought)), () =>
        {
            request.Positions = new byte[request.Cards.Length];
            MoveNext(player, Decide(player));
        });
    }

    /// <summary>Takes a move or a confirmation of any seated player.</summary>
    public void Hear(Place place, ZN_PK_HEADER message)
    {
        var player = Array.Find(players, player => player.Place == place);
        switch (message)
        {
            case MPCS_OFC_MoveCardReq move: Move(place, player, move.dwActionId, move.rHCardPos); break;
            case MPCS_OFC_FantasyMoveCardReq move: Move(place, player, move.dwActionId, move.rHCardFPos); break;
            case MPCS_PRO_OFC_FantasyMoveCardReq move: Move(place, player, move.dwActionId, move.rHCardFPos); break;
            case PlacementAnswer answer when player?.Request is { } request && answer.dwActionId == request.Id
                && player.Board.Accept(request.Cards, answer.rBCard.bCard) is { } board:
                // A client whose time has run out asks to sit out before it confirms.
                place.Missed = 0;
                Finish(player, board, answer.wRemainTime == 0 && place.SitsOutNext ? default : request.SecondsLeft(_pace.Now));
                break;
        }
    }

    /// <summary>Does something later, unless the player's open cards have been placed by then.</summary>
    private void While(Player player, TimeSpan delay, Action action)
    {
        var request = player.Request;
        _pace.After(delay, () =>
        {
            if (player.Request == request)
            {
                action();
            }
        });
    }

    private byte[] Decide(Player player) => table.Script.PlacesInOrder
        ? player.Board.InOrder(player.Request!.Cards.Length)
        : table.Bot.Place(player.Board, player.Request!.Cards, CardMask.Of([.. player.Discards, .. players.Where(other => !other.IsHidden).SelectMany(other => other.Board.Slots)]));

    // One card after the other, as a person would; nobody sees the moves in fantasyland.
    private void MoveNext(Player player, byte[] goal)
    {
        var request = player.Request!;
        var next = request.Positions.AsSpan().CommonPrefixLength(goal);
        if (next == goal.Length || request.IsFantasy || player.Place.Leaves)
        {
            Finish(player, player.Board.With(request.Cards, goal), request.SecondsLeft(_pace.Now));
            return;
        }

        request.Positions = IsHurried ? goal : [.. goal[..(next + 1)], .. request.Positions[(next + 1)..]];
        table.Visitors.Tell(OpenFaceWire.Moved(player), CardMoved);
        While(player, _pace.Lag, () => MoveNext(player, goal));
    }

    private void Move(Place place, Player? player, uint id, PositionsRecord record)
    {
        var (request, positions) = (player?.Request, record.bPos[..record.bCount]);
        var result = request is null ? eMC_Result.eMC_SEATERR
            : id != request.Id ? eMC_Result.eMC_ACTIONIDERR
            : positions.Length != request.Cards.Length ? eMC_Result.eMC_CARDERR
            : player!.Board.HasRoomFor(positions) ? eMC_Result.eMC_NOERR
            : eMC_Result.eMC_IDXERR;
        if (result == eMC_Result.eMC_NOERR)
        {
            request!.Positions = positions;
        }

        place.Tell(table.Wire.MoveAnswer(request?.IsFantasy ?? record is not ZGS_OFCHCardPos, request?.Positions ?? [], result));
        if (result == eMC_Result.eMC_NOERR && request is { IsFantasy: false, IsShownSoon: false })
        {
            // Each move holds the other clients up: who moves faster than they can show is seen with his last positions.
            request.IsShownSoon = true;
            While(player!, _pace.Lag, () =>
            {
                request.IsShownSoon = false;
                table.Visitors.TellOthers(place, OpenFaceWire.Moved(player!));
                _pace.Show(CardMoved);
            });
        }
    }

    private void Finish(Player player, Board board, ushort secondsLeft)
    {
        var before = player.Board;
        player.Take(board);
        table.Places.TellEach(own => OpenFaceWire.Placed(player, secondsLeft, own), BoardShown);
        player.Place.Tell(OpenFaceWire.Discards(player));
        if (!player.IsHidden)
        {
            table.TellRows(player, before);
        }

        placed(player);
    }
}
