namespace Skivo.Platform;

/// <summary>
/// How large what comes from outside may be: answers, files and what stands in them. Each limit is many times what is needed,
/// and so low that nobody can fill the memory or the stack. Sizes are bytes after unpacking.
/// </summary>
public static class Limits
{
    /// <summary>An answer of a few values: a country, some addresses, a version.</summary>
    public const int ShortAnswer = 64 << 10;

    /// <summary>Any other answer in words, the string table too.</summary>
    public const int Answer = 4 << 20;

    /// <summary>The letters that a label lays out; the rest of its text is not shown.</summary>
    public const int ShownText = 8000;

    /// <summary>The pixels of all boxes that are kept as drawn, and so of the largest.</summary>
    public const int BoxPixels = 48 << 20;

    /// <summary>The letters of an address that is kept.</summary>
    public const int Address = 2048;

    /// <summary>The file of a picture from the web.</summary>
    public const int Picture = 8 << 20;

    /// <summary>Its pixels: a small file may claim to be a huge picture.</summary>
    public const int PicturePixels = 16 << 20;

    /// <summary>The file of a picture that the player picks, and its pixels.</summary>
    public const int Photo = 64 << 20;

    /// <summary>A bundle, as it is downloaded and with all its files unpacked.</summary>
    public const int Bundle = 16 << 20;

    /// <summary>How deep anything may stand in, or refer to, its like: elements, templates, styles, shapes.</summary>
    public const int Depth = 48;

    /// <summary>The elements and attributes of an XML file, and the elements of all templates together.</summary>
    public const int XmlNodes = 200_000;

    /// <summary>What a template, an effect, a picture or a piece of music comes to, with all that it uses and repeats.</summary>
    public const int Parts = 20_000;

    /// <summary>The messages of a server that wait to be shown: those of some fifty hands.</summary>
    public const int WaitingMessages = 4000;

    /// <summary>The boxes that tell something and lie on one another.</summary>
    public const int Notices = 10;

    /// <summary>A new version of the program. It goes straight to the disk.</summary>
    public const int Update = 512 << 20;

    /// <summary>Preferences, passwords or their key.</summary>
    public const int KeptValues = 8 << 20;

    /// <summary>The letters of one text among the preferences.</summary>
    public const int KeptText = 64 << 10;

    /// <summary>The log's file; the one before it is kept beside it.</summary>
    public const int LogFile = 8 << 20;

    /// <summary>The letters of a line of the log.</summary>
    public const int LogLine = 8000;
}
