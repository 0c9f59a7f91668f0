using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Core;

/// <summary>What the web service keeps for the player's tables: his best hands, and the phrases for the chat.</summary>
public sealed partial class AssignManager
{
    private readonly CommunityItems _items = new();

    public Dictionary<string, Dictionary<int, string>> getDic_BasicItem => _items.dic_BasicItem;

    public Dictionary<string, Dictionary<int, string>> getDic_TableItem => _items.dic_TableItem;

    public Dictionary<string, Dictionary<int, string>> getDic_TourItem => _items.dic_TourItem;

    /// <summary>Asks for the player's best hands.</summary>
    public void APIGetBestHandDownload() =>
        App.WebApiManager.Ask(this, eWebReqAddressType_BestHand_Get, $"USN={App.GlobalData.g_iMyUserNo}").Then(CBApiBestHandDownload);

    /// <summary>Sends a new best hand, written as <see cref="BestHandAnswer"/> reads it.</summary>
    public void APISetBestHand(int kind, string hand) =>
        App.WebApiManager.Ask(this, eWebReqAddressType_BestHand_Set, $"USN={App.GlobalData.g_iMyUserNo}&GameType={kind}&Bestcard={hand}").Then(CBApiBestHandDownload);

    /// <summary>Asks for the phrases in the player's language.</summary>
    public void GetAPI_GetCommunityItems() =>
        App.WebApiManager.Ask(this, eWebReqAddressType_CommunicationItems, $"Language={App.GlobalDefine.LangCode()}").Then(_items.Load);

    /// <summary>The phrase that a chat text stands for; empty when it is a text of its own.</summary>
    public string GetCommunityItemName(string chat) => _items.GetCommunityItemName(chat);

    public string SearchCommunityItem(int number) => _items.SearchCommunityItem(number);

    private void CBApiBestHandDownload(Json answer)
    {
        foreach (var (kind, hand, cards, row) in BestHandAnswer.Read(answer))
        {
            App.GameManager.SaveBestHand(kind, hand, cards, row);
        }
    }
}
