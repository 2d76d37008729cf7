namespace Mythloom.Game.App;

/// <summary>Whether a view is drawn above the scene, or as a part of it.</summary>
public enum CanvasType { Overlay = 0, WorldSpace = 1 }

/// <summary>An action that a view runs once, at a moment that it chooses.</summary>
public interface IUIMiddleware
{
    void Active();
}

/// <summary>
/// A full-screen view. It builds its tree in its constructor, exists as long as the game and is only switched on and off by the <see cref="ViewController"/>.
/// </summary>
public abstract class BaseView : WholeNode
{
    protected BaseView() => Fill = true;

    /// <summary>Set by the code that creates the view.</summary>
    public ViewIndex index { get; internal set; }

    public CanvasType canvasType { get; protected init; }

    /// <summary>Played when the view replaces another one.</summary>
    public AudioCueSO? openAudio { get; protected init; }

    /// <summary>Whether a request for the view while it is shown opens it again, see <see cref="OnReopen"/>.</summary>
    public bool canTransitionToSelf { get; protected init; }

    public bool isInitialized { get; protected set; }

    /// <summary>Whether the way back skips this view.</summary>
    public virtual bool IsIgnoreByStack => false;

    protected sealed override void OnWake() => OnAwake();

    /// <summary>Called once, when the view is created.</summary>
    public virtual void OnAwake() { }

    /// <summary>Called after every load of a save.</summary>
    public virtual void OnInit() => isInitialized = true;

    /// <summary>Called before the view is shown, unless it was opened with data: see <see cref="IViewWith{TParam}"/>.</summary>
    public virtual void OnSetup()
    {
        if (this is IViewWithData) Log.Error($"{index} was opened without its data.");
    }

    /// <summary>Called instead when the player comes back without new data. Override it to show what was open before.</summary>
    public virtual void OnComeBack() => OnSetup();

    /// <summary>Called instead when the player returns from a screen that was about a hero.</summary>
    public virtual void OnReturn(HeroReturn param) => OnSetup();

    public virtual void OnShowView(Action? callBack) => callBack?.Invoke();

    /// <summary>Must call back once, when the view can be switched off.</summary>
    public virtual void OnHideView(Action callBack) => callBack();

    public virtual void InsertViewMiddleWare(IUIMiddleware middleware) { }

    /// <summary>Called after the set-up if the view is shown already. It decides whether and when the callback runs.</summary>
    public virtual void OnReopen(Action? callBack) { }

    /// <summary>Whether Escape leaves it in a run as well, where it opens the settings elsewhere.</summary>
    public virtual bool TakesEscape => false;

    /// <summary>Escape was pressed on this view.</summary>
    public virtual void OnBack()
    {
        if (ViewController.instance.HasPreviousView) ViewController.instance.OnPreviousView();
    }

    /// <summary>Passes the data on. A view that does not take it stays as it is.</summary>
    internal void Setup(ViewParam? param)
    {
        if (param is null) OnSetup();
        else if (!param.TrySetup(this)) Log.Error($"{index} does not take {param.GetType().Name}.");
    }

    [UnusedByGame]
    public void SetInteractable(bool value) => Interactable = value;
}
