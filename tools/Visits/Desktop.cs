using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Skivo.Visits;

/// <summary>A screen in memory with a pointer and a keyboard of its own, so that visits don't get into each other's way.</summary>
internal sealed class Desktop : IDisposable
{
    // The screen ends with its input, so also when this program is killed.
    private const string Open = """
        . tools/packages.sh
        . tools/virtual-screen.sh
        children=()
        virtual_screen -fbdir "$0" && echo "$DISPLAY" && read -r
        kill "${children[@]}" 2>/dev/null
        """;

    private readonly DirectoryInfo _memory = Directory.CreateTempSubdirectory("skivo-screen-");
    private readonly Process _screen;

    public Desktop()
    {
        _screen = Process.Start(new ProcessStartInfo("bash", ["-c", Open, _memory.FullName]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        Name = _screen.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the virtual screen did not open");
    }

    /// <summary>What DISPLAY has to say for a program to appear here.</summary>
    public string Name { get; }

    /// <summary>Moves the pointer or presses keys, by the commands of xdotool; the answer is what that prints.</summary>
    public async Task<string> DoAsync(params string[] commands)
    {
        var start = new ProcessStartInfo("xdotool", commands) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = Name } };
        using var hand = Process.Start(start)!;
        var answer = await hand.StandardOutput.ReadToEndAsync();
        await hand.WaitForExitAsync();
        return answer.Trim();
    }

    /// <summary>Saves what a part of the screen shows.</summary>
    public void Save(SKRectI part, string file)
    {
        // A dump of the X window system: a header of big-endian numbers, a table of colours, and the rows of the screen.
        var dump = File.ReadAllBytes(Path.Combine(_memory.FullName, "Xvfb_screen0"));
        int Number(int place) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(4 * place));
        var (headerSize, width, height, rowSize, colors) = (Number(0), Number(4), Number(5), Number(12), Number(19));
        const int colorSize = 12;

        var format = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var screen = SKImage.FromPixelCopy(format, dump.AsSpan(headerSize + (colors * colorSize)), rowSize);
        using var picture = screen.Subset(part).Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        picture.SaveTo(stream);
    }

    public void Dispose()
    {
        _screen.StandardInput.Close();
        _screen.WaitForExit();
        _screen.Dispose();
        _memory.Delete(recursive: true);
    }
}
