/*
 * Works the option popup from the lobby and from tables, and follows a switch to where it counts:
 * the stored word, the options in effect, sound, cards, and messages to the houses. A click on a
 * row stores its bit at once, but the game takes it over only when the popup ends. Tests therefore
 * flip rows with SwitchAsync, leave the popup, and only then check the effect.
 */
using Skivo.Client.Games;
using Skivo.Client.Social.Options;
using Skivo.Client.Table.Cards;
using Skivo.Client.Tests.Holdem;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Tests.Social;

public sealed class OptionTests : HoldemTest
{
    /// <summary>
    /// Rebuilds the word from the options that the game reports as on, to compare it with the
    /// stored one.
    /// </summary>
    private int InEffect => (int)Enum.GetValues<eGameOption>().Where(App.GameManager.GetOption).Aggregate((word, option) => word | option);

    private int Kept => App.Preferences.GetInt("Option");

    [Fact]
    public async Task Each_row_is_one_bit_of_the_word_which_every_way_out_keeps()
    {
        await ClickAsync("btn_Option");
        await PressAsync(Key.Escape);
        // Closing without a change stores the defaults: 2 + 4 + 8 + 32 + 64 + 128 + 256 + 1024 =
        // 1518. Only 1, 16 and 512 are off.
        Assert.Equal(1518, Kept);
        (string Tab, string Row, int Bit)[] rows =
        [
            ("tapGame", "UI_AUTO_REBUY", 1), ("tapGame", "UI_FOUR_COLOURS", 16), ("tapGame", "UI_SHOW_HAND_NAME", 8), ("tapGame", "UI_AUTO_SWITCH", 32),
            ("tapGame", "UI_TWICE_SWITCH", 64), ("tapSystem", "UI_SOUND", 2), ("tapSystem", "UI_VIBRATION", 4), ("tapSystem", "UI_NOTIFICATIONS", 128),
            ("tapSystem", "UI_MUSIC", 256), ("tapSystem", "UI_PRIVATE_PROFILE", 512), ("tapSystem", "UI_VOICE_MESSAGES", 1024),
        ];
        // Rows take turns: even ones leave by the close key, odd ones through the password change,
        // which ends the option popup as well.
        string[][] waysOut = [["_frameClose"], ["tapAccount", "_btnPasswordChange", "_frameClose"]];
        foreach (var (index, (tab, row, bit)) in rows.Index())
        {
            var before = Kept;
            await ClickAsync("btn_Option");
            await ClickAsync(tab);
            await SwitchAsync(row);

            // It waits for the popup's end to take effect, but is written down: the program may be killed before.
            Assert.Equal((before, before ^ bit), (InEffect, Kept));
            foreach (var key in waysOut[index % 2])
            {
                await ClickAsync(key);
            }

            // The row's name is on both sides only so that a failure tells which row it was.
            Assert.Equal((row, before ^ bit, before ^ bit), (row, InEffect, Kept));
        }

        Restart();
        await Me.LogInAsync("player");
        await ClickAsync("btn_Option");
        // Each bit was flipped once, so just the three that began as off are on now: 529. Hidden
        // rows are included because one tab shows at a time.
        Assert.Equal(1 + 16 + 512, App.Stage.Root.AllBelow<itemOptionToggle>(includeHidden: true).Where(row => row.IsOptionOn).Sum(row => (int)row.Option));
    }

    [Fact]
    public async Task Sound_and_music_fall_silent_and_come_back()
    {
        var device = TestAudio.PlugInto(Me);
        // The first round switches both off, the second on again.
        foreach (var isOn in (bool[])[false, true])
        {
            await ClickAsync("btn_Option");
            await ClickAsync("tapSystem");
            await SwitchAsync("UI_SOUND");
            await SwitchAsync("UI_MUSIC");
            await PressAsync(Key.Escape);
            Assert.Equal(isOn, App.AudioManager.Player!.Music.IsPlaying);
            // Music is stopped and the record emptied, so that only the sound asked for next can
            // fill it.
            App.AudioManager.StopBGM();
            device.Played.Clear();
            App.AudioManager.SetSound(2);
            Assert.Equal(isOn, !device.Played.IsEmpty);
        }
    }

