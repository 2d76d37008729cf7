using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>One entry of a tooltip.</summary>
public class TooltipElement : TooltipPanel
{
    public virtual void Init(TooltipData data) { }
}
