namespace Mythloom.Screens.Run;

/// <summary>
/// The dark behind which a stage changes. Whoever waits for a fade is called, also when another one turns it round: a run would hang otherwise.
/// </summary>
public sealed class StageCover : Picture
{
    readonly Queue<Action> _waiting = new();

    public StageCover() : base(Theme.Colour.Ink) => (Fill, Catches) = (true, true);

    /// <summary>It is dark, or on its way there. A scene begins so.</summary>
    public bool IsShowing { get; private set; } = true;

    /// <summary>Calls back at once where it is going that way already.</summary>
    public void Fade(bool isShowing, double seconds, Action? callback)
    {
        if (IsShowing == isShowing)
        {
            callback?.Invoke();
            return;
        }
        if (callback is not null) _waiting.Enqueue(callback);
        (IsShowing, Catches, On) = (isShowing, isShowing, true);
        Tweens.Kill(this);
        this.TweenAlpha(isShowing ? 1 : 0, seconds).Ease(Eases.InOutSine).OnCompleted(Arrive);
    }

    /// <summary>The run is over: nobody waits for a stage any more.</summary>
    public void Clear()
    {
        Tweens.Kill(this);
        _waiting.Clear();
        (IsShowing, Catches, Alpha, On) = (false, false, 0, false);
    }

    void Arrive()
    {
        On = IsShowing;
        // Those whom a callback adds wait for their own fade.
        for (int due = _waiting.Count; due > 0 && _waiting.TryDequeue(out var callback); due--) Log.Guard(static call => call(), callback, this);
    }
}
