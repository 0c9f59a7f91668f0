namespace Skivo.Client.Core.Records;

/// <summary>What the player signed in with, kept for signing in again.</summary>
public sealed class UserID(string id = "", string pw = "", long facebookNo = 0)
{
    public string id { get; } = id;

    public string pw { get; } = pw;

    public long facebookNo { get; } = facebookNo;
}
