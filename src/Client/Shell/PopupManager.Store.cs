using Skivo.Client.Core;
using Skivo.Platform.Scene;

namespace Skivo.Client.Shell;

/// <summary>The ways to the store.</summary>
public sealed partial class PopupManager
{
    // Of the boxes about missing money only one may stand.
    private const string StoreMark = "storepop";

    /// <summary>Opens the store on its chips.</summary>
    public void ShowStore() => OpenStore()?.Send("ShowChips");

    /// <summary>Opens the store on its gems.</summary>
    public void ShowGemStore() => OpenStore()?.Send("ShowGems");

    /// <summary>Tells that the chips don't suffice, in the text of that key. OK leads to the store, for which a popup may give way; Escape only closes the box.</summary>
    /// <remarks>It leads nowhere when by then the player has another way to chips.</remarks>
    public void TellMissingChips(string key = "STRING_SYS_ENOUGH_MONEY", PopupBase? givesWay = null, Func<bool>? hasOtherWay = null)
    {
        var isAtTable = App.GameManager.Stage == GameManager.eStage.STAGE_GAME;
        CreatePopup_Ok(App.StringPack.GetString(key), GoOn, mark: StoreMark);

        void GoOn()
        {
            if (hasOtherWay?.Invoke() != true)
            {
                ImmediateClosePopup(givesWay);
                OnPopupStore(isAtTable);
            }
        }
    }

    /// <summary>Removes the box about missing chips, which has turned out to be wrong.</summary>
    public void WithdrawMissingChips() =>
        ImmediateClosePopup(OpenPopups<SetPopUp>().Find(box => box.Object.Name.EndsWith(StoreMark, StringComparison.Ordinal)));

    /// <summary>The same for gems.</summary>
    public void TellMissingGems() => CreatePopup_Ok(App.StringPack.GetString("STRING_SYS_NOT_ENOUGH_GEM"), ShowGemStore, mark: StoreMark);

    private void OnPopupStore(bool isFromTable)
    {
        ShowStore();
        if (isFromTable)
        {
            OpenStore()?.Send("OfferCheerUp");
        }
    }

    // A box may outlast the login that it was about.
    private SceneObject? OpenStore() => App.GameManager.Stage == GameManager.eStage.STAGE_LOGIN ? null : CreatePopup(Popup_Type.StorePopup)?.Object;
}
