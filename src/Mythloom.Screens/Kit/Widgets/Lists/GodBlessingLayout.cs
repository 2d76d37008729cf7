using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Widgets;

/// <summary>The blessings of a run in a row, each with its description, and dark slots for those still to be received.</summary>
public class GodBlessingLayout : Node
{
    readonly Row skillContainer = new();
    readonly List<(SkillMedal Slot, LinkKeywordTooltipTrigger Tooltip)> _elements = [];
    readonly float _radius;

    public GodBlessingLayout(float radius = 15, float spacing = 8)
    {
        _radius = radius;
        skillContainer.Spacing = spacing;
        Add(skillContainer);
        skillContainer.SizeChanged += () => Size = skillContainer.Size;
    }

    /// <summary>Position in pixels.</summary>
    public Vector2 GetSlotPos(int index) => _elements[Math.Min(index, _elements.Count - 1)].Slot.ScreenPlace;

    public void Init(IReadOnlyList<int> skillIndices)
    {
        int count = Math.Max(DataAdventureAPI.GetMaxStackPassive(), skillIndices.Count);
        while (_elements.Count < count)
        {
            var slot = skillContainer.Add(new SkillMedal(_radius));
            _elements.Add((slot, slot.Add(new LinkKeywordTooltipTrigger())));
        }
        foreach (var (i, (slot, tooltip)) in _elements.Index())
        {
            slot.On = i < count;
            int id = skillIndices.GetSafe(i, -1);
            slot.Interactable = id >= 0;
            if (id < 0) slot.ShowEmpty();
            else slot.Show(ResourceLoader.instance.GetPassiveIconCharacter(id));
            tooltip.InitData(id < 0 ? null : new TooltipData(GameConfig.CHARACTER_LOCALIZE_TABLE, "", LocalizeUtility.GetCharacterPassiveEntryTableById(id)));
        }
    }
}
