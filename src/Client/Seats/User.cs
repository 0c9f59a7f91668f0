using Skivo.Client.Core;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats;

/// <summary>
/// One seat of a Hold'em, Omaha or stud table as it is seen: the player, what he did and has, his cards and what he won.
/// It decides nothing: the server's record and the table's handlers say what it shows.
/// </summary>
public sealed partial class User : AppComponent
{
    // A player who sits down comes into sight in this time.
    private const float AppearTime = 0.25f;

    private byte _bClientSeatNum;

    /// <summary>The table's game kind.</summary>
    public byte GameKind { get; private set; }

    /// <summary>The connection that the table belongs to.</summary>
    public int ServerID { get; private set; }

    /// <summary>Whether the player who uses this program sits here.</summary>
    public bool IsMe { get; private set; }

    /// <summary>The seat as the server counts.</summary>
    public byte bServerSeatNum { get; set; }

    /// <summary>The place on the screen.</summary>
    public byte bClientSeatNum
    {
        get => _bClientSeatNum;
        set
        {
            _bClientSeatNum = value;
            eStandPoint = StandPointOf(value, _bMaxUser);
            ResetPosUserInfo();
        }
    }

    /// <summary>On which side of his cards the player's picture stands.</summary>
    public ePHOTOSTAND_POINT eStandPoint { get; set; } = ePHOTOSTAND_POINT.ePHOTOSTANDPOINT_L;

    /// <summary>The chips shown.</summary>
    public long lUserMoney { get; private set; }

    /// <summary>The server's record of the player; one with user number 0 while nobody sits here.</summary>
    public MS_SeatData2 UserData { get; private set; } = new();

    /// <summary>The player's number, 0 for an empty seat.</summary>
    public int USN => UserData.nUserNo;

    public byte bUserLevel
    {
        get => UserData.bUserLevel;
        set => UserData.bUserLevel = value;
    }

    /// <summary>The action id of the seat's current prompt.</summary>
    public uint _uiActionID { get; set; }

    /// <summary>The player takes part in the current hand.</summary>
    public bool IsPlaying
    {
        get => field;
        set
        {
            field = value;
            AddUserState(value ? VLDefine.MD_ST_SITPLAY : VLDefine.MD_ST_PLAY_RESERVE);
            DelUserState(value ? VLDefine.MD_ST_PLAY_RESERVE : VLDefine.MD_ST_SITPLAY);
        }
    }

    /// <summary>The player has folded in this hand.</summary>
    public bool IsFold { get; private set; }

    /// <summary>Whether somebody sits here.</summary>
    public bool IsTaken => USN != 0;

    /// <summary>The player's nickname.</summary>
    public string getEvtUserName => UserData.osNickName ?? "";

    // Tournament chips, Velora chips or Quarmel money.
    private Define.eMoneyType MoneyType => Define.BITGAMETOURNA(GameKind) ? Define.eMoneyType.MONEY_TOURNA : Define.IS_REAL_MONEY(ServerID);

    public void AddUserState(uint bits) => UserData.dwSeatState |= bits;

    public void DelUserState(uint bits) => UserData.dwSeatState &= ~bits;

    /// <summary>Takes over the server's state bits.</summary>
    public void SetUserState(uint bits)
    {
        UserData.dwSeatState = bits;
        UpdateState();
    }

    /// <summary>The player leaves the table after this hand, or changed his mind.</summary>
    public void EvtUser_SitoutNextHandCheck(bool isChecked)
    {
        if (isChecked)
        {
            AddUserState(VLDefine.MD_ST_SITOUTNEXTHAND);
        }
        else
        {
            DelUserState(VLDefine.MD_ST_SITOUTNEXTHAND);
        }

        UpdateState();
    }

    /// <summary>-1 for a player who is not in the hand, 1 for one with chips behind, 0 for one who is all-in.</summary>
    public int GetUserState() => _Card[0].bCardNum == 0 || IsFold ? -1 : lUserMoney > 0 ? 1 : 0;

    public void EvtUser_ShowAndHide(bool isShown)
    {
        if (isShown && !_trSeat.ActiveSelf)
        {
            _cameAt = Stage.Now;
            _trSeat.SetActive(true);
            _trSeat.Widget!.Alpha = 0;
            _trSeat.FadeTo(1, AppearTime);
        }

        _trSeat.SetActive(isShown);
        Object.Widget!.Touchable = isShown;
    }

    private static ePHOTOSTAND_POINT StandPointOf(int place, int seats)
    {
        var isRight = seats switch { 9 => place < 4, 6 => place is 1 or 2, _ => place < 2 };
        return isRight ? ePHOTOSTAND_POINT.ePHOTOSTANDPOINT_R : ePHOTOSTAND_POINT.ePHOTOSTANDPOINT_L;
    }

    public enum ePHOTOSTAND_POINT
    {
        /// <summary>The picture to the right of the cards.</summary>
        ePHOTOSTANDPOINT_R = 0,

        /// <summary>The picture to the left of the cards.</summary>
        ePHOTOSTANDPOINT_L = 1,
    }

    /// <summary>What stands in the place of the chips; the first that is set is shown.</summary>
    [Flags]
    public enum eInfoState
    {
        None = 0,
        eBoxState_Sitout = 1,
        eBoxState_Ready = 2,
        eBoxState_Insurancing = 4,
        eBoxState_Insurance = 8,
        eBoxState_WinRate = 16,
        eBoxState_Lock = 32,
    }
}
