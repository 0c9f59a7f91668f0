/*
 * Asks the house for each address in one table and checks that the answer holds the paths listed
 * beside it. The test first prepares the player's data, then goes through the table in order,
 * fills in the friend and the memo, and looks up each path with Has. The requests share one player
 * and one house, so a row that removes or changes something can affect the rows after it. Failures
 * are gathered as text and reported together at the end.
 */
using System.Text.Json;
using Skivo.House.Accounts;

namespace Skivo.House.Tests.Web;

/// <summary>Every address that the client builds, with the values that its screens look for in the answer.</summary>
public sealed class AllAddressesTests : WebTest
{
    /// <summary>
    /// A tail for queries that already have a parameter, hence the leading ampersand. Behind
    /// "AvatarImage=" it also ends that parameter at once, leaving it without a value.
    /// </summary>
    private const string Shop = "&SiteKey=166&ClientVer=1001001&LangType=1&Platform=2";
    /// <summary>
    /// Ends in the middle of the method's name. A row adds the rest, so
    /// "BuddyUserDelAns&amp;buddyUsn={friend}" gives method=BUMsgSC_BuddyUserDelAns followed by
    /// that method's own parameters.
    /// </summary>
    private const string Buddy = "/api/buddyServer/buddyServerCall.asp?apiVersion=2.0&userUSN={me}&userLoginToken={token}&method=BUMsgSC_";

