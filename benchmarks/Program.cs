Skivo.Benchmarks.CardsBenchmark.Run(Console.Out);
