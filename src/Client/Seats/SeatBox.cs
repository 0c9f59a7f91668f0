using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats;

/// <summary>
/// A player at a table of any game: who he is, what he has, and in which state he is. It decides nothing: the server's record
/// and the table's handlers say what it shows, and its <see cref="SeatPart"/>s show it.
/// </summary>
public sealed class SeatBox : AppComponent
{
    private const float AppearTime = 0.25f, GlideTime = 1;

    [Node] private readonly SceneObject _trSeat;
    private SeatShape _otherShape = SeatShape.Left, _ownShape = SeatShape.Left;
    private Tween? _tpPos;
    private double _cameAt = -1;

    public SeatPhoto Photo => field ??= Object.Get<SeatPhoto>()!;

    public SeatPlate Plate => field ??= Object.Get<SeatPlate>()!;

    public SeatClock Clock => field ??= Object.Get<SeatClock>()!;

    public SeatTalk Talk => field ??= Object.Get<SeatTalk>()!;

    /// <summary>The connection that the table belongs to.</summary>
    public int ServerID { get; private set; }

    /// <summary>The table's game kind.</summary>
    public byte GameKind { get; private set; }

    /// <summary>The seat as the server counts.</summary>
    public byte bServerSeatNum { get; private set; }

    /// <summary>The server's record of the player; one with user number 0 while nobody sits here.</summary>
    public MS_SeatData2 UserData { get; private set; } = new();

    /// <summary>The player's number at the servers of the table's family, 0 for an empty seat.</summary>
    public int USN => UserData.nUserNo;

    /// <summary>His number at the Velora servers and the web service, who know friends, blocks and voice messages by it; 0 for nobody whom they know.</summary>
    public int VeloraNumber { get; private set; }

    public bool IsTaken => USN != 0;

    public bool IsShown => _trSeat.ActiveSelf;

    /// <summary>Whether the player who uses this program sits here.</summary>
    public bool IsMe { get; private set; }

    /// <summary>The player's nickname.</summary>
    public string getEvtUserName => UserData.osNickName ?? "";

    /// <summary>The chips shown.</summary>
    public long lUserMoney { get; private set; }

    /// <summary>The player takes part in the current hand.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The state bits in which the player counts as away.</summary>
    public uint AwayStates { get; set; } = VLDefine.MD_ST_SITOUT;

    public bool IsAway => (UserData.dwSeatState & AwayStates) != 0;

    /// <summary>The player waits for the next hand.</summary>
    public bool IsReady => UserData.dwSeatState == (VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_PLAY_RESERVE);

    /// <summary>Tournament chips, Velora chips or Quarmel money.</summary>
    public Define.eMoneyType MoneyType => Define.BITGAMETOURNA(GameKind) ? Define.eMoneyType.MONEY_TOURNA : Define.IS_REAL_MONEY(ServerID);

    /// <summary>How the box is laid out now.</summary>
    public SeatShape Shape => IsMe ? _ownShape : _otherShape;

    private SeatPart[] Parts => field ??= [.. Object.Components.OfType<SeatPart>()];

    /// <summary>Lays the box out: for other players, and for me where that differs.</summary>
    public void SetShape(SeatShape other, SeatShape? own = null)
    {
        (_otherShape, _ownShape) = (other, own ?? other);
        LayOut();
    }

    /// <summary>Prepares the seat for a table; whoever sat here is gone.</summary>
    public void InitUser(byte seat, int serverId, byte gameKind)
    {
        (bServerSeatNum, ServerID, GameKind) = (seat, serverId, gameKind);
        Tell(static part => part.OnTable());
        EvtUser_Out();
    }

    /// <summary>Seats a player; a Quarmel table tells his number at the Velora servers too.</summary>
    public void EvtUser(MS_SeatData2 record, int? veloraNumber = null)
    {
        Log.Info($"EvtUser seat:{bServerSeatNum} site:{record.bSiteKey} usn:{record.nUserNo} state:{record.dwSeatState}");
        (UserData, lUserMoney) = (record, record.n64Account);
        IsMe = IsTaken && USN == App.GlobalData.MyUserNoAt(ServerID);
        VeloraNumber = IsMe ? App.GlobalData.g_iMyUserNo : veloraNumber ?? USN;
        if ((record.dwSeatState & VLDefine.MD_ST_SITPLAY) != 0)
        {
            SetPlaying(true);
        }

        LayOut();
        Tell(static part => part.OnSeated());
        UpdateState();
    }

    /// <summary>The player has left.</summary>
    public void EvtUser_Out()
    {
        (UserData, VeloraNumber, IsMe, IsPlaying, lUserMoney) = (new MS_SeatData2(), 0, false, false, 0);
        Tell(static part => part.OnEmptied());
        EvtUser_ShowAndHide(false);
    }

    /// <summary>Takes over the server's state bits.</summary>
    public void SetUserState(uint bits)
    {
        UserData.dwSeatState = bits;
        UpdateState();
    }

    /// <summary>The player takes part in the hand, or waits for the next.</summary>
    public void SetPlaying(bool isPlaying)
    {
        IsPlaying = isPlaying;
        var others = UserData.dwSeatState & ~(uint)(VLDefine.MD_ST_SITPLAY | VLDefine.MD_ST_PLAY_RESERVE);
        SetUserState(others | (isPlaying ? (uint)VLDefine.MD_ST_SITPLAY : VLDefine.MD_ST_PLAY_RESERVE));
    }

    /// <summary>The player sits out after this hand, or changed his mind.</summary>
    public void EvtUser_SitoutNextHandCheck(bool isChecked) =>
        SetUserState(isChecked ? UserData.dwSeatState | VLDefine.MD_ST_SITOUTNEXTHAND : UserData.dwSeatState & ~(uint)VLDefine.MD_ST_SITOUTNEXTHAND);

    /// <summary>Shows the player's chips.</summary>
    public void SetPanMoney(long money)
    {
        if (money != lUserMoney)
        {
            lUserMoney = money;
            Tell(static part => part.OnMoney());
        }
    }

    public void EvtUser_ShowAndHide(bool isShown)
    {
        if (isShown && !IsShown)
        {
            _cameAt = Stage.Now;
            _trSeat.SetActive(true);
            _trSeat.Widget!.Alpha = 0;
            _trSeat.FadeTo(1, AppearTime);
        }

        _trSeat.SetActive(isShown);
        Object.Widget!.Touchable = isShown;
    }

    /// <summary>Glides to another place when the seats turn.</summary>
    public void SetServerSeat(Vector2 place)
    {
        _tpPos?.Stop();

        // Who has just come is not seen anywhere else before.
        if (_trSeat.IsActive && _cameAt != Stage.Now)
        {
            _tpPos = Object.MoveTo(place, GlideTime).By(Curve.ExpoOut);
        }
        else
        {
            Object.Position = place;
        }
    }

    internal void UpdateState() => Tell(static part => part.OnState());

    internal void Tell(Action<SeatPart> news) => Array.ForEach(Parts, news);

    private void LayOut()
    {
        Object.Widget!.Size = Shape.Size;
        Tell(static part => part.OnShape());
    }
}
