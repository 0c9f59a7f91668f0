using System.Globalization;
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats;

/// <summary>What the player says: bubbles with text or voice, and faces.</summary>
public sealed class SeatTalk : SeatPart
{
    private const float EmoticonTime = 3;

    [Node] private readonly Effect _panelEmoticon;
    [Node] private readonly SceneObject _trBubbles;
    private ChatBubble? _goChatBubble;

    /// <summary>I don't want to see the player's faces.</summary>
    public bool isBlockEmoticon { get; private set; }

    /// <summary>I don't want to read what the player writes.</summary>
    public bool isBlockChat { get; private set; }

    /// <summary>The player wrote something, or sent a face.</summary>
    public void EvtUser_ChatMsg(string text)
    {
        var emoticon = App.GameManager.GetEmoticonIndex(text);
        if (emoticon >= 0)
        {
            if (!isBlockEmoticon)
            {
                StopRoutine(nameof(CEmoticon));
                StartRoutine(CEmoticon(emoticon));
            }

            return;
        }

        if (!isBlockChat)
        {
            var item = App.AssignManager.GetCommunityItemName(text);
            NewBubble("ChatBubble").SetChat(item.Length > 0 ? item : text);
        }
    }

    /// <summary>The player sent a voice message.</summary>
    public void EvtUser_VoiceChat(int recordSec)
    {
        if (App.GameManager.GetOption(eGameOption.GAME_OPTION_VOICECHAT))
        {
            NewBubble("VoiceBubble").SetVoiceChat(Seat.VeloraNumber, recordSec, Seat.ServerID);
        }
    }

    /// <summary>The player's chat or faces are shown no more, or again.</summary>
    public void EvtUser_SetBlock(bool isBlocked, GameManager.eBlockType kind)
    {
        if (kind == GameManager.eBlockType.Emoticon)
        {
            isBlockEmoticon = isBlocked;
        }
        else
        {
            isBlockChat = isBlocked;
        }
    }

    /// <summary>Takes the bubble away at once.</summary>
    public void DropBubble()
    {
        _goChatBubble.Alive()?.Object.DestroyNow();
        _goChatBubble = null;
    }

    protected internal override void OnSeated()
    {
        isBlockEmoticon = !Seat.IsMe && App.GameManager.isBlockUser(Seat.VeloraNumber, GameManager.eBlockType.Emoticon);
        isBlockChat = !Seat.IsMe && App.GameManager.isBlockUser(Seat.VeloraNumber, GameManager.eBlockType.Chat);
    }

    protected internal override void OnEmptied()
    {
        // Also a voice message that was left to play beside a newer bubble.
        while (_trBubbles.Children.Count > 0)
        {
            _trBubbles.Children[0].DestroyNow();
        }

        StopRoutine(nameof(CEmoticon));
        _panelEmoticon.Clear();
    }

    private ChatBubble NewBubble(string template)
    {
        // A voice message that is being heard stays until it ends.
        if (_goChatBubble.Alive() is { IsPlaying: false })
        {
            DropBubble();
        }

        var shape = Seat.Shape;
        _goChatBubble = Stage.Instantiate<ChatBubble>(template, _trBubbles);
        _goChatBubble.IsBeside = shape.BubbleBeside != null;
        _goChatBubble.Object.Position = shape.BubbleBeside ?? new Vector2(0, shape.PlateY + (shape.PlateSize.Y / 2) - 2);
        return _goChatBubble;
    }

    private IEnumerator<Wait> CEmoticon(int index)
    {
        _panelEmoticon.Play(index.ToString(CultureInfo.InvariantCulture));
        yield return Wait.Seconds(EmoticonTime);
        _panelEmoticon.Clear();
    }
}
