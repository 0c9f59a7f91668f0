namespace Skivo.Client.Core.Records;

/// <summary>A friend from a social network who can be invited.</summary>
public sealed record InviteFriendInfo
{
    public string strName { get; init; } = "";

    public string strID { get; init; } = "";

    public string strFB_InviteToken { get; init; } = "";
}
