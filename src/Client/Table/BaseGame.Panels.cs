using Skivo.Client.Web.Tracking;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Table;

/// <summary>The panels at the side of a table, and its way on and off the screen.</summary>
public abstract partial class BaseGame
{
    private const float SwitchTime = 0.2f;

    // Beside and above every screen: nothing of the table is drawn there, while it goes on playing.
    private const float ParkedX = 2200, ParkedY = 960;

    [Node(Optional = true)] protected ISidePanel? _goMenuPopup;
    [Node(Optional = true)] protected ISidePanel? _goCommunityPopup;
    [Node(Optional = true)] protected ISidePanel? _handHistory;
    protected ISidePanel? _goTournaInfo;

    // Only those who sit at the table can talk there.
    [Node(Optional = true)] private Control? _goEmoticonButton;
    [Node(Optional = true)] private IVoiceChat? _goVoiceChat;

    [Node(Optional = true)] private IMyInfoPanel? _goMyInfo;
    [Node(Optional = true)] private INoticeTicker? _goNotice;
    [Node(Optional = true)] private SceneObject? _topKeys;

    private Tween? _slide;

    /// <summary>The panel that is open.</summary>
    public eLeftPop LeftPop { get; internal set; }

    /// <summary>How many keys the table has in its upper right corner.</summary>
    public int TopKeys => _topKeys?.Children.Count(key => key is { X: > 0, Widget: Button }) ?? 0;

    /// <summary>The menu key.</summary>
    public void OnMenuOpen() => ToggleLeftPop(eLeftPop.eLeftPop_Menu);

    /// <summary>The chat key.</summary>
    public void OnClickEmoticon()
    {
        if (ToggleLeftPop(eLeftPop.eLeftPop_Community))
        {
            App.TrackingManager.Track_Event(TrackingID.TABLE_EMOTICON);
        }
    }

    /// <summary>The key of the last hands.</summary>
    public void OnClickHandHistory() => ToggleLeftPop(eLeftPop.eLeftPop_HandHistory);

    /// <summary>The tournament key.</summary>
    public void OnClickTournaInfo() => ToggleLeftPop(eLeftPop.eLeftPop_Tourna);

    /// <summary>The money in the menu. In a tournament nothing is won at one table: there it leads to the standing.</summary>
    public void OnClickUserBox()
    {
        if (IsTournament)
        {
            OnCloseLeftPop();
            OnClickTournaInfo();
        }
        else
        {
            OnClickMyInfo();
        }
    }

    /// <summary>Shows beside the menu how the player is doing, or hides that again.</summary>
    public void OnClickMyInfo()
    {
        if (_goMyInfo is { IsOpen: true })
        {
            _goMyInfo.Close();
        }
        else
        {
            _goMyInfo?.Open(_lIncomeMoney, _iServerId);
        }
    }

    /// <summary>The key of the game's rules.</summary>
    public void OnClickGameRules() => Scene?.ShowGameRules();

    /// <summary>Opens a panel, or only closes the one that is open; tells whether it has opened.</summary>
    public bool ToggleLeftPop(eLeftPop panel)
    {
        if (LeftPop != eLeftPop.eLeftPop_None)
        {
            OnCloseLeftPop();
            return false;
        }

        LeftPop = panel;
        PanelOf(panel)?.SetActive(true);
        return true;
    }

    /// <summary>Closes the panel that is open.</summary>
    public void OnCloseLeftPop()
    {
        PanelOf(LeftPop)?.SetActive(false);
        LeftPop = eLeftPop.eLeftPop_None;
        _goMyInfo?.Close();
    }

    /// <summary>Shows the keys for chat and voice to a player who has a seat.</summary>
    public void LeftFuncButtonSwitch()
    {
        if (_goEmoticonButton != null)
        {
            _goEmoticonButton.IsEnabled = IsSeated;
        }

        _goVoiceChat?.SetActive(IsSeated && App.GameManager.GetOption(eGameOption.GAME_OPTION_VOICECHAT));
    }

    /// <summary>Puts the table out of the way, until it is to be shown.</summary>
    internal void Park() => Object.Position = new(ParkedX, ParkedY);

    /// <summary>
    /// Slides the table to a place; one that ends beside the screen is put out of the way. A table that is still sliding goes
    /// on from where it is.
    /// </summary>
    internal void MoveGameScreen(float from, float to)
    {
        OnCloseLeftPop();
        CloseVoicePanel();
        EvtSwitchMoving();
        Stage.Input.LetGo(Object);
        Object.Position = new(_slide is { IsRunning: true } ? Object.X : from, 0);
        _slide?.Stop();
        _slide = Object.MoveToX(to, SwitchTime).By(Curve.ExpoOut).Then(() =>
        {
            if (to != 0)
            {
                Park();
            }
        });
    }

    /// <summary>Ends what the player is saying, unsent.</summary>
    protected void CloseVoicePanel() => _goVoiceChat?.OnClose();

    /// <summary>The service has an urgent notice, for some kinds of tables or all.</summary>
    protected void OnResOperatorMessage(LMSC_OperatorMessage notice)
    {
        var here = IsTournament ? LMSC_OperatorMessage.eWhere.eTourney : LMSC_OperatorMessage.eWhere.eRing;
        if (notice.bWhere.HasFlag(here) && (notice.bSINo == 0 || notice.bSINo == _bGameKind))
        {
            _goNotice?.SetMsg(notice.strMsg);
        }
    }

    /// <summary>The table is about to slide: what the player holds in his hand goes back.</summary>
    protected virtual void EvtSwitchMoving()
    {
    }

    private ISidePanel? PanelOf(eLeftPop panel) => panel switch
    {
        eLeftPop.eLeftPop_Menu => _goMenuPopup,
        eLeftPop.eLeftPop_Community => _goCommunityPopup,
        eLeftPop.eLeftPop_Tourna => _goTournaInfo,
        eLeftPop.eLeftPop_AddTable => Scene?.AddTablePanel,
        eLeftPop.eLeftPop_HandHistory => _handHistory,
        _ => null,
    };

    /// <summary>The panels at the side of a table.</summary>
    public enum eLeftPop
    {
        eLeftPop_None = 0,
        eLeftPop_Menu = 1,
        eLeftPop_Community = 2,
        eLeftPop_Tourna = 3,
        eLeftPop_AddTable = 4,
        eLeftPop_HandHistory = 5,
    }
}
