/*
 * Runs the benchmarks in turn and prints to the console; the start of the client is measured only
 * if its path is the first argument.
 */
using Skivo.Benchmarks;

if (args.Length > 0)
{
    await StartBenchmark.RunAsync(args[0], Console.Out);
}

WidgetsBenchmark.Run(Console.Out);
LobbyBenchmark.Run(Console.Out);
PopupBenchmark.Run(Console.Out);
WheelBenchmark.Run(Console.Out);
await TablesBenchmark.RunAsync(Console.Out);
await BusyLobbyBenchmark.RunAsync(Console.Out);
ProtocolBenchmark.Run(Console.Out);
CardsBenchmark.Run(Console.Out);
