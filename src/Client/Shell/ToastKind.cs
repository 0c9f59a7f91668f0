namespace Skivo.Client.Shell;

/// <summary>What a toast tells, seen at its icon.</summary>
public enum ToastKind
{
    Info,
    Done,
    Wrong,
}
