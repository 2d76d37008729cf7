namespace Mythloom.Game.App;

/// <summary>Whether a view is drawn above the scene, or as a part of it.</summary>
public enum CanvasType { Overlay = 0, WorldSpace = 1 }

/// <summary>An action that a view runs once, at a moment that it chooses.</summary>
public interface IUIMiddleware
{
    void Active();
}

/// <summary>The named parameters of a view.</summary>
public class ViewParam;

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
    public virtual void OnAwake()
    {
    }

    /// <summary>Called after every load of a save.</summary>
    public virtual void OnInit(params object[] data) => isInitialized = true;

    /// <summary>Called before the view is shown, with its parameters.</summary>
    public virtual void OnSetup(params object[] param)
    {
    }

    public virtual void OnShowView(Action? callBack) => callBack?.Invoke();

    /// <summary>Must call back once, when the view can be switched off.</summary>
    public virtual void OnHideView(Action callBack) => callBack();

    public virtual void InsertViewMiddleWare(IUIMiddleware middleware)
    {
    }

    /// <summary>The view decides whether and when the callback runs.</summary>
    public virtual void OnReopen(Action? callBack, params object[] param)
    {
    }

    /// <summary>Escape was pressed on this view.</summary>
    public virtual void OnBack()
    {
        if (ViewController.instance.HasPreviousView) ViewController.instance.OnPreviousView();
    }

    public void SetInteractable(bool value) => Interactable = value;
}
