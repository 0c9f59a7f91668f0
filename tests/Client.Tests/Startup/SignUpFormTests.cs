/*
 * Fills in the sign-up form as a player would and checks its errors and when the key that creates
 * the account is enabled. InitializeAsync registers a first account, whose id, nickname and
 * address then count as taken, and opens the form. Some answers come from the service and arrive
 * later, so tests settle or wait before they look, and several slow those answers down on purpose.
 * Input and Create find the widgets anew at each use.
 */
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Startup;

/// <summary>The sign-up form, field by field.</summary>
public sealed class SignUpFormTests : PlayerTest
{
    private const string Id = "_inputPlayerID", NickName = "_inputNickName", Email = "_inputEmail", Password = "_inputPW", Repeated = "_inputPWConfirm", Agent = "_inputAgentCode";

    private Button Create => (Button)Find("Create account")!.Widget!;

    /// <summary>
    /// The account comes before the form, so that its values are taken by the time a field is
    /// checked. "Yes" answers the question of age that stands before the form.
    /// </summary>
    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        Accounts.Create(new SignUp("taken", "secret", "Somebody", "some@body.com"), out _);
        await ClickAsync("Sign up");
        await ClickAsync("Yes");
    }

    /// <summary>
    /// The rows sit at the edges: an id of 3 or 17 characters is refused and one of 16 accepted,
    /// and a nickname of 11 is one too many. "somebody" collides with "Somebody", so case doesn't
    /// make a nickname different. An agent code is good if it is the id of an account, as "taken"
    /// is.
    /// </summary>
    [Theory]
    [InlineData(Id, "abc", "Use 4 to 16 characters")]
    [InlineData(Id, "abcdefghijklmnopq", "Use 4 to 16 characters")]
    [InlineData(Id, "abcD", "Use lowercase letters and digits only")]
    [InlineData(Id, "taken", "This ID is already taken")]
    [InlineData(Id, "abcdefghijklmnop", "")]
    [InlineData(NickName, "Abcdefghijk", "Nickname: use 4 to 10 characters")]
    [InlineData(NickName, "Ab cd", "Use letters and digits only")]
    [InlineData(NickName, "somebody", "This nickname is already taken")]
    [InlineData(NickName, "abcD", "")]
    [InlineData(Email, "nobody@nowhere", "This e-mail address is not complete")]
    [InlineData(Email, "some@body.com", "This e-mail address is already used")]
    [InlineData(Email, "no.body@body.com", "")]
    [InlineData(Password, "abc", "Password: use 4 to 16 characters")]
    [InlineData(Agent, "nobody", "This entry couldn't be confirmed. Please check it.")]
    [InlineData(Agent, "taken", "")]
    public async Task Each_field_says_what_is_wrong_once_it_is_left(string field, string text, string error)
    {
        await FillAsync(field, text);
        // A field is checked when it loses the focus, so another one is clicked; the id needs a
        // different neighbour than the rest.
        await ClickAsync(field == Id ? NickName : Id);
        await SettleAsync();
        Assert.Equal(error, Input(field).Error);
    }

    [Fact]
    public async Task The_account_can_be_created_only_with_what_was_accepted()
    {
        await FillAsync(Id, "newplayer");
        await FillAsync(NickName, "newplayer");
        await FillAsync(Password, "secret1");
        await FillAsync(Repeated, "secret2");
        await ClickAsync(NickName);
        await SettleAsync();
        Assert.Equal("The two passwords differ", Input(Repeated).Error);

        await FillAsync(Repeated, "secret1");
        await FillAsync(NickName, "Newcomer");
        await ClickAsync(Id);
        // The id and nickname are confirmed by the service, so the key is enabled only after its
        // answers.
        await UntilAsync(() => Create.IsEnabled, "the key for the account");

        // An accepted id that was changed is no longer accepted, whatever is wrong with the new one.
        await FillAsync(Id, "taken");
        Assert.False(Create.IsEnabled);
        await ClickAsync(NickName);
        await SettleAsync();
        Assert.False(Create.IsEnabled);
    }

    /// <summary>
    /// The empty text in the first row shows that the e-mail address may be left out. In the last
    /// row the id is wrong only because it equals the nickname.
    /// </summary>
    [Theory]
    [InlineData(Email, "nobody@nowhere", "")]
    [InlineData(Email, "nobody@nowhere", "no.body@body.com")]
    [InlineData(Id, "newcomer", "another")]
    public async Task A_wrong_field_holds_the_account_back_until_it_alone_is_mended(string field, string wrong, string mended)
    {
        // The field under test is filled last, so its wrong text replaces the good one that the
        // list may have given it before.
        foreach (var (input, text) in new[] { (Id, "newplayer"), (NickName, "newcomer"), (Password, "secret1"), (Repeated, "secret1"), (field, wrong) })
        {
            await FillAsync(input, text);
        }

        await ClickAsync(Password);
        await SettleAsync();
        Assert.False(Create.IsEnabled);
        // One letter typed and deleted empties the field through the keyboard, so that the row
        // with an empty text is an edit as well.
        await FillAsync(field, "x");
        await PressAsync(Key.Backspace);
        await FillAsync(field, mended);
        await ClickAsync(Password);
        await UntilAsync(() => Create.IsEnabled, "the key for the account", limit: 1);
        // Mending the one field must also clear an error that it had caused at the nickname.
        Assert.Equal(("", ""), (Input(NickName).Error, Input(Email).Error));
    }

    [Fact]
    public async Task A_late_yes_is_not_taken_for_what_was_typed_since()
    {
        // The answer about "newplayer" is still on its way when "taken" is typed over it. Coming
        // late, its yes must not be credited to the new text.
        Web.Script.On("memberRegistrationChecker", Fault.Slow(TimeSpan.FromSeconds(5)));
        foreach (var (input, text) in new[] { (Id, "newplayer"), (NickName, "Newcomer"), (Password, "secret1"), (Repeated, "secret1"), (Id, "taken") })
        {
            await FillAsync(input, text);
        }

        // Runs well past the delay of 5, so that the late answers are in before the key is
        // checked.
        await RunAsync(20);
        Assert.False(Create.IsEnabled);
    }

    /// <summary>
    /// The field named late is filled first but answered last, so both orders of acceptance are
    /// covered. The error belongs at the nickname in either case.
    /// </summary>
    [Theory]
    [InlineData(Id, "checkType=1")]
    [InlineData(NickName, "checkType=3")]
    public async Task Id_and_nickname_differ_whichever_is_accepted_first(string late, string question)
    {
        Web.Script.On(question, Fault.Slow(TimeSpan.FromSeconds(5)));
        foreach (var (input, text) in new[] { (late, "newcomer"), (late == Id ? NickName : Id, "newcomer"), (Password, "secret1"), (Repeated, "secret1") })
        {
            await FillAsync(input, text);
        }

        await UntilAsync(() => Input(NickName).Error.Length > 0, "the word about the nickname");
        Assert.False(Create.IsEnabled);
    }

    [Fact]
    public async Task Letters_that_the_lobby_cannot_read_do_not_get_into_a_password()
    {
        // The é and the 密 are dropped as they are entered and the rest stays, which makes "scret".
        await FillAsync(Password, "sécret密");
        Assert.Equal("scret", Input(Password).Text);
    }

    [Fact]
    public async Task An_address_is_proven_by_the_code_that_is_sent_there()
    {
        var code = "";
        // Keeps the code of the latest mail, so after a second request the variable holds the one
        // that counts.
        Accounts.MailSent += mail => code = mail.Code;
        await FillAsync(Email, "some@body.com");
        await ClickAsync("Send code");
        await UntilAsync(() => Input(Email).Error.Length > 0, "the refusal of a used address");
        // A used address is turned down before a mail is asked for, so no such request may be in
        // the log.
        Assert.DoesNotContain(Web.Log.Requests, request => request.Path.Contains("AuthMailSend"));
        await FillAsync(Email, "no.body@body.com");
        await ClickAsync("Send code");
        await SeeAsync("_inputCode");
        // Leaving the entry of the code isn't final: the code can be requested again from the
        // form.
        await PressAsync(Key.Escape);
        await ClickAsync("Send code");
        await SeeAsync("_inputCode");
        await FillAsync("_inputCode", "0000");
        await ClickAsync("_btnValidate");
        await UntilAsync(() => Input("_inputCode").Error == "This code isn't right", "the refusal");

        // A code runs out, and the next one can be asked for.
        FrameTime = 1;
        await RunAsync(301);
        await ClickAsync("_btnRequest");
        // The emptied field is the sign that a new code was requested; the old one has run out by
        // then.
        await UntilAsync(() => Input("_inputCode").Text.Length == 0, "the next code");
        // The space at the end must not make a right code wrong.
        await FillAsync("_inputCode", code + " ");
        await ClickAsync("_btnValidate");
        // Once proven, the address can't be edited, so the proof can't end up beside another
        // address.
        await UntilAsync(() => !Input(Email).IsEditable, "the proof");
    }

    [Fact]
    public async Task A_check_that_fails_says_so_and_leaves_the_form()
    {
        Web.Script.On("memberRegistrationChecker", Fault.Refusing);
        await FillAsync(Id, "newplayer");
        await ClickAsync(NickName);
        // The OK belongs to the notice about the failed check; closing it must leave the form and
        // its text in place.
        await ClickAsync("OK");
        Assert.Equal("newplayer", Input(Id).Text);
    }

    [Fact]
    public async Task Who_is_not_of_age_is_led_out()
    {
        // InitializeAsync has already answered "Yes", so the form is closed and opened again to
        // reach the question a second time.
        await ClickAsync("_frameClose");
        await ClickAsync("Sign up");
        await ClickAsync("No");
        await RunAsync(1);
        Assert.Null(Find(Id));
    }

    private TextInput Input(string field) => (TextInput)Find(field)!.Widget!;
}
