namespace Skivo.Client.Web;

/// <summary>What a web request fetches.</summary>
public enum EDownManagerType
{
    NONE = 0,

    /// <summary>Packed content; kept on disk.</summary>
    ASSETBUNDLE = 1,

    /// <summary>A picture; kept on disk.</summary>
    TEXTURE2D = 2,

    /// <summary>A picture that is always downloaded.</summary>
    TEXTURE2D_FORCEDOWN = 3,

    /// <summary>A text file; kept on disk.</summary>
    STRING = 4,

    /// <summary>A call of a web service: its reply is a text and is never kept or shared.</summary>
    API = 5,
}
