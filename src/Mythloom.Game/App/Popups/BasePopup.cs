namespace Mythloom.Game.App;

/// <summary>What a popup is shown with. Each popup knows its own kind; any other counts as none.</summary>
public interface IPopupParam;

public abstract class PopupParam : IPopupParam;

/// <summary>
/// A panel over the current view. It builds its tree in its constructor and is kept once made; the <see cref="PopupController"/> shows and
/// hides it.
/// </summary>
public abstract class BasePopup : Node
{
    protected BasePopup() => Fill = true;

    public PopupIndex index { get; protected internal set; } = PopupIndex.None;

    /// <summary>Runs when the popup was closed by its own <see cref="Hide"/>.</summary>
    public Action? onClose { get; set; }

    public AudioCueSO? openAudio { get; protected init; } = "panel_open";

    public AudioCueSO? closeAudio { get; protected init; } = "panel_close";

    public bool isInitialized { get; protected set; }

    /// <summary>Whoever asks for the popup while it is open waits for his turn, where others take its place.</summary>
    public virtual bool ShowsOneAfterTheOther => false;

    /// <summary>When the popup is made on demand, and again after every load of a save.</summary>
    public virtual void Init(PopupIndex index) => (this.index, isInitialized) = (index, true);

    /// <summary>Before each show.</summary>
    public virtual void OnSetup(IPopupParam? param)
    {
    }

    public virtual void OnShowPopup()
    {
    }

    /// <summary>Must call back exactly once, when the popup counts as closed.</summary>
    public virtual void OnHidePopup(Action callback)
    {
        On = false;
        callback();
    }

    /// <summary>Closes the popup. Asked again while it closes, it does nothing.</summary>
    public virtual void Hide()
    {
        if (!PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(index, onClose);
    }

    /// <summary>Escape was pressed while this popup is in front. Popups that want an answer ignore it.</summary>
    public virtual void OnBack() => Hide();

    public void OnShow(Action? callback)
    {
        AudioController.instance.PlayAudioCue(openAudio, AudioConfigType.UISFX);
        OnShowPopup();
        callback?.Invoke();
    }

    public void OnHide(Action callback)
    {
        AudioController.instance.PlayAudioCue(closeAudio, AudioConfigType.UISFX);
        OnHidePopup(callback);
    }
}
