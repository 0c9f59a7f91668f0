using Skivo.Client.Seats;
using Skivo.Client.Shell.Login;
using Skivo.Client.Table;
using Skivo.Gallery;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Evenings;

/// <summary>A player without a plan. All that he does goes through the pointer, and is noted.</summary>
internal sealed class RandomGuest(TestPlayer player, Random random)
{
    private const int MostSteps = 100;

    private readonly List<string> _deeds = [];

    /// <summary>What he did, and when.</summary>
    public IEnumerable<string> Deeds => _deeds;

    private Stage Stage => player.App.Stage;

    private GameSceneManager? Tables => player.App.SceneManager.goOpenScene?.Get<GameSceneManager>();

    public void Note(string deed) => _deeds.Add($"{Stage.Now:F1} {deed}");

    /// <summary>Takes seats, and mostly answers what he is asked.</summary>
    /// <param name="seconds">For how long.</param>
    /// <param name="wanders">Whether he also presses other keys now and then, which may lead him away.</param>
    public async Task PlayAsync(double seconds, bool wanders = true)
    {
        for (var end = Stage.Now + seconds; Stage.Now < end; await player.RunAsync(0.5))
        {
            if (Tables?.ShownTable is not { } table || random.Next(40) == 0)
            {
                await WanderAsync(wanders ? 1 : 0);
            }
            else if (HastyPlayer.KeyAt(table) is { } key && Stage.Input.CanClick(key))
            {
                Control[] others = [.. key.Object.Parent!.AllBelow<Control>().Where(Stage.Input.CanClick)];
                await PressAsync(random.Next(3) == 0 ? others[random.Next(others.Length)] : key);
            }
            else if (!table.IsSeated && table.Object.AllBelow<SitButton>().FirstOrDefault(seat => seat.IsFree)?.Object.AllBelow<Control>().FirstOrDefault(Stage.Input.CanClick) is { } seat)
            {
                await PressAsync(seat);
            }
        }
    }

    /// <summary>Presses keys that he can reach, whatever they do.</summary>
    public async Task WanderAsync(int keys)
    {
        while (keys-- > 0)
        {
            if (Stage.Root.GetBelow<LoginScene>() != null)
            {
                await ComeBackAsync();
            }
            else if (AnyKey() is { } key)
            {
                await PressAsync(key);
            }

            await player.RunAsync(random.Next(4) == 0 ? 3 * random.NextDouble() : 0.4);
        }
    }

    /// <summary>Goes from all tables to the lobby, by the back key.</summary>
    public async Task LeaveAsync()
    {
        Note("leaves all tables");
        for (var steps = 0; Tables is { listEnterRoom.Count: > 0 }; steps++)
        {
            Assert.True(steps < MostSteps, "There is no way from his tables.");
            await player.PressAsync(Key.Escape);
            await player.RunAsync(1);
            await TryAsync("OK");
        }
    }

    /// <summary>Presses at once what has that text or name, if he can reach it: it may be gone in a moment.</summary>
    public async Task TryAsync(string textOrName)
    {
        if (player.Find(textOrName, mustBeReachable: true) is { Widget: { } key })
        {
            await PressAsync(key);
        }
    }

    /// <summary>Whose login has ended comes back.</summary>
    public async Task ComeBackAsync()
    {
        Note("logs in again");
        if (player.Find("OK", mustBeReachable: true) != null)
        {
            await player.ClickAsync("OK");
        }

        await player.LogInAsync(player.Account.Id);
        await player.ReachLobbyAsync();
    }

    private async Task PressAsync(Widget key)
    {
        Note($"{key.Object.Name} \"{SeenWidget.TextOf(key)}\"");
        player.Screen.Point(key.Object);
        Stage.Input.PressPointer();
        await player.RunAsync(1.0 / 30);
        Stage.Input.ReleasePointer();
        if (key is TextInput)
        {
            Stage.Input.TypeText(random.Next(3) == 0 ? "Night" : $"{random.Next(1, 20_000)}");
        }
    }

    // A list has many rows, and a page few keys: each name counts once.
    private Widget? AnyKey()
    {
        var keys = Stage.Root.AllBelow<Widget>().Where(CanUse).ToLookup(key => key.Object.Name).ToArray();
        if (keys.Length == 0)
        {
            return null;
        }

        Widget[] alike = [.. keys[random.Next(keys.Length)]];
        return alike[random.Next(alike.Length)];
    }

    private bool CanUse(Widget widget) => widget switch
    {
        Control key => Stage.Input.CanClick(key),
        TextInput field => field.IsOn && Stage.Input.IsReachable(field.Object),
        _ => false,
    };
}
