using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Cards;

/// <summary>A stud player chooses which of his first three cards lies open. When time runs out it is the third.</summary>
public sealed class SelectOpenCardPop : AppComponent
{
    private const int None = -1;

    [Node] private readonly ProgressBar _sprGage;
    [Node] private readonly ChooseCard[] _arrCard = [];
    private uint _dwActionID;
    private float _fTime;
    private float _fCurrentTime;

    /// <summary>What has been chosen, -1 for nothing yet.</summary>
    public int iSelectCardIdx { get; private set; } = None;

    /// <summary>Offers three cards.</summary>
    public void SetCard(byte[] cards)
    {
        iSelectCardIdx = None;
        for (byte i = 0; i < _arrCard.Length; i++)
        {
            _arrCard[i].Init(i, cards.ElementAtOrDefault(i));
        }
    }

    public void SetActionID(uint actionId) => _dwActionID = actionId;

    /// <summary>Gives the player so many seconds.</summary>
    public void SetTime(float seconds)
    {
        _fTime = _fCurrentTime = seconds;
        StopRoutine(nameof(IETimer));
        StartRoutine(IETimer(seconds));
    }

    /// <summary>Answers the table; only the first choice counts.</summary>
    public void OnEventCardSelect(int index)
    {
        if (iSelectCardIdx == None)
        {
            iSelectCardIdx = index;
            App.SendPacketManager.Send_MPCS_SC_Choice3GuReq(Object.GetAbove<BaseGame>()?.ServerID ?? 0, _dwActionID, (byte)index);
        }
    }

    public void OnCompleteCardAnimation() => Object.SetActive(false);

    protected override void Update(float seconds)
    {
        _fCurrentTime -= seconds;
        if (_fCurrentTime > 0)
        {
            _sprGage.Value = _fCurrentTime / _fTime;
        }
    }

    private IEnumerator<Wait> IETimer(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (iSelectCardIdx == None)
        {
            _arrCard[^1].OnEventClick();
        }
    }
}
