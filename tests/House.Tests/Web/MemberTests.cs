/*
 * Follows a member's account through the web addresses: signing up, messages, purchases, gifts,
 * invitations and daily rewards. The tests send requests with AskAsync and compare the answers,
 * the account or both, since a repeated request may report success and still must credit nothing.
 * Time moves only when a test sets the clock, which decides when a day or a month begins anew.
 */
using System.Text.Json;
using Skivo.House.Accounts;

namespace Skivo.House.Tests.Web;

public sealed class MemberTests : WebTest
{
    [Fact]
    public async Task Who_signs_up_with_the_code_from_the_mail_can_log_in()
    {
        Mail mail = null!;
        Accounts.MailSent += sent => mail = sent;
        Assert.Equal(1, (await AskAsync("/api/mem/memberRegistrationChecker.asp?checkType=1&checkVal=newcomer")).GetProperty("return_value").GetInt32());
        Assert.Equal(0, (await AskAsync("/api/mem/memberRegistrationChecker.asp?checkType=3&checkVal=player1")).GetProperty("return_value").GetInt32());
        await AskAsync("/api/mem/registrationAuthMailSend.asp?email=me%2Btest%40mail.example");
        Assert.Equal("me+test@mail.example", mail.To);
        Assert.NotEqual(0, (await AskAsync("/api/mem/registrationCertInfoCheck.asp?email=me%2Btest%40mail.example&authKey=1")).GetProperty("proc_stat").GetInt32());
        Assert.Equal(0, (await AskAsync($"/api/mem/registrationCertInfoCheck.asp?email=me%2Btest%40mail.example&authKey={mail.Code}")).GetProperty("proc_stat").GetInt32());

        // In the password %26, %3D, %25 and %2B stand for &, =, % and +, while a bare + is a
        // space. It must arrive as "a&b=% +", the text given to LogIn below.
        string Create(string code) => "/mobile/member/api_Member_set_V2.asp?UserId=newcomer&Password=a%26b%3D%25+%2B&UserName=&ScreenName=Newcomer"
            + $"&Email=me%2Btest%40mail.example&IdentifyEmailCode={code}&Mobile=&AgreeMobileSend=&JoinIP=&SiteKey=166&AgentCode=";
        // A wrong code must leave the name free, or the next request would fail. Once the account
        // exists, the same sign-up gets 22, although its code is missing too.
        Assert.Equal(29, (await AskAsync(Create("000000"))).GetProperty("ReturnCode").GetInt32());
        Assert.Equal(0, (await AskAsync(Create(mail.Code))).GetProperty("ReturnCode").GetInt32());
        Assert.Equal(22, (await AskAsync(Create(""))).GetProperty("ReturnCode").GetInt32());

        Assert.Equal(LoginResult.Ok, Accounts.LogIn("newcomer", "a&b=% +", out var account, out _));
        Assert.True(account!.IsEmailConfirmed);
        // Password and code both travelled in addresses, and neither may show in the log.
        Assert.DoesNotContain(House.Log.Requests, request => request.ToString().Contains("a%26b") || request.ToString().Contains(mail.Code));
    }

    [Fact]
    public async Task Texts_survive_their_way_through_an_address()
    {
        const string Text = "50% & more = ü ♥ #1\nsee you+";
        var friend = Accounts.Invented.First();
        await AskAsync($"/api/memo/sendMemoCall.asp?senderUsn={{me}}&senderLoginToken={{token}}&receiverUsn={friend.Number}&msg={Uri.EscapeDataString(Text)}");
        Assert.Equal(Text, friend.Messages.Single().Text);
        Assert.Equal(Player.Number, friend.Messages.Single().From);

        await AskAsync($"/api/memo/sendMemoCall.asp?senderUsn={{me}}&senderLoginToken={new string('0', 32)}&receiverUsn={friend.Number}&msg=forged");
        Assert.Single(friend.Messages);
    }

