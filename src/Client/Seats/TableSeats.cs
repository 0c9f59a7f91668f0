using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats;

/// <summary>
/// All seats of a table of any game, counted as the server counts them: the <see cref="SeatBox"/>es and <see cref="SitButton"/>s
/// below it, in their order. It is the one place through which a table's handlers reach a seat: a number that is no seat is
/// left alone. A game derives from it for what its seats have beside the player.
/// </summary>
public class TableSeats : AppComponent
{
    private bool _isFilled;

    /// <summary>The players' boxes, by the server's numbers.</summary>
    public IReadOnlyList<SeatBox> Boxes { get; private set; } = [];

    /// <summary>The free seats, by the server's numbers.</summary>
    public IReadOnlyList<SitButton> lSit { get; private set; } = [];

    /// <summary>How the server is asked to seat a player, where that is not as its family has it.</summary>
    public int SitDownType { get; set; } = -1;

    /// <summary>My seat, -1 for none.</summary>
    public sbyte bMySeat { get; set; } = -1;

    /// <summary>How many seats the table has.</summary>
    public byte bMaxUser { get; private set; }

    /// <summary>The connection that the table belongs to.</summary>
    public int ServerID { get; private set; }

    /// <summary>The table's game kind.</summary>
    public byte GameKind { get; private set; }

    /// <summary>The boxes in which somebody sits.</summary>
    public IEnumerable<SeatBox> Taken => Boxes.Where(box => box.IsTaken);

    protected bool IsTournament => Define.BITGAMETOURNA(GameKind);

    /// <summary>Prepares so many seats for a table, as far as there are boxes. None is offered until it is known who sits there.</summary>
    public virtual void InitUserSlot(byte bMaxPlayer, int iServerId)
    {
        Log.Info($"UserSlot::InitUserSlot {bMaxPlayer}");
        Boxes = [.. Object.AllBelow<SeatBox>(includeHidden: true)];
        lSit = [.. Object.AllBelow<SitButton>(includeHidden: true)];
        (ServerID, bMaxUser) = (iServerId, (byte)Math.Min(bMaxPlayer, Boxes.Count));
        GameKind = App.GameManager.FindGameInfo(iServerId)?._SINo ?? 0;
        for (byte i = 0; i < Boxes.Count; i++)
        {
            Boxes[i].InitUser(i, iServerId, GameKind);
            lSit[i].Init(iServerId, i, (byte)(SitDownType >= 0 ? SitDownType : Define.IS_PRACTICE_GAME(iServerId) ? 1 : 0));
        }

        // The sheet has places for the largest table.
        Each(lSit.Skip(bMaxUser), button => button.Hide());
        ResetUserSlot();
        _isFilled = false;
        CheckSitButton(-1);
    }

    /// <summary>Empties all seats for a new picture of the table.</summary>
    public virtual void ResetUserSlot()
    {
        Each(Boxes, box => box.EvtUser_Out());
        _isFilled = true;
        CheckSitButton(-1);
    }

    /// <summary>The player has this seat from now on, -1 for none. Seats that turn around him do so here.</summary>
    public virtual void EvtUser_ResetPos(int iMySeatNum) => CheckSitButton(bMySeat);

    /// <summary>Offers the free seats to somebody who has none, and marks those whose player is not seen yet.</summary>
    public void CheckSitButton(sbyte mySeat)
    {
        for (var i = 0; i < bMaxUser; i++)
        {
            if (Boxes[i] is { IsTaken: true, IsShown: false })
            {
                lSit[i].ShowReservation();
            }
            else if (!_isFilled || IsTournament || mySeat >= 0 || Boxes[i].IsTaken)
            {
                lSit[i].Hide();
            }
            else
            {
                lSit[i].Show();
            }
        }
    }

    /// <summary>The box of that seat; null, with a log line unless nobody is meant, when there is none.</summary>
    public SeatBox? BoxOf(int seat)
    {
        if (seat >= 0 && seat < bMaxUser)
        {
            return Boxes[seat];
        }

        if (seat is not (-1 or byte.MaxValue))
        {
            Log.Warning($"UserSlot: there is no seat {seat}");
        }

        return null;
    }

    /// <inheritdoc cref="SeatBox.VeloraNumber"/>
    public int getUserNo(int seat) => BoxOf(seat)?.VeloraNumber ?? 0;

    public string getEvtUserName(int seat) => BoxOf(seat)?.getEvtUserName ?? "";

    /// <summary>Whether the player takes part in the hand.</summary>
    public bool EvtUser_GetPlaying(int seat) => BoxOf(seat)?.IsPlaying ?? false;

    /// <summary>How many seats are taken.</summary>
    public int EvtUser_GetUserCnt() => Taken.Count();

    /// <summary>Seats a player of either family.</summary>
    public void EvtUser(int seat, MS_SeatData player)
    {
        if (player is not MS_SeatData2 record)
        {
            record = new MS_SeatData2 { bPlatform = (byte)App.GlobalDefine.iPlatform };
            record.copy(player);
        }

        Shown(seat)?.EvtUser(record, (player as MS_SeatDataQM)?.nVLUserNo);
    }

