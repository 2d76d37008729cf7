using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Spare;

/// <summary>Shows a tooltip when its element is clicked, until the next click anywhere.</summary>
public class LocalizedUITooltipTrigger : TooltipTrigger, ITooltipShower, IClickHandler
{
    public LocalizedUITooltipTrigger(params TooltipData[] data)
    {
        this.data = [.. data];
        Catches = true;
    }

    public List<TooltipData> data { get; }

    public virtual Node gameObject => this;

    public virtual TooltipTurnOffType turnOffType => TooltipTurnOffType.Normal;

    public virtual void OnClick(PointerTouch touch)
    {
        if (GlobalTooltipController.RegisteredTooltip(this)) SetImmediately(data);
    }

    /// <summary>Shows the entries after the delay, even if another tooltip is open.</summary>
    public void OnShow() => Set(data);
}