    [Fact]
    public async Task Closing_tells_each_open_table_in_the_words_of_its_family()
    {
        await GoAsync(OpenTable(6, [], Family.Quarmel));
        await SitDownAsync(0);
        var (table, other) = (OpenTable(6, [], kind: VLDefine.MD_CLIENTTYPE_OH), await AddPlayerAsync("Rival"));
        // Scripted before anyone sits down here, so that the first hand already uses these cards.
        // The ace of diamonds is then the picture "da".
        table.Script.Deal(Parse("Ad Kd Qc Jc 2s 3s 4h 5h"));
        await GoAsync(table);
        await SitDownAsync(0);
        await GoAsync(table, other);
        await SitDownAsync(3, other);
        await UntilAsync(() => Shows("da"), "my ace");
        // One recording key for each of the two open tables; after the switch there must be none.
        Assert.Equal(2, App.Stage.Root.AllBelow<Button>().Count(key => key.Object.Name == "btnVoiceRecord"));

        await ClickAsync("menuKey");
        await ClickAsync("_btnOption");
        await SwitchAsync("UI_AUTO_REBUY");
        await SwitchAsync("UI_FOUR_COLOURS");
        await ClickAsync("tapSystem");
        await SwitchAsync("UI_VOICE_MESSAGES");
        await ClickAsync("tapAccount");
        // Logging out is barred while tables are open.
        Assert.False(Find("_btnLogout")!.Get<Button>()!.IsEnabled);
        List<string> heard = [];
        House.VeloraGames.Line.Answer = House.QuarmelGames.Line.Answer = message =>
        {
            // Both games' lines share this handler and its list, so additions are made under a
            // lock.
            lock (heard)
            {
                heard.AddRange(message switch
                {
                    Protocol.HoldemOmaha.MPCS_OH_ClientOptoinInfo told => [$"Omaha {told.bUseAutoRebuy} {told.bRebuyPercent}"],
                    MPCS_AUTO_REBUY told => [$"Quarmel {told.bAutoRebuy}"],
                    _ => [],
                });
            }

            return null;
        };
        await PressAsync(Key.Escape);
        await RunAsync(0.5);

        Assert.True(Shows("4color_da"));
        Assert.Null(Find("btnVoiceRecord"));
        await UntilAsync(() => heard.Count > 1, "the word to both tables");
        // Sorted, because either table may be told first.
        Assert.Equal(["Omaha 1 100", "Quarmel 1"], heard.Order());

        bool Shows(string card) => Slot.lUser[0].Cards.Hand.Any(held => held.Object.AllBelow<CardView>().Any(view => view.Picture == card));
    }

    [Fact]
    public async Task A_private_profile_reaches_the_house_after_the_popup_has_gone_and_others_see_no_statistics()
    {
        await ClickAsync("btn_Option");
        await ClickAsync("tapSystem");
        await SwitchAsync("UI_PRIVATE_PROFILE");
        await ClickAsync("tapAccount");
        await ClickAsync("_btnPasswordChange");
        await UntilAsync(() => !Player.IsProfileOpen, "the setting in the house", 2);
        // Despite its name, this option is on when the profile is private.
        Assert.True(App.GameManager.GetOption(eGameOption.GAME_OPTION_PUBLICPROFILE));

        var (table, other) = (OpenTable(6, []), await AddPlayerAsync("Rival"));
        await GoAsync(table);
        await SitDownAsync(0);
        await GoAsync(table, other);
        await RunAsync(0.5);
        other.Screen.Point(((SeatedGame)TableOf(other)).Players.Boxes[0].Object);
        // The pointer is pressed on the first player's box and not released while the text is
        // awaited.
        other.App.Stage.Input.PressPointer();
        await other.SeeAsync(Text("UI_PRIVATE_STATISTICS"), 2);
        Assert.Null(other.Find("trRoot_VLUserInfo"));
    }

    /// <summary>
    /// Finds the row by its label's text key and names it after that key, since ClickAsync looks
    /// things up by name. The row's tab must be showing.
    /// </summary>
    private async Task SwitchAsync(string titleKey)
    {
        var row = App.Stage.Root.GetBelow<OptionPopup>()!.Object.AllBelow<Label>().First(label => label.Key == titleKey).Object.Parent!;
        row.Name = titleKey;
        await ClickAsync(titleKey);
    }
}
