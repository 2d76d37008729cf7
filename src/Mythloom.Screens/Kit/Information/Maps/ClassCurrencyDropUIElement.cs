using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Information;

/// <summary>The coin of a class, with a tooltip.</summary>
public sealed class ClassCurrencyDropUIElement : Picture
{
    readonly LinkKeywordTooltipTrigger tooltip = LinkKeywordTooltipTrigger.OpeningBelow();

    public ClassCurrencyDropUIElement(float side)
    {
        (Size, Mode) = (new(side), PictureMode.Whole);
        Add(tooltip);
    }

    public void Init(int id)
    {
        string[] name = ["Character", $"class_{id}_name"];
        (Name, Art) = ($"Class coin {id}", ResourceLoader.instance.GetClassCurrencySprite(id));
        tooltip.InitData(new TooltipData("General", "class_currency_name", "class_currency_des") { headerParam = name, contentParam = name });
    }
}
