using Skivo.Platform.Scene;

namespace Skivo.Client.Core.Records;

/// <summary>The sender or receiver of a message.</summary>
public sealed record stAPI_MESSAGE_USERINFO
{
    public int iUSN { get; set; }

    public string strNickName { get; set; } = "";

    public long memoSeq { get; set; }

    public int iLevel { get; set; }

    /// <summary>The row that shows it.</summary>
    public Component? pItem { get; set; }
}
