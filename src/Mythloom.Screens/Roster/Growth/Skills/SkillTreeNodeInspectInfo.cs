/*
 * Describes one skill of a tree and offers the button that learns it. Setup does the changing
 * work: the state decides whether the button appears and what the terms say, and the points decide
 * whether the price looks affordable. The panel doesn't keep the skill, so its owner has to call
 * Setup after each selection or change and must know itself which skill onUpgrade refers to.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using static Mythloom.Screens.Growth.SkillTreePopup;

namespace Mythloom.Screens.Growth;

/// <summary>The description and price of the selected skill, with the button that learns it.</summary>
sealed class SkillTreeNodeInspectInfo : Node
{
    const float Side = 300;

    readonly Label _name = new(Theme.Type.Heading) { Anchor = Anchor.TopLeft, Place = new(28, -14), Wraps = false };
    readonly Label txtDes = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(28, -66), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly Label _terms = new(Theme.Type.Strong) { Anchor = Anchor.Right, Width = Side, Height = 60, Align = Anchor.Centre };
    readonly GrowButton objLearn;

    public SkillTreeNodeInspectInfo(float width, Action onUpgrade)
    {
        Size = new(width, 180);
        // Leaves the right side to the button and the terms: a panel 1140 wide gives the text 760.
        txtDes.Size = new(width - Side - 80, 104);
        Add(new Surface(static size => new Plate(size)), _name, txtDes.With(new LinkKeywordTooltipTrigger(txtDes)), _terms);
        Add(objLearn = new GrowButton(onUpgrade) { Name = "Learn", Anchor = Anchor.TopRight, Place = new(-Space.Wide, -26), Size = new(Side, 84) });
    }

    public void Setup(ConfigAdditionalSkillRecord skill, SkillTreeIUState state, int skillPointAvailable)
    {
        bool canPay = skillPointAvailable >= skill.skillPointRequire;
        _name.Text = Texts.Compose($"{skill.Name} {RomanNumberUtility.IntToRoman(skill.level)}");
        txtDes.Text = skill.Description;
        // Depends on the state alone, so the button stays visible when points are missing and is
        // merely shown as not affordable.
        objLearn.On = state == SkillTreeIUState.Available;
        objLearn.Show(Texts.General("learn_skill"), canPay);
        // A cost of 0 reads as free, 1 takes the singular text, and 2 or more the general one with
        // the number filled in. The result is used for available and unavailable skills; the other
        // two states show no price.
        string price = Texts.General(skill.skillPointRequire switch { 0 => "skill_free", 1 => "skill_price_one", _ => "skill_price" }, skill.skillPointRequire);
        // Below the button if there is one, otherwise in the middle; so objLearn.On must be set
        // before.
        _terms.Place = new(-Space.Wide, objLearn.On ? -54 : 0);
        (_terms.Text, _terms.Colour) = state switch
        {
            SkillTreeIUState.Unlocked => (Texts.General("skill_learnt"), Colour.Good),
            SkillTreeIUState.Available => (price, canPay ? Colour.Text : Colour.Unaffordable),
            SkillTreeIUState.Locked => (Texts.General("skill_passed_by"), Colour.Muted),
            _ => (Texts.Compose($"{Texts.General("skill_out_of_reach")}\n{price}"), Colour.Muted),
        };
    }
}