    public virtual void EvtUser_SetUserState(int seat, uint state) => Shown(seat)?.SetUserState(state);

    /// <summary>A player stood up; when it was me, all seats go back to the server's order.</summary>
    public void EvtUser_OutUser(int seat)
    {
        if (BoxOf(seat) is not { } box)
        {
            return;
        }

        box.EvtUser_Out();
        if (seat == bMySeat)
        {
            bMySeat = -1;
            EvtUser_ResetPos(-1);
        }
        else
        {
            CheckSitButton(bMySeat);
        }
    }

    /// <summary>Marks who takes part in the hand, one bit a seat.</summary>
    public virtual void EvtUser_SetPlayUser(long lFlag) => Each(Taken, box => box.SetPlaying((lFlag >> box.bServerSeatNum & 1) != 0));

    public void EvtUser_SitoutNextHandCheck(int seat, bool isCheck) => BoxOf(seat)?.EvtUser_SitoutNextHandCheck(isCheck);

    /// <summary>The picture that a player has chosen for being away; no seat shows it.</summary>
    public void EvtUser_SetIconIndex(int seat, byte icon) => BoxOf(seat)?.UserData.bIconIdx = icon;

    public void EvtUser_SetPanMoney(int seat, long money) => BoxOf(seat)?.SetPanMoney(money);

    /// <summary>Adds an amount to a player's chips.</summary>
    public void EvtUser_SetIncomeMoney(int seat, long money)
    {
        if (BoxOf(seat) is { } box)
        {
            box.SetPanMoney(box.lUserMoney + money);
        }
    }

    /// <summary>Starts a player's clock.</summary>
    public void EvtUser_SetTurn(int seat, float seconds, float whole = 0)
    {
        if (BoxOf(seat) is { IsTaken: true } box)
        {
            box.Clock.SetTurn(seconds, whole);
        }
    }

    /// <summary>The server waits so long for a player who has lost his connection.</summary>
    public void EvtUser_Lock(int seat, byte seconds) => BoxOf(seat)?.Clock.UserInfoBox_Lock(seconds);

    public void EvtUser_Chat(int seat, string text) => BoxOf(seat)?.Talk.EvtUser_ChatMsg(text);

    /// <summary>Shows a voice message, which only seated players hear.</summary>
    public void EvtUser_VoiceChat(int seat, int recordSec)
    {
        if (bMySeat >= 0)
        {
            BoxOf(seat)?.Talk.EvtUser_VoiceChat(recordSec);
        }
    }

    /// <summary>Voice messages are switched on or off; off, what plays falls silent.</summary>
    public void EvtUser_UpdtateVoiceChat(bool isEnable)
    {
        if (!isEnable)
        {
            EvtUser_ChatBubbleRemove();
        }
    }

    /// <summary>Takes all chat away.</summary>
    public void EvtUser_ChatBubbleRemove() => Each(Boxes, box => box.Talk.DropBubble());

    public void EvtUser_UpdateLevel(int seat, byte level) => BoxOf(seat)?.Photo.EvtUser_SetGrade(level);

    /// <summary>A player has reached another level.</summary>
    public void EvtUser_LevelUp(int seat, byte level)
    {
        Log.Info($"EvtUser_LevelUp seat:{seat} New Lv:{level}");
        BoxOf(seat)?.Photo.EvtUser_LevelUp(level);
        if (bMySeat >= 0 && seat == bMySeat)
        {
            App.DataHelper.Find<MS_DBLoginInfo4>()?.bUserLevel = level;
            Object.GetAbove<BaseGame>()?.OnLevelUpPopup(level);
        }
    }

    /// <summary>The levels after a hand; those that have risen are celebrated.</summary>
    public void EvtUser_ResultUserInfo(ResultUsersBody message)
    {
        foreach (var box in Taken)
        {
            // The profile counts every hand: the seat must not stay with the rate that the player came with.
            if (message.bRingWinningRate.ElementAtOrDefault(box.bServerSeatNum) is > 0 and var rate)
            {
                box.UserData.bRingWinningRate = rate;
                App.GlobalData.WinRate = box.IsMe ? rate : App.GlobalData.WinRate;
            }

            var level = message.bChangedLevel.ElementAtOrDefault(box.bServerSeatNum);
            if (level > box.UserData.bUserLevel)
            {
                box.UserData.bUserLevel = level;
                EvtUser_LevelUp(box.bServerSeatNum, level);
            }
        }
    }

    protected static void Each<T>(IEnumerable<T> seats, Action<T> act)
    {
        foreach (var seat in seats)
        {
            act(seat);
        }
    }

    private SeatBox? Shown(int seat)
    {
        var box = BoxOf(seat);
        if (box != null)
        {
            box.EvtUser_ShowAndHide(true);
            lSit[seat].Hide();
        }

        return box;
    }
}
