using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Skivo.Platform.Diagnostics;
using SkiaSharp;

namespace Skivo.Visits;

/// <summary>The published client in its real window: it is seen through its own eyes and moved by pointer and keys alone.</summary>
internal sealed partial class ClientWindow : IAsyncDisposable
{
    private const string Program = "out/play/Client/Skivo.Client";

    // A program that does not answer for so long hangs, however crowded the machine is.
    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(30);

    private static readonly Sight Nothing = new([], 0, false, false);

    private readonly Process _client;
    private readonly Desktop _desktop;
    private readonly List<string> _faults = [];
    private string _window = "";
    private SKRectI _area;

    private ClientWindow(Desktop desktop, Process client) => (_desktop, _client) = (desktop, client);

    /// <summary>What the client has logged as a fault.</summary>
    public IReadOnlyList<string> Faults
    {
        get
        {
            lock (_faults)
            {
                return [.. _faults];
            }
        }
    }

    /// <summary>Whether the program has ended.</summary>
    public bool HasEnded => _client.HasExited;

    /// <summary>The memory that the program holds now, in MB.</summary>
    public long Memory
    {
        get
        {
            _client.Refresh();
            return _client.WorkingSet64 >> 20;
        }
    }

    /// <summary>The processor time that the program has used so far.</summary>
    public TimeSpan Work
    {
        get
        {
            _client.Refresh();
            return _client.TotalProcessorTime;
        }
    }

    /// <summary>Starts the client, which keeps its settings and its log in that folder.</summary>
    public static async Task<ClientWindow> OpenAsync(Desktop desktop, string settings, string data)
    {
        var start = new ProcessStartInfo(Program, ["--settings", settings, "--data", data, "--tell-sight"])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            Environment =
            {
                ["DISPLAY"] = desktop.Name, ["SDL_VIDEO_DRIVER"] = "x11", ["SDL_AUDIO_DRIVER"] = "dummy",

                // With the newer events a slow window manager has a click come twice.
                ["SDL_VIDEO_X11_XINPUT2"] = "0",
            },
        };
        var window = new ClientWindow(desktop, Process.Start(start)!);
        window._client.ErrorDataReceived += (_, line) => window.Hear(line.Data ?? "");
        window._client.BeginErrorReadLine();
        window._window = (await desktop.DoAsync("search", "--sync", "--onlyvisible", "--name", "^Skivo$")).Split('\n')[0];

        // Only the pointer tells where the window stands within its frame.
        var corner = Numbers().Matches(await desktop.DoAsync("mousemove", "--window", window._window, "0", "0", "getmouselocation"));
        window._area = SKRectI.Create(int.Parse(corner[0].Value), int.Parse(corner[1].Value), 1280, 720);
        return window;
    }

    /// <summary>What can be seen now; nothing once the program has ended.</summary>
    public async Task<Sight> LookAsync()
    {
        try
        {
            await _client.StandardInput.WriteLineAsync();
            await _client.StandardInput.FlushAsync();
            var answer = await _client.StandardOutput.ReadLineAsync().WaitAsync(LongestFrame);
            return answer == null ? Nothing : JsonSerializer.Deserialize<Sight>(answer)!;
        }
        catch (IOException)
        {
            return Nothing;
        }
        catch (TimeoutException)
        {
            throw new VisitException($"the client has shown no new frame for {LongestFrame.TotalSeconds} s");
        }
    }

    /// <summary>Clicks a point of the window, as fast as a hand does.</summary>
    public Task ClickAsync(int x, int y) =>
        _desktop.DoAsync("mousemove", "--window", _window, $"{x}", $"{y}", "sleep", "0.05", "mousedown", "1", "sleep", "0.05", "mouseup", "1");

    public Task TypeAsync(string text) => _desktop.DoAsync("type", "--delay", "30", text);

    /// <summary>Presses keys, by their names in the X window system, such as "Escape" or "ctrl+a".</summary>
    public Task PressAsync(params string[] keys) => _desktop.DoAsync(["key", "--delay", "50", .. keys]);

    public void Save(string file) => _desktop.Save(_area, file);

    /// <summary>Closes the window by the key that desktops have for it, and tells the program's exit code.</summary>
    public async Task<int> CloseAsync()
    {
        await PressAsync("alt+F4");
        await _client.WaitForExitAsync().WaitAsync(LongestFrame);
        return _client.ExitCode;
    }

    public async ValueTask DisposeAsync()
    {
        if (!_client.HasExited)
        {
            _client.Kill();
            await _client.WaitForExitAsync();
        }

        _client.Dispose();
    }

    private void Hear(string line)
    {
        if (Fault().IsMatch(line))
        {
            lock (_faults)
            {
                _faults.Add(line);
            }
        }
    }

    // Drivers speak up here too.
    [GeneratedRegex(@"^ *[\d.]+ (Error|Exception|Assertion) |^Unhandled exception")]
    private static partial Regex Fault();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
}
