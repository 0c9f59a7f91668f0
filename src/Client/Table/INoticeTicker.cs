namespace Skivo.Client.Table;

/// <summary>The bar of a table on which the service's urgent notice runs.</summary>
public interface INoticeTicker
{
    /// <summary>Shows a notice in the place of the last one. What stands between two marks "&lt;cr&gt;" is stressed.</summary>
    void SetMsg(string text);
}
