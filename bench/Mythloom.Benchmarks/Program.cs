using Mythloom.Benchmarks;

return EngineFigures.Run() ? 0 : 1;
