using System.Text.Json;

namespace Skivo.Client.Core.Records;

/// <summary>One day of the daily bonus.</summary>
public sealed class AttendanceContent
{
    public int getDay { get; private set; }

    public string getStandardDate { get; private set; } = "";

    /// <summary>The day's gift has been taken.</summary>
    public bool getCheck { get; private set; }

    public int getGiftType { get; private set; }

    public int getGiftCount { get; private set; }

    public int getGiftName { get; private set; }

    /// <summary>Reads a day from the web service's answer.</summary>
    public void init(JsonElement day)
    {
        getDay = day.Number("AttendanceDay");
        getStandardDate = day.Text("StandardDate");
        getCheck = day.Number("AttendanceCheck") == 1;
        getGiftType = day.Number("GiftType");
        getGiftCount = day.Number("GiftCount");
        getGiftName = day.Number("GiftName");
    }
}