    /// <summary>"a/b" is b in the first element of the list a; "#3" is a value by its place.</summary>
    private static readonly (string Address, string Values)[] All =
    [
        ("/api/memo/getMemoListCall.asp?transType=R&curPage=1&pageSize=20&usn={me}&loginToken={token}", "MEMO_LIST/#1 MEMO_LIST/#2 MEMO_LIST/#3 MEMO_LIST/#7 MEMO_LIST/#9"),
        ("/api/memo/getMemoContentsCall.asp?transType=R&usn={me}&loginToken={token}&memoSeq={memo}", "MEMO_CONTENT/sender MEMO_CONTENT/senddate MEMO_CONTENT/memocontent"),
        ("/api/memo/setMemoPreventCall.asp?preventType=0&usn={me}&loginToken={token}", "proc_stat"),
        ("/api/memo/setMemoRemoveCall.asp?transType=R&usn={me}&loginToken={token}&memoSeq={memo}", "MEMO_REMOVE/proc_stat"),
        ("/api/memo/sendMemoCall.asp?senderUsn={me}&senderLoginToken={token}&receiverUsn={friend}&msg=hi", "proc_stat"),
        ("/api/mem/loginBuddyListGet.asp?userUSN={me}&userLoginToken={token}&strPageNo=1&strListSize=800",
            "proc_stat LOGIN_BUDDY/buddy_usn LOGIN_BUDDY/buddy_alias LOGIN_BUDDY/position LOGIN_BUDDY/buddy_level"),
        (Buddy + "BuddyUserListAns&pageNo=1&pageSize=20", "proc_stat BUDDY_RETURN/m_lusn"),
        (Buddy + "BuddyWaitListAns&pageNo=2&pageSize=20", "proc_stat BUDDY_RETURN/m_lusn"),
        (Buddy + "BuddyUserDelAns&buddyUsn={friend}", "proc_stat BUDDY_RETURN/m_lusn"),
        (Buddy + "BuddyUserAddAns&buddyUsn={friend}", "proc_stat BUDDY_RETURN/m_lusn"),
        (Buddy + "BuddySearchAns&buddyNick=a", "BUDDY_RETURN/m_lusn BUDDY_RETURN/m_szuseralias BUDDY_RETURN/m_szavatarurl BUDDY_RETURN/m_igamepos BUDDY_RETURN/m_ilvdetail"),
        (Buddy + "LobbySearchAns&buddyNick=a", "proc_stat BUDDY_RETURN/m_lusn"),
        ("/api/mem/buddyUserDelete.asp?userUSN={me}&userLoginToken={token}&buddyUsn={friend}", "proc_stat"),
        ("/api/mem/newBuddySet.asp?userUSN={me}&userLoginToken={token}&buddyUsn={friend}", "proc_stat"),
        ("/api/Mobile/BuddySearch/{me}/{token}/a", "List/m_lUsn"),
        ("/api/Mobile/LobbySearch/{me}/{token}/a", "List/m_lUsn"),
        ("/api/Mobile/Avatar/{me}", "AVATAR"),
        ("/api/QuarmelCasino/MemberAvatar/{me}", "AVATAR"),
        ("/api/Mobile/FacebookLogin", "userid pwd"),
        ("/api/mem/userLoginChecker.asp?checkerUSN={me}&checkerLoginToken={token}&userUSN={friend}", "login_check"),
        ("/api/notice/noticeListGet.asp?userUSN={me}&userLoginToken={token}", "proc_stat NOTICE_LIST/seq NOTICE_LIST/type NOTICE_LIST/subject NOTICE_LIST/banner_url NOTICE_LIST/reg_date"),
        ("/api/notice/noticeContentsInfoGet.asp?userUSN={me}&userLoginToken={token}&noticeSEQ=1",
            "proc_stat NOTICE_CONTENTS/subject NOTICE_CONTENTS/type NOTICE_CONTENTS/reg_date NOTICE_CONTENTS/content NOTICE_CONTENTS/img_url"),
        ("/api/chipTransfer/userChipTransferHistoryGet.asp?usn={me}&logintoken={token}",
            "CHIP_TRANSFER_LIST/transfer_seq CHIP_TRANSFER_LIST/sender_usn CHIP_TRANSFER_LIST/sender_screen_name CHIP_TRANSFER_LIST/receiver_usn "
            + "CHIP_TRANSFER_LIST/receiver_screen_name CHIP_TRANSFER_LIST/transfer_chip_cnt CHIP_TRANSFER_LIST/transfer_date CHIP_TRANSFER_LIST/transfer_dts"),
        ("/api/sportsEvent/sportsEventApplicantInfoGet.asp?usn={me}&loginToken={token}&stdDate=2026/11/26",
            "proc_stat APPLICANT_INFO/reg_date APPLICANT_INFO/home_team APPLICANT_INFO/away_team APPLICANT_INFO/bet_kind APPLICANT_INFO/dividend "
            + "APPLICANT_INFO/expection APPLICANT_INFO/match_result"),
        ("/api/practiceGame/practicegameRefillMoney.asp?usn={me}", "proc_stat"),
        ("/mobile/mall/api_GameChipShopList_get_V3.asp?SiteKey=166&MallType=6&ClientVer=1001001&LangType=1&Platform=2",
            "ReturnCode Cash/CashCode Cash/MallCode Cash/CashName Cash/PerBonus Cash/ChipBonus Cash/BuyMoney Cash/BuyCash Cash/TagType1"),
        ("/mobile/mall/api_GameChipShopBuy_set_V3.asp?USN={me}&SiteKey=166&OrderID=1&PackageName=p&ProductId=gbgembasic1&PurchaseTime=9999999&PurchaseState=00&PurchaseToken=2",
            "ReturnCode ReturnMsg ProductId ItemPrice ItemPriceType GameMoney"),
        ("/mobile/mall/api_GameChipShopBuy_IOS_set_v3.asp?USN={me}&OrderID=3&ProductId=gbgembasic1&PurchaseTime=00&PurchaseState=&PurchaseToken=2", "ReturnCode ProductId GameMoney"),
        ("/mobile/mall/api_AvatarShopList_get.asp?USN={me}" + Shop,
            "ReturnCode MyAvatar/AvatarSeq MyAvatar/AvatarType AvatarList/AvatarType AvatarList/AvatarSeq AvatarList/AvatarImage AvatarList/AmountType AvatarList/Amount"),
        ("/mobile/member/api_UserFacebookId_set.asp?USN={me}&FacebookID=1", "ReturnCode"),
        ("/mobile/member/api_UserFacebookAvatarImage_get.asp?USN={me}", "ReturnCode"),
        ("/mobile/member/api_UserFacebookIdDel_set.asp?USN={me}&FacebookID=1", "ReturnCode"),
        ("/mobile/mall/api_AvatarShopBuy_set.asp?USN={me}&Seq=5" + Shop, "ReturnCode Seq"),
        ("/mobile/mall/api_AvatarShopChange_set.asp?USN={me}&Seq=5&AvatarImage=" + Shop, "ReturnCode"),
        ("/mobile/mall/api_LimitedOfferShop.asp?USN={me}&SiteKey=166&Platform=2&LangType=1", "ResultCode OnOff PayCheck ImgUrl ProductId"),
        ("/api/mem/api_UserLoginClientInfo_set_V2.asp?USN={me}&SiteKey=166&ClientInfo=1.0.10", "ReturnCode"),
        ("/api/gcm/setUserPhoneInfo.asp?usn={me}&loginToken={token}&phoneType=ANDROID&registrationId=", "ReturnCode"),
        ("/api/notice/GameMarkUserList.asp", "ResultCode VL/TeamPro QMC/TeamPro"),
        ("/api/event/api_CommunicationControl_get.asp?Language=KR",
            "ReturnCode BasicItem/ActionType BasicItem/ContentsSeq BasicItem/Contents TableItem/Contents TourItem/Contents"),
        ("/mobile/lobby/api_EventPromotionBanner_get.asp?Position=1&Lang=EN", "Result TotalCount Banner/BannerSeq Banner/BannerImage Banner/BannerType Banner/BannerContent"),
        ("/mobile/lobby/api_MobilePromotionBanner_SkivoPoker_get.asp?Position=1&Lang=EN&SiteKey=166", "Result Banner/BannerSeq Banner/BannerImage"),
        ("/mobile/member/api_GiftBox_get.asp?USN={me}" + Shop, "ReturnCode GiftBox/GiftSeq GiftBox/GiftName GiftBox/ItemType GiftBox/ItemCount GiftBox/ItemEndDate"),
        ("/mobile/member/api_GiftBox_set.asp?Mode=2&USN={me}&ItemSeq=0" + Shop, "ReturnCode"),
        ("/api/mem/HoldemFriendSendSms_Ver3.asp?USN={me}&Phone=Ann%20Bee", "Result SendMsg LeftDate SendCount SendCompleteStep TodaySendCount PhoneNumber"),
        ("/api/event/api_Attendance_get.asp?USN={me}&CheckType=0",
            "ReturnCode AttendanceToday AttendanceNo AttendanceLeftTime AttendanceContent/AttendanceDay AttendanceContent/StandardDate AttendanceContent/AttendanceCheck "
            + "AttendanceContent/GiftType AttendanceContent/GiftCount AttendanceContent/GiftName"),
        ("/mobile/member/api_UserProfileSetting_set.asp?USN={me}&ProfileOpenYN=1" + Shop, "ReturnCode ProfileOpenYN"),
        ("/mobile/member/api_UserListInfo_get.asp?USN=%7C{friend}%7C" + Shop,
            "ReturnCode UserList/USN UserList/ScreenName UserList/AvatarUrl UserList/UserLevel UserList/ProfileOpenYN UserList/Position UserList/GameType"),
        ("/mobile/member/api_BestCard_set.asp?USN={me}&GameType=1&Bestcard=512%7C1%2C14%2C27%2C40%2C13", "ReturnCode 1 14 3 6 101"),
        ("/mobile/member/api_BestCard_get.asp?USN={me}", "ReturnCode 1 14 3 6 101"),
        ("/mobile/member/api_CertMailCodeSend_set.asp?USN={me}&Email=a%40b.cd" + Shop, "rtncode"),
        ("/mobile/login/api_WebUserIdCheck_get.asp?CertType=2&UserID=go%401&SiteKey=166", "ReturnCode MemberCheck AuthCheck UserId Token"),
        ("/mobile/member/web_UserCert_check.asp?UserID=player", "ReturnCode"),
        ("/mobile/member/api_CommunityBlock_Set.asp?USN={me}&BlockType=2&BlockUSN={friend}", "ReturnCode"),
        ("/mobile/member/api_CommunityBlock_Get.asp?USN={me}", "ReturnCode Emoticon Chat"),
        ("/mobile/member/api_screenName_set.asp?USN={me}&SiteKey=166&ScreenName=Renamed", "ReturnCode ReturnMsg"),
        ("/api/mem/api_PaymentProductScenarioInfo_get.asp?USN={me}",
            "ReturnCode StarterPack StarterPack_UserYN CheerUpOffer LevelUpOffer LevelUpOffer_LimitSecond TournamentOffer TournamentOffer_UserYN TournamentOffer_Second"),
        ("/api/mem/api_PaymentProductScenarioItem_get.asp?USN={me}&SiteKey=166&LangType=1&Platform=2&SalesType=2&GameType=0&UserValue=0&ClientVersion=1001001",
            "ReturnCode ImageUrl ProductId BasePrice Price BaseValue TotalValue BonusPercent TicketBuyInMoney OpenLeftTime ItemUserLevel"),
        ("/mobile/lobby/api_HourlyBonusItemInfo_Get.asp?", "ReturnCode PlayItemChipList/1 PlayItemChipList/6 PlayItemTicketList/6 PlayItemDiaList/6 UpgradeTicketList/14"),
        ("/mobile/lobby/api_HourlyBonusInfo_Get.asp?USN={me}", "ReturnCode UserGrade TodayFreeGetCount FreeTimeCount TodayDiaGetCount ItemCount NextDiaValue"),
        ("/mobile/lobby/api_HourlyBonusItem_Set.asp?USN={me}&PlayType=2", "ReturnCode ItemType ItemCount"),
    ];

