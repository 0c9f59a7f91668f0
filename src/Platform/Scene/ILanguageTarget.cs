namespace Skivo.Platform.Scene;

/// <summary>A component that shows texts by key and takes the new ones when the language changes.</summary>
internal interface ILanguageTarget
{
    /// <summary>Other texts were installed.</summary>
    void FollowLanguage();
}
