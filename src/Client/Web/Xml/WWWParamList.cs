namespace Skivo.Client.Web.Xml;

/// <summary>The parameters of an address, in the order added.</summary>
public sealed class WWWParamList
{
    private readonly List<(string Name, string Value)> _param_list = [];

    public void AddParam(string name, string value) => _param_list.Add((name, value));

    /// <summary>The parameters as they stand in the address. Names go as they are, values are escaped.</summary>
    public string GetParams() => string.Join('&', _param_list.Select(param => $"{param.Name}={Uri.EscapeDataString(param.Value)}"));
}
