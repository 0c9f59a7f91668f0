using System.Runtime.InteropServices;

namespace Skivo.Platform.Desktop;

/// <summary>
/// The memory of drawn pictures. They come and go all the time and on several threads, for each of which the C library keeps
/// a heap of its own that hardly ever shrinks: after an hour at the tables that would be a third of the program.
/// </summary>
public static partial class NativeHeap
{
    // The names of malloc.h.
    private const int M_MMAP_THRESHOLD = -3, M_ARENA_MAX = -8;

    private const int Heaps = 2, GivenBackAtOnce = 64 << 10;

    /// <summary>Lets all threads share few heaps, and gives large pictures back to the system at once. To be called first of all.</summary>
    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            _ = SetOption(M_ARENA_MAX, Heaps);
            _ = SetOption(M_MMAP_THRESHOLD, GivenBackAtOnce);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with other heaps.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