    [Fact]
    public async Task Money_is_credited_once_however_often_it_is_asked_for()
    {
        var start = Player.Balance;
        // One order number serves all these purchases. A state of 1 gives 9 and an unknown product
        // 7, and neither uses up the order. The first good purchase credits 24,200,000 chips; its
        // repeat also answers 0 but credits nothing, and another product on the same order gives
        // 8.
        const string Purchase = "/mobile/mall/api_GameChipShopBuy_set_V3.asp?USN={me}&SiteKey=166&OrderID=77&PackageName=x&PurchaseTime=9999999&PurchaseToken=5";
        foreach (var (rest, code) in new[]
        {
            ("&ProductId=gbchipbasic2&PurchaseState=1", 9), ("&ProductId=nothing&PurchaseState=0", 7),
            ("&ProductId=gbchipbasic2&PurchaseState=00", 0), ("&ProductId=gbchipbasic2&PurchaseState=00", 0), ("&ProductId=gbchipbasic6&PurchaseState=0", 8),
        })
        {
            Assert.Equal(code, (await AskAsync(Purchase + rest)).GetProperty("ReturnCode").GetInt32());
        }

        Assert.Equal(start.Chips + 24_200_000, Player.Balance.Chips);

        // Eight requests at once compete for the same gifts, which may be credited only once:
        // 500,000 chips and 20 diamonds.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => AskAsync("/mobile/member/api_GiftBox_set.asp?Mode=2&USN={me}&ItemSeq=0")));
        Assert.Equal(start.Chips + 24_700_000, Player.Balance.Chips);
        Assert.Equal(start.Diamonds + 20, Player.Balance.Diamonds);
    }

    [Fact]
    public async Task Twenty_invitations_count_a_day_and_each_step_pays_once_a_month()
    {
        var chips = Player.Balance.Chips;
        var start = Clock.Now;
        JsonElement state = default;
        // Counts add up over the days: 20 on day 0, 40 on day 1. The last value is the running
        // total paid, in thousands, so day 1 brings another 120,000,000 chips. On day 30 count and
        // step start over at 20 and 1, and the first step pays again.
        foreach (var (day, count, today, steps, left, paid) in new[]
        {
            (0, 20, 20, 1, 30, 120_000), (1, 40, 20, 2, 29, 240_000), (2, 60, 20, 3, 28, 460_000), (3, 80, 20, 4, 27, 580_000), (30, 20, 20, 1, 30, 700_000),
        })
        {
            Clock.Now = start.AddDays(day);
            // Makes 22 requests for 21 names, the first one asked twice, so more come in than the
            // 20 that count in a day. Names do not recur on other days: day 1 uses 21 to 41.
            foreach (var number in Enumerable.Range(day * 21, 21).Prepend(day * 21))
            {
                state = await AskAsync($"/api/mem/HoldemFriendSendSms_Ver3.asp?USN={{me}}&Phone=Friend%20{number}");
            }

            Assert.Equal((count, today, steps, left), (Number("SendCount"), Number("TodaySendCount"), Number("SendCompleteStep"), Number("LeftDate")));
            Assert.Equal(chips + (paid * 1000), Player.Balance.Chips);
        }

        Assert.Equal("Friend 630", state.GetProperty("PhoneNumber")[0].GetString());

        int Number(string name) => state.GetProperty(name).GetInt32();
    }

    [Fact]
    public async Task The_daily_reward_and_the_free_turn_come_back_with_time()
    {
        const string Collect = "/api/event/api_Attendance_get.asp?USN={me}&CheckType=1";
        const string Turn = "/mobile/lobby/api_HourlyBonusItem_Set.asp?USN={me}&PlayType=1";
        var chips = Player.Balance.Chips;
        await AskAsync(Collect);
        var again = await AskAsync(Collect);
        Assert.Equal(1, again.GetProperty("AttendanceToday").GetInt32());
        // From 08:00, where the clock starts, to midnight is 16 hours, given here in minutes.
        // Moving the clock by as much below lands exactly on the next day.
        Assert.Equal(16 * 60, again.GetProperty("AttendanceLeftTime").GetInt32());
        Assert.Equal(chips + 5_000_000, Player.Balance.Chips);
        Assert.Equal(0, (await AskAsync(Turn)).GetProperty("ReturnCode").GetInt32());
        Assert.NotEqual(0, (await AskAsync(Turn)).GetProperty("ReturnCode").GetInt32());
        Assert.Equal(60, (await AskAsync("/mobile/lobby/api_HourlyBonusInfo_Get.asp?USN={me}")).GetProperty("FreeTimeCount").GetInt32());

        Clock.Now += TimeSpan.FromHours(16);
        var diamonds = Player.Balance.Diamonds;
        var tomorrow = await AskAsync(Collect);
        Assert.Equal([1, 1, 0, 0, 0], tomorrow.GetProperty("AttendanceContent").EnumerateArray().Select(day => day.GetProperty("AttendanceCheck").GetInt32()));
        Assert.Equal(diamonds + 10, Player.Balance.Diamonds);
        Assert.Equal(0, (await AskAsync(Turn)).GetProperty("ReturnCode").GetInt32());
    }
}
