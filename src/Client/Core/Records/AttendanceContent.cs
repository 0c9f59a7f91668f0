using Skivo.Platform.Services;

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
    public void init(Json day)
    {
        getDay = day["AttendanceDay"].Int;
        getStandardDate = day["StandardDate"].Text;
        getCheck = day["AttendanceCheck"].Int == 1;
        getGiftType = day["GiftType"].Int;
        getGiftCount = day["GiftCount"].Int;
        getGiftName = day["GiftName"].Int;
    }
}
