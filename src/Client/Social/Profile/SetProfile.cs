using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>A profile in the lobby: the player's own with his statistics and grades, or another player's.</summary>
public sealed class SetProfile : PopupBase, ILobbyListener
{
    [Node] private readonly TabBar _tabs;
    [Node] private readonly SceneObject[] _ownTabs;
    [Node] private readonly OwnProfile objMyArea;
    [Node] private readonly OtherProfile objEnemyArea;
    [Node] private readonly SceneObject _statisticsPage;
    [Node] private readonly SceneObject _gradesPage;

    private Statistics? _userStatistics;
    private MS_UserProfile5 _profile = new();

    public void SetUserPopUp(MS_UserProfile5 profile)
    {
        _profile = profile;
        ShowAreas(isOwn: true);
        objMyArea.Show(profile);
        _userStatistics?.init(profile);
    }

    public void SetEnemyPopUp(int nUserNo, MS_UserProfile5 profile)
    {
        _tabs.Chosen = 0;
        ShowAreas(isOwn: false);
        objEnemyArea.Show(nUserNo, profile);
    }

    /// <summary>Shows the player's own picture, asked for anew.</summary>
    public void SetUserAvata() => objMyArea.SetUserAvata();

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_RakeBackRes || LobbyAnswers.TellsMoney(message))
        {
            objMyArea.UpdateUserPopUp(isRakeRefused: message is LMSC_RakeBackRes { bErrorCode: not LMSC_RakeBackRes.Code.ER_NO });
        }
    }

    // The other pages are most of the popup: they are built when they are looked at, so that it opens within a frame.
    private void OnTapButton()
    {
        if (_statisticsPage.ActiveSelf && _userStatistics == null)
        {
            _userStatistics = Stage.Instantiate<Statistics>(nameof(Statistics), _statisticsPage);
            _userStatistics.init(_profile);
        }

        if (_gradesPage.ActiveSelf && _gradesPage.Children.Count == 0)
        {
            Stage.Instantiate("Grades", _gradesPage);
        }
    }

    private void ShowAreas(bool isOwn)
    {
        Frame.Key = isOwn ? "UI_MY_PROFILE" : "UI_PROFILE";
        Array.ForEach(_ownTabs, tab => tab.SetActive(isOwn));
        objMyArea.Object.SetActive(isOwn);
        objEnemyArea.Object.SetActive(!isOwn);
    }
}
