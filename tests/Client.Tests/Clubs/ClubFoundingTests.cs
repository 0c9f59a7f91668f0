/*
 * Drives the founding of a club through the client's widgets, with the house, its web pages and
 * its mail answering inside the same test. The first test walks the check of the mail address
 * through its failures until the founding form opens. The other two start from BeginAsync, which
 * settles that check without the screen, and go on to the name, the notice and the emblem. The
 * code from the last mail is held in _code, so a mail has to be sent before a code is typed or
 * passed on. Web faults are scripted with times: 1, so that the next try meets the ordinary
 * answer.
 */
using Skivo.Client.Core.Lists;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using SkiaSharp;

namespace Skivo.Client.Tests.Clubs;

public sealed class ClubFoundingTests : ClubTest
{
    private const string Address = "tester@example.com";

    /// <summary>
    /// Overwritten by each mail, so after a second sending the earlier code is gone from here.
    /// </summary>
    private string _code = "";

    protected override bool BearsPauses => false;

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        Accounts.MailSent += mail => _code = mail.Code;
    }

    /// <summary>
    /// Runs the check of the address once through from a taken address to success. Each failure is
    /// followed by another try in the same popup, which shows that no failure leaves it stuck.
    /// </summary>
    [Fact]
    public async Task The_check_of_the_address_can_be_gone_on_with_whatever_goes_wrong()
    {
        // The other account has to exist first, or the address would not be refused as taken.
        Accounts.Create(new SignUp("other", "secret", "Other") { Email = "taken@example.com" }, out _);
        await ClickAsync("btn_CreateClub");
        await FillAsync("inputEmail", "tester@example");
        Assert.False(Widget<Button>("btnEmailVerify").IsEnabled);
        await FillAsync("inputEmail", "taken@example.com");
        await ClickAsync("btnEmailVerify");
        await ToldAsync("STRING_POPUP_EMAILCHANGE_ALERT_EXISTEMAIL");
        Assert.Equal(Text("STRING_POPUP_EMAILCHANGE_ALERT_EXISTEMAIL"), Widget<TextInput>("inputEmail").Error);

        await FillAsync("inputEmail", Address);
        // A refused connection and an answer without a result code give the same message. An
        // rtncode of 5 is told with the 5 in its text.
        foreach (var (fault, key) in ((Fault, string)[])[(Fault.Refusing, "STRING_POP_NETWORK_ERROR"), (Fault.Saying("{}"), "STRING_POP_NETWORK_ERROR"), (Fault.Saying("""{"rtncode":5}"""), "STRING_COMMON_ERRORCODE")])
        {
            Web.Script.On("CertMailCodeSend", fault, times: 1);
            await ClickAsync("btnEmailVerify");
            await ToldAsync(key, 5);
        }

        await SendAsync();
        // Cancelling ends the first countdown, so the next SendAsync must find the key again and a
        // clock that is back at 05:00.
        await ClickAsync("btnEmailVerifyCancel");
        await SendAsync();
        // Frames of one second bring the five minutes to an end in about 300 steps. The range of
        // 298 to 303 leaves room for the frames spent around both ends.
        FrameTime = 1;
        var sent = App.Stage.Now;
        await UntilAsync(() => !Widget<TextInput>("inputCode").IsEditable, "the end of the countdown", limit: 310);
        Assert.InRange(App.Stage.Now - sent, 298, 303);

        // Back to short frames before a new code is sent, or the steps that follow would use up
        // seconds of its countdown with each frame.
        FrameTime = 0.05;
        await SendAsync();
        await ConfirmAsync("1");
        await ToldAsync("STRING_POPUP_EMAILCHANGE_ALERT_NOTMATCHCODE");
        Assert.Equal("", Widget<TextInput>("inputCode").Text);
        Web.Script.On("CertMailModify", Fault.Broken, times: 1);
        await ConfirmAsync(_code);
        await ToldAsync("STRING_POP_NETWORK_ERROR");
        // The failed request must not start the clock anew. The same code is then accepted,
        // because the fault was scripted for one call.
        Assert.NotEqual("05:00", Widget<Label>("lblRemainTime").Text);
        await ConfirmAsync(_code);
        await SeeAsync($"{Text("CLUB_VERIFY_SUCCESS")}\n{Address}");
        await ClickAsync("_btnOk");
        // The same key that led to the check of the address now opens the founding form, which has
        // the field for the notice.
        await ClickAsync("btn_CreateClub");
        await SeeAsync("inputClubNotice");

        async Task SendAsync()
        {
            await ClickAsync("btnEmailVerify");
            await SeeAsync("05:00");
        }

        async Task ConfirmAsync(string code)
        {
            await FillAsync("inputCode", code);
            await PressAsync(Key.Enter);
        }
    }

    [Fact]
    public async Task A_club_needs_a_good_name_and_an_emblem_that_has_an_address_and_a_player_founds_only_one()
    {
        // With the stored list gone and the request for it left without an answer, the picker has
        // no emblem to offer and its key stays disabled. Two closes follow, one for the picker and
        // one for the form beneath it.
        App.DataHelper.Remove<TListTable<MS_ClubImageInfo>>();
        Answer<LMCS_ClubImageListReq>();
        await BeginAsync();
        await ClickAsync("btn_Emblem");
        Assert.False(Widget<Button>("_btnSelect").IsEnabled);
        await ClickAsync("_frameClose");
        await ClickAsync("_frameClose");

        await ClickAsync("btn_CreateClub");
        await FillAsync("inputClubName", "Good");
        Assert.False(Widget<Button>("btnCreate").IsEnabled);
        await ClickAsync("btn_Emblem");
        await ClickAsync("ClubImageSlot_4");
        await ClickAsync("_btnSelect");
        // Four to twelve Latin letters or digits pass: "ab12" has 4 and "ABCDEFGHIJ12" has 12,
        // while "abc" with 3 and "ABCDEFGHIJ123" with 13 fail. A space or Hangul fails at any
        // length.
        foreach (var (name, isGood) in ((string, bool)[])[("abc", false), ("ab12", true), ("ABCDEFGHIJ12", true), ("ABCDEFGHIJ123", false), ("my club", false), ("클럽클럽", false)])
        {
            await FillAsync("inputClubName", name);
            Assert.Equal(isGood, Widget<Button>("btnCreate").IsEnabled);
            // Tab moves the focus out of the field before its error text is read, whereas the key
            // btnCreate is checked while typing.
            await PressAsync(Key.Tab);
            Assert.Equal(isGood, Widget<TextInput>("inputClubName").Error.Length == 0);
        }

        await FillAsync("inputClubNotice", new string('가', 200));
        await FillAsync("inputClubName", "EmberRoom");
        await RefuseAsync<LMCS_CreateClubReq>(() => ClickAsync("btnCreate"), code => new LMSC_CreateClubRes { bErrorCode = (LMSC_CreateClubRes.eCode)code },
            (11, "CLUB_NAME_ALREADY_EXIST"), (12, "CLUB_CReATE_ALERT_CREATE_ONLY_ONE"), (99, "STRING_SYS_DB_ERROR"));
        await ClickAsync("btnCreate");
        await ToldAsync("CLUB_CREATE_COMPLETED");
        var request = Asked<LMCS_CreateClubReq>()[^1];
        // Of the 200 characters put into the notice, 166 arrive in the request. The last request
        // is read, since the refused tries before it were recorded too.
        Assert.Equal((true, new string('가', 166)), (request.szClubImageURL.EndsWith("emblem_flame.png"), request.osNotice));

        await ClickAsync("btn_CreateClub");
        await ToldAsync("CLUB_CReATE_ALERT_CREATE_ONLY_ONE");
        await OpenClubAsync("EmberRoom");
        // The founder is not offered the key for leaving his own club.
        Assert.Null(Find("goBtnClubQuit"));
    }

    /// <summary>
    /// Goes through the ways a choice of file can end: no dialog on the device, a dialog closed
    /// without a file, a file that is no picture, a failed upload and a good one.
    /// </summary>
    [Fact]
    public async Task A_picture_from_the_disk_becomes_the_emblem_that_another_player_sees()
    {
        await BeginAsync();
        await FillAsync("inputClubName", "EmberRoom");
        await ClickAsync("btn_Emblem");
        var device = (HeadlessDevice)App.Device;
        device.HasFileDialog = false;
        await PickAsync(null);
        await ToldAsync("UI_NO_FILE_DIALOG");
        device.HasFileDialog = true;
        await PickAsync(null);
        // Half a second gives a message box time to appear, so that its absence means something.
        await RunAsync(0.5);
        Assert.Null(Find("labelText"));
        await PickAsync("no picture"u8.ToArray());
        await ToldAsync("STRING_SYSTEM_PICKER_FAIL");

        using var photo = new SKBitmap(3000, 1500);
        photo.Erase(SKColors.Teal);
        using var jpeg = photo.Encode(SKEncodedImageFormat.Jpeg, 90);
        Web.Script.On("ClubImageUpload", Fault.Refusing, times: 1);
        await PickAsync(jpeg.ToArray());
        await ToldAsync("UI_CLUB_UPLOAD_FAILED", 2);
        Assert.False(Widget<Button>("_btnSelect").IsEnabled);

        // No click on _btnSelect follows: a picture that was uploaded is taken as the emblem at
        // once.
        await PickAsync(jpeg.ToArray());
        await ClickAsync("btnCreate");
        await ToldAsync("CLUB_CREATE_COMPLETED");
        Assert.Matches($@"/_game/clubimage/{Player.Number}_\d{{6}}_\d{{5,6}}_club_emblem\.png$", Assert.Single(Asked<LMCS_CreateClubReq>()).szClubImageURL);

        var other = await AddPlayerAsync("Other");
        await OpenPageAsync(other);
        await other.ClickAsync("btn_FindClub");
        await other.FillAsync("inputClubName", "emberroom");
        await other.PressAsync(Key.Enter);
        // The picture of 3000 by 1500 arrives scaled to a width of 1024, and 1500 * 1024 / 3000
        // gives the height of 512.
        await other.UntilAsync(() => other.Find("uiTexClubImage")!.Get<TextureView>()!.Texture is { Width: 1024, Height: 512 }, "the emblem");
        Assert.Empty(other.Faults);

        Task PickAsync(byte[]? file)
        {
            // A null stands for a dialog closed without a choice. Otherwise the bytes are written
            // into the data folder first, because the device hands over a path and not the
            // content.
            device.Picked = file != null && App.DataFolder.Write("photo.jpeg", file) ? App.DataFolder.PathOf("photo.jpeg") : null;
            return ClickAsync("ClubImageSlot_0");
        }
    }

    /// <summary>
    /// Puts the player past the check of the address and opens the founding form. SendChangeCode
    /// must come first, as its mail fills the _code that ChangeEmail needs. The house's account is
    /// changed behind the client's back, so the flag in the client's own login record is set by
    /// hand.
    /// </summary>
    private async Task BeginAsync()
    {
        Accounts.SendChangeCode(Player, Address);
        Accounts.ChangeEmail(Player, _code);
        App.DataHelper.Find<MS_DBLoginInfo4>()!.bEmailAuthorized = 1;
        await ClickAsync("btn_CreateClub");
    }
}
