using Mythloom;
using Mythloom.Engine;
using Mythloom.Screens;
using SkiaSharp;

var trial = Trial.Read(args);
if (trial.IsHeadless)
{
    using var game = new Headless();
    Start(game);
    game.RunUntil(() => game.IsOver, atMost: double.PositiveInfinity);
    return game.HadErrors ? 1 : 0;
}

using var window = new WindowHost("Mythloom", cloth: new SKColor(0x1E, 0x14, 0x30)) { IsUnattended = trial.IsAsked };
window.Run(() => Start(window));
return window.HadErrors ? 1 : 0;

void Start(Host host)
{
    Opening.Start();
    trial.Play(host);
}
