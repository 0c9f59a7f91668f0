namespace Skivo.Client.Core;

/// <summary>The version of this build.</summary>
public static class CurrentBundleVersion
{
    public const string Version = "1.0.10";
    public const int BundleVersionCode = 1001001;
}
