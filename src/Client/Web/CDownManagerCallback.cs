using Skivo.Platform.Scene;

namespace Skivo.Client.Web;

/// <summary>One who is told when a web request has ended.</summary>
/// <param name="goTarget">An object, a component or a service.</param>
/// <param name="strFunction">The method that gets the item after a success.</param>
/// <param name="strFailFunction">The method that gets it after a failure; empty for who doesn't want to know.</param>
public sealed class CDownManagerCallback(object? goTarget, string? strFunction, string? strFailFunction = null)
{
    public object? goTarget { get; } = goTarget;

    public string strFunction { get; } = strFunction ?? "";

    public string strFailFunction { get; } = strFailFunction ?? "";

    /// <summary>Set just before a failure is told.</summary>
    public bool bFailed { get; set; }

    internal void Run(Stage stage, CDownManagerItem item)
    {
        var method = bFailed ? strFailFunction : strFunction;
        if (method.Length > 0)
        {
            stage.Send(goTarget, method, item);
        }
    }
}
