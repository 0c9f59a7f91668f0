/*
 * Checks which message box the client shows for an answer of the lobby. Take hands the answer to
 * LobbyAnswers as a packet of connection 0, and the tests then read the texts below the root of
 * the stage, which is empty before. The same answer can read differently at a table than in the
 * lobby.
 */
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Table;

public sealed class LobbyAnswersTests : IDisposable
{
    private readonly TableStage _stage = new();

    /// <summary>
    /// Pairs an answer with the key of the text it must bring, or with null where no box may
    /// appear. The row with code 9 expects the common error text.
    /// </summary>
    public static TheoryData<ZN_PK_HEADER, string?> Answers => new()
    {
        { new LMSC_TLRegistrationRes { bRegistrationType = VLDefineMC.MD_TRT_BUYIN }, "STRING_TN_SUCCESS" },
        { new LMSC_TLRegistrationRes { bRegistrationType = VLDefineMC.MD_TRT_BUYIN_CANCEL }, "STRING_TN_CANCEL" },
        { new LMSC_TLRegistrationRes { bErrorCode = LMSC_TLRegistrationRes.Code.ER_NO_GAMESERVER }, "STRING_TNRES_NO_GAMESERVER" },
        { new LMSC_ChipsTransferRes { isSender = 1 }, "STRING_CHIPS_TRANSFER_SEND_SUCCESS" },
        { new LMSC_EnterClubTableRes { bErrorCode = LMSC_EnterClubTableRes.eCode.ER_SERVER_CLOSE }, "CLUB_TABLE_ERROR_MSG_ER_SERVER_CLOSE" },
        { new LMSC_EnterClubTableRes { bErrorCode = (LMSC_EnterClubTableRes.eCode)9 }, "STRING_COMMON_ERRORCODE" },
        { new LMSC_NoticeMessage { bMessageCode = LMSC_NoticeMessage.Code.ER_CHAT_BLOCK }, null },
    };

    [Theory]
    [MemberData(nameof(Answers), DisableDiscoveryEnumeration = true)]
    public void An_answer_is_told_in_a_box(ZN_PK_HEADER answer, string? key)
    {
        Take(answer);
        var texts = _stage.TextsBelow(_stage.App.Stage.Root);
        // Compares the whole screen, so a second box would fail as well. The 9 is the number that
        // the common error text is filled with.
        Assert.Equal(key == null ? [] : [_stage.App.StringPack.Format(key, 9)], texts);
    }

    [Fact]
    public void At_a_table_a_missing_game_server_is_told_as_a_silent_tournament_server()
    {
        // The code is the one from the table above, which has another text there; only the stage
        // differs. The theory's method is called directly to reuse its check.
        _stage.App.GameManager.Stage = Client.Core.GameManager.eStage.STAGE_GAME;
        An_answer_is_told_in_a_box(new LMSC_TLRegistrationRes { bErrorCode = LMSC_TLRegistrationRes.Code.ER_NO_GAMESERVER }, "STRING_TNRES_NO_TMS");
    }

    [Fact]
    public void A_gift_names_its_sender_and_the_amount()
    {
        // isSender is left at 0, which makes this the receiver's side. The amount is shown in
        // thousands, so 5,000,000 reads 5,000.
        Take(new LMSC_ChipsTransferRes { osNickName = "Juno", n64TransferMoney = 5_000_000 });
        Assert.Contains(_stage.TextsBelow(_stage.App.Stage.Root), text => text.Contains("Juno") && text.Contains("5,000"));
    }

    public void Dispose() => _stage.Dispose();

    private void Take(ZN_PK_HEADER answer) => LobbyAnswers.Take(_stage.App, new PacketPackage(0, answer), []);
}