    /// <summary>
    /// A new address needs a row in the table, with its paths separated by single spaces. Its
    /// position matters: the best card is set before it is read, and a memo is read before it is
    /// removed. A path that leads into a list also needs data to be there, because an empty list
    /// has no first element to look into.
    /// </summary>
    [Fact]
    public async Task Each_answers_with_the_values_that_screens_read()
    {
        // The friend is chosen once, before the loop. Some rows delete him from the player's
        // friends, and taking the first friend again for each row could then name somebody else.
        var friend = Accounts.Find(Player.Friends.First())!;
        // Gives the transfer history an entry to look into, as the paths of that address all start
        // at the first row of CHIP_TRANSFER_LIST.
        Accounts.Send(Player, friend, 1000);
        // The same for APPLICANT_INFO: with no bet its list could be empty, and the paths into it
        // would count as missing.
        Player.Bets.Add(new SportsBet(1, 1, Clock.Now, "Home", "Away", 1, 185, 1000));
        // All friends are put online before the first request, so an answer that depends on
        // presence finds them there, whichever friend it lists first.
        foreach (var number in Player.Friends)
        {
            Accounts.Find(number)!.IsOnline = true;
        }

        // Collected rather than asserted one by one, so a single run shows each wrong path and
        // status instead of stopping at the first.
        var missing = new List<string>();
        foreach (var (address, values) in All)
        {
            // The memo is looked up anew for each row, since a row before may have removed the
            // first message; with no message left the parameter is empty. {me} and {token} are
            // still in the text that goes to AskAsync.
            var answer = await AskAsync(address.Replace("{friend}", $"{friend.Number}").Replace("{memo}", $"{Player.Messages.FirstOrDefault()?.Number}"));
            missing.AddRange(values.Split(' ').Where(path => !Has(answer, path)).Select(path => $"{address}: {path}"));
            // Addresses name their status differently, and property names are compared with case,
            // so each spelling is tried. One that the answer lacks is passed over here; the line
            // above reports it if the row lists it.
            foreach (var status in new[] { "proc_stat", "ReturnCode", "Result", "ResultCode", "rtncode" })
            {
                // Zeros are trimmed from both ends and anything left is an error: 0 and 00 leave
                // nothing, while 10 leaves 1. ToString treats numbers and strings alike. The kind
                // is checked first because TryGetProperty throws on an answer that is not an
                // object, such as a list.
                if (answer.ValueKind == JsonValueKind.Object && answer.TryGetProperty(status, out var code) && code.ToString().Trim('0').Length > 0)
                {
                    missing.Add($"{address}: {status} {code}");
                }
            }
        }

        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    /// <summary>
    /// Walks down from the answer one part at a time, replacing element as it goes. For
    /// MEMO_CONTENT/sender it takes the property MEMO_CONTENT, steps into the first entry if that
    /// is a list, and looks for sender there. Only presence counts: a null or an empty list at the
    /// end of the path is still found.
    /// </summary>
    private static bool Has(JsonElement element, string path)
    {
        foreach (var part in path.Split('/'))
        {
            if (element.ValueKind == JsonValueKind.Array)
            {
                // An empty list gives a default element of kind Undefined. That fails the object
                // check below, so the path counts as missing and nothing is thrown.
                element = element.EnumerateArray().FirstOrDefault();
            }

            // Places count from zero, so #1 is the second value of a row that is itself a list;
            // the step above has already gone from the list of rows to its first row. A bare
            // number, such as the 6 in PlayItemChipList/6, is a property name.
            if (part[0] == '#' && element.ValueKind == JsonValueKind.Array)
            {
                element = element[int.Parse(part.AsSpan(1))];
            }
            else if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty(part, out element))
            {
                return false;
            }
        }

        return true;
    }
}
