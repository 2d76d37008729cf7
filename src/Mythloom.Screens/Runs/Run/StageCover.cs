namespace Mythloom.Screens.Run;

/// <summary>
/// The dark layer that hides changes of the stage. A callback that waits for a fade always runs, even if another fade reverses it; otherwise the run
/// would stop.</summary>
public sealed class StageCover : Picture
{
    const float DarkAlpha = .7f;

    readonly Queue<Action> _waiting = new();

    public StageCover() : base(Theme.Colour.Ink) => (Fill, Catches) = (true, true);

    /// <summary>Whether it is dark or getting dark. A scene begins with a dark stage.</summary>
    public bool IsShowing { get; private set; } = true;

    /// <summary>Whether hardly anything can be seen behind it.</summary>
    public bool IsDark => On && Alpha > DarkAlpha;

    /// <summary>Calls back at once if it is already fading in that direction.</summary>
    public void Fade(bool isShowing, double seconds, Action? callback)
    {
        if (IsShowing == isShowing)
        {
            callback?.Invoke();
            return;
        }
        if (callback is not null) _waiting.Enqueue(callback);
        IsShowing = isShowing;
        Catches = isShowing;
        On = true;
        Tweens.Kill(this);
        this.TweenAlpha(isShowing ? 1 : 0, seconds).Ease(Eases.InOutSine).OnCompleted(Arrive);
    }

    /// <summary>Hides the layer at the end of a run and drops all callbacks.</summary>
    public void Clear()
    {
        Tweens.Kill(this);
        _waiting.Clear();
        IsShowing = false;
        Catches = false;
        Alpha = 0;
        On = false;
    }

    void Arrive()
    {
        On = IsShowing;
        // Callbacks that are added during this loop wait for their own fade.
        for (int due = _waiting.Count; due > 0 && _waiting.TryDequeue(out var callback); due--) Log.CallSafely(static call => call(), callback, this);
    }
}
