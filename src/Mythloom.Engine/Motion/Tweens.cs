using System.Numerics;

namespace Mythloom.Engine;

/// <summary>All running tweens, and the ways to make one for any value.</summary>
public static class Tweens
{
    static readonly FrameList<Tween> Running = new();
    static readonly Func<Tween, bool> Tick = static tween => tween.Tick();

    /// <summary>Changes a value by any function: <paramref name="way"/> gets the start value and the progress, 0 to 1 and a little beyond.</summary>
    public static Tween Along<TTarget, TValue>(
        TTarget target, Func<TTarget, TValue> read, Action<TTarget, TValue> write, Func<TValue, float, TValue> way, double seconds) where TTarget : class =>
        new Motion<TTarget, TValue>(target, read, write, way, seconds);

    public static Tween To<T>(T target, Func<T, float> read, Action<T, float> write, float to, double seconds) where T : class =>
        Along(target, read, write, (from, progress) => float.Lerp(from, to, progress), seconds);

    public static Tween To<T>(T target, Func<T, Vector2> read, Action<T, Vector2> write, Vector2 to, double seconds) where T : class =>
        Along(target, read, write, (from, progress) => Vector2.Lerp(from, to, progress), seconds);

    /// <summary>Counts from one number to another.</summary>
    public static Tween Number(float from, float to, double seconds, Action<float> step) =>
        Along(step, _ => from, static (step, value) => step(value), (_, progress) => float.Lerp(from, to, progress), seconds);

    /// <summary>Calls once after these seconds.</summary>
    public static Tween Call(double seconds, Action call) => new Sequence().Interval(seconds).OnCompleted(call);

    /// <summary>Applies to all tweens of the target, including those that are parts of a sequence.</summary>
    public static void Kill(object target) => Running.ForEach(tween => tween.ForTarget(target, static tween => tween.Kill()));

    /// <inheritdoc cref="Kill"/>
    public static void Complete(object target) => Running.ForEach(tween => tween.ForTarget(target, static tween => tween.Complete()));

    internal static void Add(Tween tween) => Running.Add(tween);

    internal static void Run() => Running.Run(Tick);

    internal static void Clear() => Running.Clear();
}
