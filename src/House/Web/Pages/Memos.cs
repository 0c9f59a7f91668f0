/*
 * Lists, opens, deletes and sends messages, and switches receiving them on or off. Reading and
 * deleting start from the member's own messages through Find, and sending goes through Deliver in
 * the account book. The list gives each message as a row of texts without its content, which takes
 * a second request by number.
 */
using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Messages between players.</summary>
internal static class Memos
{
    private const int LongestText = 500;

    public static void Map(Site site)
    {
        // Reversed before the page is cut, so page one holds the messages added last.
        site.OnMember("/api/memo/getMemoListCall.asp", (call, me) =>
            new { MEMO_LIST = call.Page(me.Messages.Reverse(), "curPage").Select(message => Row(call, message)) });
        // The text is stored with line breaks, and the client gets them as markup.
        site.OnMember("/api/memo/getMemoContentsCall.asp", (call, me) => Find(call, me) is not { } message ? new { proc_stat = 1 } : new
        {
            MEMO_CONTENT = new[]
            {
                new { sender = Sender(call, message), senddate = Date(message), memocontent = message.Text.Replace("\n", "<br>") },
            },
        });
        // A number that isn't found and a deletion that fails both give 1.
        site.OnMember("/api/memo/setMemoRemoveCall.asp", (call, me) =>
            new { MEMO_REMOVE = new[] { new { proc_stat = Find(call, me) is { } message && call.Accounts.Delete(me, message) ? 0 : 1 } } });
        site.OnMember("/api/memo/setMemoPreventCall.asp", (call, me) =>
        {
            // Despite the name of the parameter, "0" is the value that stops messages; any other
            // lets them in. Send checks this flag on the receiver.
            me.TakesMessages = call["preventType"] != "0";
            return new { proc_stat = 0 };
        });
        site.OnMember("/api/memo/sendMemoCall.asp", Send, "senderUsn", "senderLoginToken");
    }

    /// <summary>
    /// Searches the member's own messages alone, so the number of a message in another player's box
    /// gives null.
    /// </summary>
    private static Message? Find(Call call, Account me) => me.Messages.FirstOrDefault(message => message.Number == call.Number("memoSeq"));

    /// <summary>
    /// When the sender's account can't be found, the client gets the word "null" as a text, and the
    /// row keeps its length.
    /// </summary>
    private static string Sender(Call call, Message message) => call.Accounts.Find(message.From)?.Nickname ?? "null";

    private static string Date(Message message) => message.Sent.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Clients read these values by their place.</summary>
    private static string[] Row(Call call, Message message) =>
        ["R", $"{message.Number}", Sender(call, message), $"{message.From}", "", "", "", Date(message), "", "Y"];

    private static object Send(Call call, Account me)
    {
        var text = call["msg"];
        // A text of 500 characters passes and one of 501 does not. An unknown receiver and one who
        // takes no messages get the same status 1, so the sender can't tell which it was.
        if (text.Length > LongestText || call.Accounts.Find(call.Number("receiverUsn")) is not { TakesMessages: true } receiver)
        {
            return new { proc_stat = 1 };
        }

        call.Accounts.Deliver(me, receiver, text);
        return new { proc_stat = 0 };
    }
}
