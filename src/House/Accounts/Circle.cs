namespace Skivo.House.Accounts;

/// <summary>A player's dealings with others, as the file of accounts keeps them; missing in the files of older houses.</summary>
internal sealed record Circle(int[] Friends, Transfer[] Transfers, int[] BlockedChat, int[] BlockedEmoticons, bool IsProfileOpen)
{
    public static Circle Of(Account account) =>
        new([.. account.Friends], [.. account.Transfers], [.. account.BlockedChat], [.. account.BlockedEmoticons], account.IsProfileOpen);

    public void GiveTo(Account account)
    {
        account.Friends.Replace(Friends);
        account.Transfers.Replace(Transfers);
        account.BlockedChat.Replace(BlockedChat);
        account.BlockedEmoticons.Replace(BlockedEmoticons);
        account.IsProfileOpen = IsProfileOpen;
    }
}
