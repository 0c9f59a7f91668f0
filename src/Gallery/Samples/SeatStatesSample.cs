/*
 * Shows a nine-seat table on which the seats differ in state, such as away, chatting, to act or
 * winning. Fill sets up the seats and chips, fills every seat that has a name, turns the table
 * towards seat 4, and then sends the single events. Seat numbers in those events refer to
 * positions in the names array, so the two must be changed together.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Gallery.Samples;

/// <summary>Each seat in a state of its own.</summary>
internal sealed class SeatStatesSample : ISample
{
    private const int Server = 1;

    public string Template => "SeatStates";

    public void Fill(App app, SceneObject built)
    {
        var (slot, chips) = (built.GetBelow<UserSlot>()!, built.GetBelow<UserChip>()!);
        // Matches seat 4, whose user number is 200 + 4 in the loop below.
        app.GlobalData.g_iMyUserNo = 204;
        app.GameManager.AddGameInfo(Server, new TargetGameTable { _SINo = VLDefine.MD_CLIENTTYPE_HO });
        slot.InitUserSlot(9, Server);
        chips.InitChips(9, Server);
        string[] names = ["Reconnecting", "Chat", "Hurry", "Away", "Me", "Ready", "Winner", "", "Insurance"];
        string[] pictures = ["bear", "cat", "owl", "panda", "fox", "hare", "wolf", "", "tiger"];
        for (byte i = 0; i < names.Length; i++)
        {
            // Seat 7 has an empty name and gets no player. It is passed to EvtUser_SeatDown
            // further down instead.
            if (names[i].Length > 0)
            {
                slot.EvtUser(i, new MS_SeatData2
                {
                    nUserNo = 200 + i, osNickName = names[i], bUserLevel = (byte)(5 + (i * 8)), n64Account = 1_234_500_000, bRingWinningRate = 40, szCountry = "SE",
                    dwSeatState = i switch { 3 => VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITOUT, 5 => VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_PLAY_RESERVE, _ => VLDefine.MD_ST_SITPLAY },
                });
                ((TextureView)slot.lUser[i].Object.FindAnywhere("_texImage")!.Widget!).Default = pictures[i];
                // Seats 3 and 5, away and waiting to play, get zeros; seats 4 and 6 get card
                // numbers, and the rest 128 twice.
                slot.EvtUserCard_Setting(i, i is 3 or 5 ? [0, 0] : i is 4 ? [14, 25] : i == 6 ? [12, 25] : [128, 128]);
            }
        }

        slot.bMySeat = 4;
        // Runs after the seats are filled and bMySeat is set, in the same order as SampleHand
        // uses.
        slot.EvtUser_ResetPos(4);
        slot.EvtUser_SeatDown(7);
        slot.EvtUser_Lock(0, 60);
        slot.EvtUser_Chat(1, "Nice hand! I should have folded on the flop.");
        slot.EvtUser_SetTurn(2, 12);
        slot.EvtUser_JokboHi(4, VLDefine.MD_PKHAND_STRAIGHT, 1);
        slot.EvtUser_TimeBankUseInfo(4, 24);
        // The second turn given: seat 2 has one of 12 already, and both are meant to be seen
        // together.
        slot.EvtUser_SetTurn(4, 20);
        slot.EvtUser_JokboHi(6, VLDefine.MD_PKHAND_FULLHOUSE, 1);
        slot.EvtUser_ReturnMoney(6, 68_500_000);
        slot.EvtUser_SetWinner(6, 0);
        slot.UserInfoBox_InsuranceRate(8, 0.8123f);
        slot.EvtUser_Chat(8, "(hi!)");
    }
}
