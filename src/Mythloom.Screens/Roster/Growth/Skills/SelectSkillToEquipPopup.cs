/*
 * Lists skill trees in a scrolling grid of two columns and reports the player's choice to a
 * handler. OnSetup rebuilds the list each time from the skill config and the ids already learned.
 * The buttons of an element lead to Choose, which closes the popup and then passes on the root id.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>Selects a skill tree for an empty slot of a hero.</summary>
public sealed class SelectSkillToEquipPopup : PanelPopup
{
    const float ListWidth = 2 * SkillToEquipElement.ElementWidth + Space.Wide;

    readonly Grid _list = new(new(SkillToEquipElement.ElementWidth, SkillToEquipElement.ElementHeight))
    {
        Columns = 2, Spacing = new(Space.Large), Padding = new(Space.Hair, Space.Hair),
    };
    readonly ScrollArea _scroll;

    public SelectSkillToEquipPopup() : base(new(1560, 830), "select_skill", closesBeside: true) =>
        Panel.Add(_scroll = new ScrollArea(_list) { Anchor = Anchor.Top, Place = new(0, -72), Size = new(ListWidth, 720) });

    public override void OnSetup(IPopupParam? param)
    {
        var (handler, learnedSkillIds) = (Param)param!;
        var skills = ConfigController.ConfigAdditionalSkill;
        _list.DestroyChildren();
        // Records of one tree share a skillGroupID, so groups 5, 5, 8 give two elements, which
        // arrive with index 0 and 1. The group id is also the key of the record shown, so a record
        // with that key must exist.
        foreach (var (i, root) in skills.Records.Where(static skill => !skill.isGodUniqueSkill).Select(static skill => skill.skillGroupID).Distinct().Index())
            _list.Add(new SkillToEquipElement(skills.GetRecordByKeySearch(root)!, learnedSkillIds.Contains(root),
                preview: () => Choose(handler.OnPreview, root), learn: () => Choose(handler.OnLearn, root))).Arrive(i);
        _scroll.NormalizedPosition = new(0, 1);
    }

    void Choose(Action<int> deed, int root)
    {
        // Hides first, so that a popup opened by the deed comes after this one.
        Hide();
        deed(root);
    }

    /// <param name="learnedSkillIds">Root ids of the skill trees in the hero's slots.</param>
    public sealed record Param(ISelectSkillHandler handler, List<int> learnedSkillIds) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.SelectSkillToEquipPopup;
    }
}
