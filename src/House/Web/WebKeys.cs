using System.Text.Json;

namespace Skivo.House.Web;

/// <summary>Values that client and service share; they stand in the client's settings file.</summary>
/// <param name="ServiceKey">Signs requests. Without one every signed request is refused.</param>
/// <param name="CountryCheckValue">Opens the country check. Without one everybody may ask.</param>
public sealed record WebKeys(string ServiceKey = "", string CountryCheckValue = "", string ServiceId = "velorapoker")
{
    public static WebKeys Read(string settingsFile)
    {
        using var settings = JsonDocument.Parse(File.ReadAllBytes(settingsFile));
        return new WebKeys(Text("ServiceKey"), Text("CountryCheckValue"));

        string Text(string name) => settings.RootElement.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    }

    /// <summary>Says nothing, so that no log can show a key.</summary>
    public override string ToString() => nameof(WebKeys);
}
