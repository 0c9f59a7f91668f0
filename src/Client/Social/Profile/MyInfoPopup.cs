/*
 * Shows a panel beside the player's seat while the seat is held, and hides it on release, on a
 * click or when another table is shown. Two inputs feed it: OnTableShown keeps the table and its
 * kind of game, and OnLobbyPacket keeps the player's latest profile. It sends no request for that
 * profile itself. SetInfo joins the two, both on opening and when an answer arrives, and
 * ShowFigures picks the figures that suit the kind.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Client.Core.Lists;
using Skivo.Client.Games;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>The player's figures at the game on the screen, for as long as he holds his own seat.</summary>
public sealed class MyInfoPopup : AppComponent, IGameScenePart
{
    private const float InTime = 0.3f, OutTime = 0.2f, Small = 0.3f, Margin = 16;

    [Node] private readonly Widget container;
    [Node] private readonly Widget _plate;
    [Node] private readonly SceneObject collider;
    [Node] private readonly Label lblNickName;
    [Node] private readonly Picture sprGrade;
    [Node] private readonly Label lblLevel;
    [Node] private readonly Picture sprGameKind;
    [Node] private readonly Label lblGameKind;
    [Node] private readonly Label lblWinRate;
    [Node] private readonly FoldShares trRoot_holdemInfo;
    [Node] private readonly SceneObject _countLines;
    [Node] private readonly Fact[] _counts;
    [Node] private readonly Label lblMyTotMoney;
    [Node] private readonly Picture _sprMoney;

    /// <summary>
    /// Keeps its last value when a table's number is not matched to a kind.
    /// </summary>
    private GameKind curGameKind;
    private MS_UserProfile5? _profile;
    private BaseGame? _curBaseGame;

    public void SetActive(bool isActive)
    {
        // The collider's state serves as the open flag, because the panel itself stays active
        // until its closing motion has ended. Repeated calls with the same state therefore do not
        // start the motions again.
        if (isActive == collider.ActiveSelf)
        {
            return;
        }

        var panel = container.Object;
        collider.SetActive(isActive);
        // Opening can interrupt a closing and the reverse, so the motions under way are stopped
        // before new ones start on the same scale and opacity.
        panel.StopTweens();
        if (isActive)
        {
            panel.SetActive(true);
            StandAtSeat();
            SetInfo();
            panel.FadeTo(1, InTime);
            panel.ScaleTo(1, InTime).By(Curve.ExpoOut);
        }
        else
        {
            panel.FadeTo(0, OutTime);
            // Deactivated only after the shrinking, or the closing motion would not be seen.
            panel.ScaleTo(Small, OutTime).By(Curve.QuadIn).Then(() => panel.SetActive(false));
        }
    }

    /// <summary>A click anywhere: a seat that was lost while it was held tells of no release.</summary>
    public void OnClickClose() => SetActive(false);

    void IGameScenePart.OnOwnSeatHeld(bool isHeld) => SetActive(isHeld);

    void IGameScenePart.OnTableShown(BaseGame table)
    {
        // Closed before the kind changes, so that an open panel does not stay at a seat of the
        // table before.
        SetActive(false);
        (curGameKind, _curBaseGame) = (GameKinds.Of(table.SINo) ?? curGameKind, table);
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        // Answers about other players pass through here too and must not replace the player's own
        // figures.
        if (message is LMSC_UserProfileRes5 answer && answer.nUserNo == App.GlobalData.g_iMyUserNo)
        {
            _profile = answer.user_profile;
            SetInfo();
        }
    }

    protected override void Created()
    {
        (container.Object.Scale, container.Alpha) = (new Vector2(Small), 0);
        container.Object.SetActive(false);
    }

    // It grows out of the player's picture: to the left, where his cards are not, but for blackjack's left seat, which has no room there.
    private void StandAtSeat()
    {
        // Without a living table with seats, or without a box for the player's seat, the panel
        // keeps its last position and still opens.
        if (_curBaseGame.Alive() is not SeatedGame table || table.Players.BoxOf(table.bMySeat) is not { } seat)
        {
            return;
        }

        var photo = seat.Object.WorldPosition + seat.Shape.Photo;
        var side = curGameKind == GameKind.BlackJack && photo.X < 0 ? 1 : -1;
        // Puts the plate beside the photo with its lower edge level with the photo's middle. For a
        // photo of size 80 at (-300, -100) and a plate of 400 by 300, the middle is (-300 - 240 -
        // 16, -100 + 150) = (-556, 50).
        var middle = photo + new Vector2(side * (((seat.Shape.PhotoSize + _plate.Width) / 2) + Margin), _plate.Height / 2);
        // Limits the plate's middle so that it keeps the margin to the stage's edges. On a stage
        // of 1280 by 720 the same plate has room (424, 194), so (-556, 50) becomes (-424, 50). The
        // container stands on the photo, from which the scaling starts, and the plate gets the
        // rest as its offset, here (-124, 150).
        var room = ((Stage.Size - _plate.Size) / 2) - new Vector2(Margin);
        (container.Object.Position, _plate.Object.Position) = (photo, Vector2.Clamp(middle, -room, room) - photo);
    }

    // Until the answer has come, the figures are those of the last one.
    private void SetInfo()
    {
        var (name, icon) = curGameKind switch
        {
            GameKind.SixPlus => ("STRING_KIND_SIXPLUS_S", "sixplus"),
            GameKind.Omaha => ("STRING_KIND_OMAHA", "omaha"),
            GameKind.OFC => ("STRING_STATIC_KIND_OFC", "ofc"),
            GameKind.Tourna => ("STRING_STATIC_TOURNAMENT", "tournament"),
            GameKind.BlackJack => ("STRING_BLACKJACK_INFO_BLACKJACK", "blackjack"),
            _ => ("STRING_POPUP_PROFIEL_HOLDEM", "holdem"),
        };
        (lblGameKind.Key, sprGameKind.Name) = (name, "profile_icon_" + icon);
        sprGameKind.Object.X = lblGameKind.Object.X - lblGameKind.Width - (sprGameKind.Width * 0.75f);
        lblMyTotMoney.Text = App.GameManager.ToLabelMoney(App.GlobalData.GetTotalAccount(-1) + App.GlobalData.GetPlayMoney(-1));
        // The text must be set first, since its measured width decides where the icon goes: with
        // the label at 100, its width 200, a text of 80 and an icon of 40, that is 100 + 100 - 80
        // - 30 = 90.
        _sprMoney.Object.X = lblMyTotMoney.Object.X + (lblMyTotMoney.Width / 2) - lblMyTotMoney.TextWidth - (_sprMoney.Width * 0.75f);
        // Before the first answer only the kind of game and the money are written.
        if (_profile is { } profile)
        {
            lblNickName.Text = profile.osNickName;
            lblLevel.Text = App.StringPack.Format("MYINFO_LEVEL", profile.bUserLevel);
            sprGrade.Name = "mark_lv_" + App.GameManager.getUserGrade(profile.bUserLevel);
            ShowFigures(profile);
        }
    }

    private void ShowFigures(MS_UserProfile5 profile)
    {
        var figures = GameFigures.Of(profile, curGameKind);
        (string Caption, int Count)[] counts = curGameKind switch
        {
            GameKind.OFC => [("STRING_POPUP_STATISTICS_FANTASYLAND", profile.nFantasyCountOFC), ("STRING_POPUP_STATISTICS_FOUL", profile.nFoulCountOFC)],
            GameKind.Tourna => [("STRING_INGAMEINFO_TOURNEYWIN", profile.nFirstCountTournament), ("STRING_INGAMEINFO_INTHEMONEY", profile.nWinTournament)],
            GameKind.BlackJack => [("UI_GAMES_PLAYED", figures.Played), ("STRING_BLACKJACK_INFO_BLACKJACK", profile.nBlackjackCardCount)],
            _ => [],
        };
        // Blackjack has no win rate in the profile, so the line is emptied instead of showing 0.
        lblWinRate.Text = curGameKind == GameKind.BlackJack ? ""
            : string.Create(CultureInfo.InvariantCulture, $"{App.StringPack.GetString("UI_WIN_RATE")} ({figures.WinRate:N2}%)");
        _countLines.SetActive(counts.Length > 0);
        trRoot_holdemInfo.Object.SetActive(counts.Length == 0);
        // An empty list of counts means that folds are shown. The kinds without folds, open-face
        // and blackjack, both have counts, so the fold lines do not receive their empty array.
        // Tournaments have folds too, but show their wins here.
        if (counts.Length == 0)
        {
            trRoot_holdemInfo.Show(figures.Folds);
        }

        foreach (var (line, (caption, count)) in _counts.Zip(counts))
        {
            (line.Key, line.Value) = (caption, App.StringPack.Format("STRING_POPUP_STATISTICS_TIMES", count));
        }
    }
}
