using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Information;

/// <summary>One element with the number of its spirits that support a character.</summary>
public class HeroResistanceUIElement : Node
{
    const float Faint = .4f;

    readonly Picture elementalType;
    readonly Label txtCount;
    readonly LinkKeywordTooltipTrigger localizer = new() { seeksQuietPlace = true };

    public HeroResistanceUIElement(float side = 52)
    {
        Size = new(side);
        Add(elementalType = new Picture { Fill = true, Mode = PictureMode.Whole });
        Add(txtCount = new Label(Theme.Type.Number(side * .46f)) { Anchor = Anchor.BottomRight, Place = new(side * .1f, side * -.12f), Wraps = false });
        Add(localizer);
    }

    public void Init(CharacterResistanceData data) => InitWithStack(data.elemental, data.stack);

    public void InitWithStack(DamageElemental type, int stack)
    {
        (elementalType.Art, elementalType.Alpha) = (ResourceLoader.instance.GetElementalResistanceStackSprite(type), stack == 0 ? Faint : 1);
        (txtCount.Text, txtCount.Colour) = ($"{stack}", stack == 0 ? Colour.Muted : ResourceLoader.GetResistanceTextMaterial(type));
        localizer.InitData(KeywordTooltipDataExtension.OfLink(LocalizeConfig.GetResistanceLocalizer(type) + "spirit"));
    }
}
