using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>A tier in the list: icon, level of its enemies, and whether it is completed or has the daily bonus.</summary>
sealed class DungeonTierCellView : Button
{
    public static readonly Vector2 CellSize = new(400, 82);

    readonly Surface _face = new(static size => new PanelFace(size));
    readonly TierIcon tierIcon = new(66) { Anchor = Anchor.Left, Place = new(Space.Large, 0) };
    readonly Label titleTxt = new(Theme.Type.Carved(30)) { Anchor = Anchor.Left, Place = new(100, 14), Wraps = false };
    readonly Label enhanceLevelTxt = new(Theme.Type.Note)
    {
        Anchor = Anchor.Left, Place = new(100, -20), Size = new(230, 26), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, 18),
    };
    readonly Seal _cleared = new(18, SealKind.Done) { Anchor = Anchor.Right, Place = new(-Space.Wide, 0) };
    readonly RoundButton hasBonusTierClearingRewardButton = DailyTierClearingPopup.NewMark(24);

    public DungeonTierCellView()
    {
        Size = CellSize;
        ClickSound = "scroll_stop";
        HoverSound = "hover";
        (hasBonusTierClearingRewardButton.Anchor, hasBonusTierClearingRewardButton.Place) = (Anchor.Right, new(-Space.Large, 0));
        Add(_face, tierIcon, titleTxt, enhanceLevelTxt, _cleared, hasBonusTierClearingRewardButton);
    }

    public void SetData(ConfigDungeonTierRecord record, bool isSelected)
    {
        bool isUnlocked = DungeonModeDataAPI.IsTierUnlocked(record.tier);
        var tint = !isUnlocked ? Colour.Night : isSelected ? UIThemeManager.GetStyleByDungeonTier(record.tier).Dye.Farther(.25f) : Colour.Dusk;
        _face.Show(size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = tint, Edge = isSelected ? Colour.Glow : Colour.Haze });
        tierIcon.Setup(record.tier, isUnlocked);
        (Name, titleTxt.Text) = ($"Tier {record.tier}", Texts.General("dungeon_tier", NumberUtility.IntToRoman(record.tier)));
        (titleTxt.Alpha, enhanceLevelTxt.Text) = (isUnlocked ? 1 : .5f, Texts.General("dungeon_enemy_enhancement_level", record.monsterEnhanceLevel));
        hasBonusTierClearingRewardButton.On = isUnlocked && DungeonDailyTierClearingAPI.HasBonusTierClearingRewards(record.tier);
        _cleared.On = DungeonModeDataAPI.IsTierCleared(record.tier) && !hasBonusTierClearingRewardButton.On;
    }
}
