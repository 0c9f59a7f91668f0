namespace Skivo.Client.Web.Xml;

/// <summary>The record with which a server reports an error.</summary>
public sealed class SvrError
{
    public string err_msg { get; set; } = "";
}
