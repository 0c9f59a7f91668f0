using System.Text.Json.Serialization;

namespace Skivo.Client;

/// <summary>Whether the game may use the microphone and the player's pictures.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<PermissionSetting>))]
public enum PermissionSetting
{
    Granted,
    Refused,

    /// <summary>The player is asked, once in each run.</summary>
    Ask,
}
