Skivo.Benchmarks.CardsBenchmark.Run(Console.Out);
Skivo.Benchmarks.ProtocolBenchmark.Run(Console.Out);
Skivo.Benchmarks.TablesBenchmark.Run(Console.Out);
