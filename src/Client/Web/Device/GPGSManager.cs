using Skivo.Platform.Drawing;

namespace Skivo.Client.Web.Device;

/// <summary>The sign-in of the phone's games service. There is none on a desktop: nobody is ever signed in, and no answer comes.</summary>
public sealed class GPGSManager(App app) : AppService(app)
{
    public string strId { get; } = "";

    public bool bLogin { get; }

    /// <summary>What the service calls the player.</summary>
    public string? DisplayName { get; set; }

    public void InitializeGPGS()
    {
    }

    public void LoginGPGS(Action<bool> answer)
    {
    }

    public void LogoutGPGS()
    {
    }

    public Texture? GetImageGPGS() => null;

    public string? GetNameGPGS() => DisplayName;

    public string? GetIdGPGS() => null;
}
