using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>In tests and benchmarks every tutorial starts finished and has no steps, unless it is switched on.</summary>
public static class Tutorials
{
    static readonly ConditionalWeakTable<TutorialRecord, TutorialRecord> Authored = [];
    static Func<string, bool> _isOn = static _ => false;

    /// <summary>Switches tutorials on until the returned object is disposed. Call it before the save is created.</summary>
    /// <param name="names">The names of the tutorials; all if empty.</param>
    public static IDisposable SwitchOn(params string[] names)
    {
        Set(name => names.Length == 0 || names.Contains(name));
        return R3.Disposable.Create(SwitchOff);
    }

    /// <summary>Must be called by programs that may create a save before they use anything else from this library.</summary>
    public static void SwitchOff() => Set(static _ => false);

    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Whoever loads the tables through this library gets them without tutorials.")]
    internal static void Join()
    {
        ConfigController.Loaded += Apply;
        Apply();
    }

    static void Set(Func<string, bool> isOn)
    {
        _isOn = isOn;
        Apply();
    }

    static void Apply()
    {
        foreach (var row in ConfigController.ConfigTutorial?.Records ?? [])
        {
            var authored = Authored.GetValue(row, static row => new() { initState = row.initState, stepKeys = row.stepKeys });
            (row.initState, row.stepKeys) = _isOn(row.name) ? (authored.initState, authored.stepKeys) : (TutorialDataState.Finished, []);
        }
    }
}
