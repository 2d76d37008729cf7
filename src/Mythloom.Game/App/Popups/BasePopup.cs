namespace Mythloom.Game.App;

/// <summary>The data with which a popup is opened. Each popup has types of its own, which name it, so that none reaches another popup.</summary>
public interface IPopupParam
{
    /// <summary>The popup that the data is for; none for a panel that belongs to another screen.</summary>
    PopupIndex Popup { get; }
}

/// <summary>
/// A panel above the current view. It builds its tree in its constructor and is kept after that; the <see cref="PopupController"/> shows and hides it.
/// </summary>
public abstract class BasePopup : WholeNode
{
    protected BasePopup() => Fill = true;

    public PopupIndex index { get; protected internal set; } = PopupIndex.None;

    /// <summary>Runs after the popup was closed by its own <see cref="Hide"/>.</summary>
    public Action? onClose { get; set; }

    public AudioCueSO? openAudio { get; protected init; } = "panel_open";

    public AudioCueSO? closeAudio { get; protected init; } = "panel_close";

    public bool isInitialized { get; protected set; }

    internal int TimesShown { get; set; }

    /// <summary>
    /// If true, a request for the popup while it is open waits until it is closed. For other popups, the new request replaces what they show.
    /// </summary>
    public virtual bool ShowsOneAfterTheOther => false;

    /// <summary>Called when the popup is created on demand, and again after every load of a save.</summary>
    public virtual void Init(PopupIndex index) => (this.index, isInitialized) = (index, true);

    /// <summary>Called before the popup is shown.</summary>
    public virtual void OnSetup(IPopupParam? param) { }

    public virtual void OnShowPopup() { }

    /// <summary>Must call back exactly once, when the popup counts as closed.</summary>
    public virtual void OnHidePopup(Action callback)
    {
        On = false;
        callback();
    }

    /// <summary>Closes the popup. Does nothing if it is already closing.</summary>
    public virtual void Hide()
    {
        if (!PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(index, onClose);
    }

    /// <summary>Drops what was shown last, because its callbacks would keep the run that asked for it in memory. The popup is closed by then.</summary>
    protected internal virtual void Release() { }

    /// <summary>Escape was pressed while this popup is in front. Popups that need an answer ignore it.</summary>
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
