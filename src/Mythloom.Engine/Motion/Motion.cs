namespace Mythloom.Engine;

/// <summary>Changes one value of a target along a way, a function of the start value and the progress.</summary>
sealed class Motion<TTarget, TValue>(
    TTarget target, Func<TTarget, TValue> read, Action<TTarget, TValue> write, Func<TValue, float, TValue> way, double seconds)
    : Tween(target, seconds) where TTarget : class
{
    TValue _from = default!;

    private protected override void Begin() => _from = read(target);

    private protected override void Show(double from, double to, bool silently) => write(target, way(_from, ProgressAt(to)));
}
