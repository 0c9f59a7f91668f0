namespace Skivo.House.Web.Posters;

/// <summary>What a banner says and shows, and where it leads.</summary>
/// <param name="Content">An address or a tournament's number, for the banners that need one.</param>
/// <param name="Pictures">One picture, or three faces.</param>
internal sealed record Banner(Hue Hue, string Title, string Line, string Content, params string[] Pictures);
