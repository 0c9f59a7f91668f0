using System.Globalization;
using Skivo.Client.Core.Formats;
using Skivo.Client.Table;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Talk;

/// <summary>What a seated player says to the table: a line that he types, a face, or a phrase that everybody reads in his own language.</summary>
public sealed class CommunityPopup : BaseGameLeftPopup
{
    [Node] private readonly SceneObject _line, _lineGround;
    [Node] private readonly TextInput _inputChat;
    [Node] private readonly Grid _gridEmoticon;
    [Node] private readonly ScrollView _phrases;
    [Node] private readonly Grid grid_CommunityBubble;

    private sbyte _bMySeat = -1;

    /// <summary>Whether the line to type in stays while the panel is closed; a game may need that corner itself.</summary>
    public bool KeepsLine { get; set; } = true;

    private int ServerID => Object.GetAbove<BaseGame>()?.ServerID ?? App.GameManager.ActiveServerID;

    /// <summary>My seat; who only watches has nothing to say.</summary>
    public void SetSeat(sbyte bSeat)
    {
        _bMySeat = bSeat;
        ShowLine();
        foreach (var key in _objPanel.AllBelow<Button>(includeHidden: true).Where(key => key.Object.Parent?.Get<Grid>() != null))
        {
            key.IsEnabled = bSeat >= 0;
        }
    }

    public override void SetActive(bool isShow)
    {
        base.SetActive(isShow);
        ShowLine();
    }

    /// <summary>The key beside the field.</summary>
    public void OnClickEmoticon() => Object.GetAbove<BaseGame>()?.OnClickEmoticon();

    /// <summary>Enter was pressed in the field. It keeps the keyboard: the next letters would else play the hand.</summary>
    public void OnChatSubmit()
    {
        if (_bMySeat < 0)
        {
            return;
        }

        Say(TextMarkup.Strip(_inputChat.Text).Trim());
        _inputChat.Text = "";
    }

    /// <summary>A face was chosen; the key's name is its number.</summary>
    public void OnEmoticonIconClick(SceneObject key)
    {
        if (int.TryParse(key.Name, CultureInfo.InvariantCulture, out var number) && App.GameManager.GetEmoticonMsg(number) is { } text)
        {
            Say(text);
        }
    }

    /// <summary>A phrase was chosen; the key's name is its number. The panel makes way for the answers.</summary>
    public void OnBubbleClick(SceneObject key)
    {
        Say($"<{key.Name}~>");
        OnClickClose();
    }

    protected override void Started()
    {
        for (var i = 0; i < Emoticons.Count; i++)
        {
            var number = i.ToString(CultureInfo.InvariantCulture);
            AddKey("EmoticonKey", number, _gridEmoticon, nameof(OnEmoticonIconClick)).Picture = "emoticon_" + number;
        }

        foreach (var (number, text) in App.AssignManager.getDic_BasicItem.Values.SelectMany(kind => kind))
        {
            AddKey("CommunityBubble", number.ToString(CultureInfo.InvariantCulture), grid_CommunityBubble, nameof(OnBubbleClick)).Text = text;
        }

        _gridEmoticon.Arrange();
        grid_CommunityBubble.Arrange();
        _phrases.Reset();
        SetSeat(_bMySeat);
    }

    private void ShowLine()
    {
        _line.SetActive(_bMySeat >= 0 && (KeepsLine || _isShow));
        _lineGround.SetActive(!KeepsLine);
    }

    private Button AddKey(string template, string name, Grid grid, string method)
    {
        var key = Stage.Instantiate<Button>(template, grid.Object, name);
        key.Click = [new Handler(Object, method)];
        return key;
    }

    private void Say(string text)
    {
        if (_bMySeat >= 0 && text.Length > 0)
        {
            App.SendPacketManager.Send_MPBT_SysMsg(ServerID, SysMsgBody.Type.eB_CHAT, _bMySeat, text);
        }
    }
}
