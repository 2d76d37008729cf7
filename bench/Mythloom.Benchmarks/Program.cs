using Mythloom.Benchmarks;

ConfigFigures.Run((what, figure) => Console.WriteLine($"{what}: {figure}"));
bool isOnTarget = EngineFigures.Run();
SaveFigures.Run((what, value, unit) => Console.WriteLine($"{what}: {value:0.##} {unit}"));
return isOnTarget ? 0 : 1;
