using System.Runtime.CompilerServices;
using Mythloom;
using Mythloom.Engine;
using Mythloom.Screens;
using SkiaSharp;

const string Title = "Mythloom";

// Many desktops collect the errors of all programs in one file, which can grow until the disk is full.
Console.SetError(new LossyWriter(Console.Error));
// After an exception on another thread, the process ends.
AppDomain.CurrentDomain.UnhandledException += (_, unhandled) => Report((Exception)unhandled.ExceptionObject);
try
{
    return Play(args);
}
catch (Exception error)
{
    Report(error);
    return 2;
}
finally
{
    Device.PrepareToEnd();
}

void Report(Exception error) => FatalError.Report(Title, error, isUnattended: args.Length > 0);

// A method of its own, so that a missing library is only noticed once its exception is caught.
[MethodImpl(MethodImplOptions.NoInlining)]
static int Play(string[] args)
{
    if (args is ["--help" or "-h" or "--version", ..])
    {
        Console.WriteLine($"{Title} {Device.Version}");
        if (args[0] != "--version") Console.WriteLine(Trial.Help);
        return 0;
    }
    try
    {
        var trial = Trial.Read(args);
        return trial.IsHeadless ? PlayHeadless(trial) : PlayInWindow(trial);
    }
    catch (ArgumentException error) when (args.Length > 0)
    {
        Console.Error.WriteLine(error.Message);
        return 2;
    }
}

static int PlayInWindow(Trial trial)
{
    using var host = new WindowHost(Title, cloth: new SKColor(0x1E, 0x14, 0x30), trial.ForcesOpenGl, Opening.ReadAhead) { IsUnattended = trial.IsAsked };
    host.SetIcon(Path.Combine(ContentFiles.Root, "icon.ico"));
    host.Run(() => Start(host, trial));
    return host.HadErrors ? 1 : 0;
}

static int PlayHeadless(Trial trial)
{
    using var host = new Headless();
    Start(host, trial);
    host.RunUntil(() => host.IsOver, atMost: double.PositiveInfinity);
    foreach (var line in host.Lines.Where(line => line.Level >= LogLevel.Error)) Console.Error.WriteLine($"{line.Text} {line.Exception}");
    return host.HadErrors ? 1 : 0;
}

static void Start(Host host, Trial trial)
{
    Opening.Start();
    trial.Play(host);
}
