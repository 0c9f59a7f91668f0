using Skivo.Platform.Drawing;

namespace Skivo.Client.Web.Device;

/// <summary>The sign-in of the phone's games service. There is none on a desktop: nobody is ever signed in, and no answer comes.</summary>
public sealed class GPGSManager(App app) : AppService(app)
{
    public string strId { get; } = "";

    public bool bLogin { get; }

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

    public string? GetNameGPGS() => null;

    public string? GetIdGPGS() => null;
}
