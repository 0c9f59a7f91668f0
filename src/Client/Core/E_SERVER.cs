namespace Skivo.Client.Core;

/// <summary>The sets of servers that the client can talk to.</summary>
public enum E_SERVER
{
    NONE = 0,
    DEVELOPER = 1,
    QA = 2,
    REAL = 3,
    PUKAR_DEV = 6,
    OLMO_DEV = 7,
}
