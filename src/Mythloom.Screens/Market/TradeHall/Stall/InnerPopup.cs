using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.TradeHall;

/// <summary>A popup that belongs to one screen and has no name of its own. Its owner adds it to itself.</summary>
public abstract class InnerPopup : PanelPopup
{
    protected InnerPopup(Vector2 size, string title) : base(size, title, closesBeside: false) => On = false;

    public override void Hide()
    {
        if (On && !PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(this);
    }

    protected void Open()
    {
        if (!On || PopupController.instance.IsHiding(this)) PopupController.instance.ShowPopup(this);
    }
}
