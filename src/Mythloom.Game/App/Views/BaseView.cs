namespace Mythloom.Game.App;

/// <summary>Where a view is drawn: above the stage, or with what is played out on it.</summary>
public enum CanvasType { Overlay = 0, WorldSpace = 1 }

/// <summary>Something that a view runs once, at a moment of its own choosing.</summary>
public interface IUIMiddleware
{
    void Active();
}

/// <summary>What a view is opened with, where its parameters have names.</summary>
public class ViewParam;

/// <summary>
/// A full-screen view. It builds its tree in its constructor, lives as long as the game and is only switched on and off by the
/// <see cref="ViewController"/>.
/// </summary>
public abstract class BaseView : Node
{
    protected BaseView() => Fill = true;

    /// <summary>Given by whoever makes the view.</summary>
    public ViewIndex index { get; internal set; }

    public CanvasType canvasType { get; protected init; }

    /// <summary>Heard when the view takes the place of another one.</summary>
    public AudioCueSO? openAudio { get; protected init; }

    /// <summary>Asking for the view while it is shown opens it anew, see <see cref="OnReopen"/>.</summary>
    public bool canTransitionToSelf { get; protected init; }

    public bool isInitialized { get; protected set; }

    /// <summary>The way back leaves this view out.</summary>
    public virtual bool IsIgnoreByStack => false;

    protected sealed override void OnWake() => OnAwake();

    /// <summary>Once, when the view is made.</summary>
    public virtual void OnAwake()
    {
    }

    /// <summary>Once a save is loaded, so again after every load.</summary>
    public virtual void OnInit(params object[] data) => isInitialized = true;

    /// <summary>Before each show, with what the view was opened with.</summary>
    public virtual void OnSetup(params object[] param)
    {
    }

    public virtual void OnShowView(Action? callBack) => callBack?.Invoke();

    /// <summary>Must call back once, when the view may be switched off.</summary>
    public virtual void OnHideView(Action callBack) => callBack();

    public virtual void InsertViewMiddleWare(IUIMiddleware middleware)
    {
    }

    /// <summary>The view decides itself what becomes of the callback.</summary>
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
