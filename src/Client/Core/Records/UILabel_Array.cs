using Skivo.Platform.Widgets;

namespace Skivo.Client.Core.Records;

/// <summary>The cells of one row in the table of hourly rewards.</summary>
public sealed class UILabel_Array
{
    public Label[] lbl_ChipData { get; set; } = [];

    public Label[] lbl_TicketData { get; set; } = [];

    public Label[] lbl_GemData { get; set; } = [];
}
