using System.Globalization;
using Skivo.Platform.Services;

namespace Skivo.Client.Web;

/// <summary>Why a question to the web service has no good answer: none has come, it can't be read, or the service has refused.</summary>
public sealed class WebFailure
{
    // Each generation of the service has its own word for the status, of which 0 is good.
    private static readonly string[] StatusKeys = ["proc_stat", "ReturnCode", "rtncode", "ResultCode", "Result"];

    private WebFailure(int code, Json? answer, string error = "") => (Code, Answer, Error) = (code, answer, error);

    /// <summary>The service's code for its refusal; 0 when the answer is missing or unreadable.</summary>
    public int Code { get; }

    public bool IsRefusal => Code != 0;

    /// <summary>What has come, if it is JSON.</summary>
    public Json? Answer { get; }

    /// <summary>The service's own words for its refusal; empty when it has none.</summary>
    public string Message => IsRefusal ? Answer![Answer.Has("proc_msg") ? "proc_msg" : "ReturnMsg"].Text.Trim() : "";

    /// <summary>Why no answer has come, in words for developers; empty when one has.</summary>
    public string Error { get; }

    public override string ToString() => IsRefusal ? $"refused with {Code}" : Error.Length > 0 ? "no answer" : "unreadable";

    /// <summary>For an answer in which a screen has found something that it can't read.</summary>
    internal static WebFailure Unreadable { get; } = new(0, null);

    internal static WebFailure Missing(string error) => new(0, null, error);

    /// <summary>What is wrong with an answer that should have that member: a status, or what was asked for. Null when it is good.</summary>
    internal static WebFailure? Of(Json? answer, string? key)
    {
        if (answer == null)
        {
            return Unreadable;
        }

        if (key == null)
        {
            return null;
        }

        // A refusal counts in any generation's word, and beside a list too.
        var isStatus = StatusKeys.Contains(key);
        var status = answer[isStatus && answer.Has(key) ? key : StatusKeys.FirstOrDefault(answer.Has) ?? StatusKeys[0]];
        var code = double.TryParse(status.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out _) ? status.Int : (int?)null;
        return answer.Has(key) && (code == 0 || (code == null && !isStatus)) ? null : new WebFailure(code ?? 0, answer);
    }
}
