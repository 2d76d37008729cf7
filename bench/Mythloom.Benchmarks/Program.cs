using Mythloom.Benchmarks;

switch (args)
{
    case [WindowFigures.BareWindow]:
        WindowFigures.OpenBareWindow();
        return 0;
    case [WindowFigures.Game]:
        WindowFigures.OpenGame();
        return 0;
    case ["battle"]:
        return BattleFigures.Run() ? 0 : 1;
    case ["balance", .. var choice]:
        return BalanceFigures.Run(choice) ? 0 : 1;
    case ["seen-battle"]:
        return SeenBattleFigures.Run() ? 0 : 1;
}

ConfigFigures.Run((what, figure) => Console.WriteLine($"{what}: {figure}"));
bool isOnTarget = EngineFigures.Run() & ShellFigures.Run() & WindowFigures.Run() & BattleFigures.Run();
SaveFigures.Run((what, value, unit) => Console.WriteLine($"{what}: {value:0.##} {unit}"));
return isOnTarget ? 0 : 1;
