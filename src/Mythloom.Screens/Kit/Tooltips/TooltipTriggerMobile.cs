using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>For elements with a tooltip of their own: reports when the element is clicked and when the tooltip has to close.</summary>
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
