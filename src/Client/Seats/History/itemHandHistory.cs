using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.History;

/// <summary>A player's row in the last hand.</summary>
public sealed class itemHandHistory : AppComponent
{
    public const float HeightOfOne = 48, HeightOfTwo = 68;

    [Node] private readonly Label _lblNickName;
    [Node] private readonly Label _lblHand;
    [Node] private readonly Label _lblCollected;
    [Node] private readonly Picture[] _arrlblPCard = [];
    [Node] private readonly SceneObject _goInfoRunitTwice;
    [Node] private readonly Label _lblHand_RunitTwice;
    [Node] private readonly Label _lblCollected_RunitTwice;
    [Node] private readonly SceneObject _goInsuranceLabel;

    /// <summary>Shows who it is and what he held.</summary>
    public void SetItemInfo(HandHistoryUserInfo player, bool isInsured)
    {
        var isMe = player.usn == App.GlobalData.g_iMyUserNo;
        _lblNickName.Text = player.strName;
        _lblNickName.Color = Stage.Resources.Styles.Color(isMe ? "mint" : "cream");
        _goInsuranceLabel.SetActive(isMe && isInsured);
        for (var i = 0; i < _arrlblPCard.Length; i++)
        {
            _arrlblPCard[i].Object.SetActive(player.bArrPCard[i] != 0);
            _arrlblPCard[i].Name = App.GameManager.GetCardFileName(player.bArrPCard[i], App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_4COLORDECK));
        }
    }

    /// <summary>Shows what he made of it on the first or the second board.</summary>
    public void SetResult(bool isSecond, string hand, (string Text, string Color) result)
    {
        var (name, amount) = isSecond ? (_lblHand_RunitTwice, _lblCollected_RunitTwice) : (_lblHand, _lblCollected);
        name.Text = hand;
        amount.Text = result.Text;
        amount.Color = Stage.Resources.Styles.Color(result.Color);

        // A name that stands alone is in the middle.
        if (!isSecond && hand.Length == 0)
        {
            _lblNickName.Object.Y = 0;
        }
    }

    /// <summary>Makes room for the second board's line.</summary>
    public void SetRunitTwiceEnable(bool isShown)
    {
        _goInfoRunitTwice.SetActive(isShown);
        Object.Widget!.Height = isShown ? HeightOfTwo : HeightOfOne;
    }
}
