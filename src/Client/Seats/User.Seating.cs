using System.Globalization;
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats;

/// <summary>Players come, change places on the screen and leave.</summary>
public sealed partial class User
{
    // The seat glides to its place in this time when the seats turn.
    private const float GlideTime = 1;

    private int _bMaxUser = 9;
    private Tween? _tpPos;
    private double _cameAt = -1;
    private string _myCurGrade = "";

    /// <summary>The letter of the grade shown.</summary>
    public string myCurGrade => _myCurGrade;

    /// <summary>Prepares the seat for a table; whoever sat here is gone.</summary>
    public void InitUser(int index, int serverId, byte seats)
    {
        _bMaxUser = seats;
        ServerID = serverId;
        GameKind = App.GameManager.FindGameInfo(serverId)?._SINo ?? 0;
        bServerSeatNum = (byte)index;
        MakeCards(index);
        DropBubble();
        EvtUser_Reset();
    }

    /// <summary>Empties the seat for a new picture of the table.</summary>
    public void EvtUser_Reset()
    {
        Clear();
        EvtUserCard_Erase();
        UserData = new MS_SeatData2();
        (IsMe, lUserMoney) = (false, 0);
        IsPlaying = false;
        EvtUser_ShowAndHide(false);
    }

    /// <summary>Seats a Quarmel player.</summary>
    public void EvtUser(MS_SeatDataQM record)
    {
        var data = new MS_SeatData2 { bPlatform = (byte)App.GlobalDefine.iPlatform };
        data.copy(record);
        EvtUser(data);
    }

    /// <summary>Seats a player.</summary>
    public void EvtUser(MS_SeatData2 record)
    {
        Log.Info($"EvtUser seat:{bServerSeatNum} site:{record.bSiteKey} usn:{record.nUserNo} state:{record.dwSeatState}");
        _objUserInfoTooltip.SetActive(false);
        UserData = record;
        _labelName.Text = getEvtUserName;
        IsMe = record.nUserNo != 0 && record.nUserNo
            == (Define.IS_REAL_MONEY(ServerID) == Define.eMoneyType.MONEY_NONE ? App.GlobalData.g_iMyUserNo : App.GlobalData.g_iMyQMUserNo);
        SetPanMoney(record.n64Account, counts: false);
        SetMeAndEnermy(IsMe);
        EvtUser_SetGrade(record.bUserLevel);
        LoadAvatar();
        if ((record.dwSeatState & VLDefine.MD_ST_SITPLAY) != 0)
        {
            IsPlaying = true;
        }

        _bAwayIcon = record.bIconIdx;
        UpdateState();
        isBlockEmoticon = !IsMe && App.GameManager.isBlockUser(record.nUserNo, GameManager.eBlockType.Emoticon);
        isBlockChat = !IsMe && App.GameManager.isBlockUser(record.nUserNo, GameManager.eBlockType.Chat);
    }

    /// <summary>The player has left.</summary>
    public void EvtUser_Out()
    {
        IsMe = false;
        UserData.nUserNo = 0;
        IsPlaying = false;
        Clear();
        EvtUserCard_Erase();
        DropBubble();
        EvtUser_ShowAndHide(false);
    }

    /// <summary>Glides to a place; my own seat has one of its own in front of the table.</summary>
    public void SetServerSeat(Vector2 place)
    {
        _tpPos?.Stop();
        place = IsMe ? OwnPlace : place;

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

    /// <summary>The mark of a special player, else the grade that his level gives.</summary>
    public void EvtUser_SetGrade(byte level)
    {
        var mark = GetUserMarkType() switch
        {
            Define.eGMAEUSER.GAMEUSER_TEAMPRO => "promark",
            Define.eGMAEUSER.GAMEUSER_QUEEN => "queenmark",
            Define.eGMAEUSER.GAMEUSER_NPRX => "mark_lv_nprx",
            Define.eGMAEUSER.GAMEUSER_POY => "mark_lv_poy",
            _ => null,
        };
        if (mark == null)
        {
            _myCurGrade = App.GameManager.getUserGrade(IsVeloraGuest && UserData.bSiteKey <= 200 ? GuestLevel(level) : level);
            mark = _myCurGrade.Length > 0 ? string.Create(CultureInfo.InvariantCulture, $"mark_lv_{_myCurGrade}") : "";
        }

        _sprGradeMark.Name = mark;
    }

    public void EvtUser_UpdateLevel(byte level) => EvtUser_SetGrade(level);

    public Define.eGMAEUSER GetUserMarkType() =>
        (IsVeloraGuest ? App.GameManager._listGameMarkQMC : App.GameManager._listGameMarkVL).GetValueOrDefault(USN);

    // Levels of Velora players count five times as much at Quarmel tables.
    private bool IsVeloraGuest => Define.IS_PRACTICE_GAME(ServerID);

    private static int GuestLevel(int level) => (level / 5) + 1;

    private void LoadAvatar()
    {
        _texImage.Texture = null;
        if (USN == 0)
        {
            return;
        }

        if (IsMe)
        {
            App.AvatarManager.WebDownLoadAvata_MyAvatar(_texImage);
        }
        else
        {
            App.AvatarManager.WebDownLoadAvata(USN, _texImage, !IsVeloraGuest);
        }
    }
}
