using Skivo.Platform.Widgets;

namespace Skivo.Client.Core.Records;

/// <summary>A picture to be loaded from the web, and the widget that will show it.</summary>
public sealed record TextureInfo(string _Url, TextureView _tex);
