using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>A passive on a character sheet: its icon with either its name or its description.</summary>
sealed class PassiveTile : Node
{
    const float Radius = 30, TextLeft = 92;

    /// <param name="saysRule">Shows the description, because there is room for more than the name.</param>
    public PassiveTile(int id, float width, bool saysRule, bool isUnlocked, int unlockLevel)
    {
        (Name, Size) = ($"Passive tile {id}", new(width, saysRule ? 120 : 84));
        var medal = new HeroSkillInfomation(Radius) { Anchor = Anchor.Left, Place = new(Space.Large, 0), Blocks = false };
        medal.Init(id, isUnlocked ? unlockLevel : unlockLevel - 1, unlockLevel, disableEmptySkillComponent: false);
        var meaning = HeroSkillInfomation.Explain(id);
        bool isNamed = !saysRule && meaning.HeaderText.Length > 0;
        var style = isNamed ? Theme.Type.Carved(29, isUnlocked ? Colour.Text : Colour.Muted) : Theme.Type.Body with { Size = 24 };
        Label text = new(style, isNamed ? meaning.HeaderText : meaning.ContentText)
        {
            Anchor = Anchor.Left, Place = new(TextLeft, 0), Size = new(width - TextLeft - Space.Large, Height - Space.Medium), Align = Anchor.Left,
            Wraps = !isNamed, AutoSize = (Theme.Type.Smallest, style.Size),
        };
        var (tint, edge) = isUnlocked ? (Colour.Button, Colour.Brass) : (Colour.Night, Colour.Haze);
        Add(new Surface(size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = tint, Edge = edge }), medal, text);
        var tooltip = Add(new LinkKeywordTooltipTrigger(text) { seeksQuietPlace = true });
        if (isNamed) tooltip.InitData(medal.Meaning);
    }
}
