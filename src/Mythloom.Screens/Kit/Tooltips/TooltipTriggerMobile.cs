using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>Tells when an element was clicked that shows a tooltip of its own making, and when that has to go.</summary>
public class TooltipTriggerMobile : Node, ITooltipShower, IClickHandler
{
    public TooltipTriggerMobile() => (Fill, Catches) = (true, true);

    public Action? onShowTooltip { get; init; }

    public Action? onHideTooltip { get; init; }

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.ScreenSpace;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.Normal;

    public void OnClick(PointerTouch touch)
    {
        if (GlobalTooltipController.RegisteredTooltip(this)) onShowTooltip?.Invoke();
    }

    public void Hide() => onHideTooltip?.Invoke();
}
