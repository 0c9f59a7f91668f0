/*
 * Reads a command per line and runs it as the matching step of a visitor. A step that fails prints
 * its message and the loop goes on; other exceptions end the visit. The end of the input ends it
 * normally.
 */
namespace Skivo.Visits;

/// <summary>Plays by commands from the console, to find out what things are called and how a visit could go.</summary>
internal static class TryOut
{
    public static async Task PlayAsync(Visitor me)
    {
        Console.WriteLine("The lobby is open.");
        while (Console.ReadLine() is { } line)
        {
            // "play _lblResult _btnStand" splits into the command and the rest, which is split
            // again into the end and its keys.
            var words = line.Split(' ', 2);
            var rest = words[^1];
            try
            {
                // For "look" nothing is ever found and the patience is zero, so the first look
                // fails and its message lists what is on the screen.
                await (words[0] switch
                {
                    "click" => me.ClickAsync(rest),
                    "play" => me.PlayAsync(rest.Split(' ')[0], rest.Split(' ')[1..]),
                    "press" => me.PressAsync(rest),
                    "stop" => me.StopAsync(rest),
                    "look" => me.UntilAsync<string>("anything else", _ => null, 0),
                    _ => throw new VisitException("click WHAT | play END KEY ... | press KEY | stop NAME | look"),
                });
                Console.WriteLine("done");
            }
            catch (VisitException problem)
            {
                Console.WriteLine(problem.Message);
            }
        }
    }
}
