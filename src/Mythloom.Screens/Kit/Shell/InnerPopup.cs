using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Shell;

/// <summary>A popup that is not registered with the popup controller. Its owner adds it as a child, and it closes when the owner is switched off.</summary>
public abstract class InnerPopup : PanelPopup
{
    /// <summary>Kept, because reading the singleton while the game shuts down would create a new one.</summary>
    PopupController? _controller;

    protected InnerPopup(Vector2 size, string title, bool closesBeside = true) : base(size, title, closesBeside: closesBeside) => On = false;

    /// <summary>Called by Escape, the close button and a click outside the panel. Override it to ask first or to notify the owner.</summary>
    public override void Hide() => Close();

    public void Close()
    {
        if (On && !PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(this);
    }

    public override void OnShowPopup()
    {
        _controller = PopupController.instance;
        base.OnShowPopup();
    }

    protected void Open()
    {
        TooltipSystem.HideOpen();
        if (!On || PopupController.instance.IsHiding(this)) PopupController.instance.ShowPopup(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        On = false;
        _controller?.Forget(this);
    }
}
