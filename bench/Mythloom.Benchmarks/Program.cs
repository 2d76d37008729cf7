using Mythloom.Benchmarks;

(string Name, Action Run)[] benchmarks = [("drawing", DrawingBenchmark.Run)];

foreach (var (name, run) in benchmarks)
    if (args.Length == 0 || args.Contains(name))
        run();
