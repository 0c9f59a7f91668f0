/*
 * Switches transfers off in the house's options, then visits the lobby, the cashier, another
 * player's profile and an opened message, and checks that the key for sending chips is missing
 * from each.
 */
using Skivo.Client.Tests.Store;
using Skivo.House;
using Skivo.Platform.Input;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Social;

/// <summary>A service on which players can't send each other chips.</summary>
public sealed class NoTransferTests : StoreTest
{
    protected override HouseOptions Options => base.Options with { HasTransfers = false };

    [Fact]
    public async Task No_key_leads_to_a_transfer()
    {
        Assert.Null(Find("btn_Transfer"));
        await ClickAsync("btn_Cashier");
        // Each place is awaited by something it does show; a search made too early would find no
        // key either.
        await SeeAsync("lblTotalChips");
        Assert.Null(Find("goBtnSendChips"));
        await PressAsync(Key.Escape);

        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = Accounts.Invented.First().Number });
        await SeeAsync("_btnBuddy");
        Assert.Null(Find("_btnSendChip"));
        await PressAsync(Key.Escape);

        await ClickAsync("btn_MyBag");
        await ClickAsync("Messages");
        await ClickAsync("btnFolding");
        await SeeAsync("Reply");
        Assert.Null(Find("btnSendChip"));
        Assert.Empty(Faults);
    }
}
