using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Core;

/// <summary>Players whose chat or emoticons are not shown; the web service keeps the lists.</summary>
public sealed partial class GameManager
{
    // The web service takes the kind of a block plus this for lifting it.
    private const int Release = 2;

    private readonly BlockList _listBlockEmotic = new(), _listBlockChat = new();

    /// <summary>Asks for both lists.</summary>
    public void GetBlockUserList() =>
        App.WebApiManager.Ask(this, eWebReqAddressType_CommunityBlock_Get, $"USN={App.GlobalData.g_iMyUserNo}").Expecting(null).Then(CBApiGetBlockList);

    public void SetBlockUser(int user, eBlockType type)
    {
        BlocksOf(type).Add(user);
        TellBlock(user, (int)type);
    }

    public void ReleaseBlockUser(int user, eBlockType type)
    {
        BlocksOf(type).Remove(user);
        TellBlock(user, (int)type + Release);
    }

    public bool isBlockUser(int user, eBlockType type) => BlocksOf(type).Contains(user);

    // A list that the answer doesn't name stays as it is.
    private void CBApiGetBlockList(Json answer)
    {
        Replace(_listBlockEmotic, answer["Emoticon"]);
        Replace(_listBlockChat, answer["Chat"]);

        static void Replace(BlockList blocks, Json list)
        {
            if (list.Exists)
            {
                blocks.Replace(list.Text);
            }
        }
    }

    private BlockList BlocksOf(eBlockType type) => type == eBlockType.Emoticon ? _listBlockEmotic : _listBlockChat;

    private void TellBlock(int user, int type) =>
        App.WebApiManager.Ask(this, eWebReqAddressType_CommunityBlock_Set, $"USN={App.GlobalData.g_iMyUserNo}&BlockType={type}&BlockUSN={user}").Send();
}
