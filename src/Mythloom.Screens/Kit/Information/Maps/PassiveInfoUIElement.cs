using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The icon of a curse with its level, or locked while it is not active yet. It has a tooltip.</summary>
public sealed class PassiveInfoUIElement : Cell
{
    /// <summary>A loop count for curses that are always active and have no level.</summary>
    public const int AnyLoop = int.MaxValue;

    /// <summary>Size of the level text relative to the cell. Cells too small for a readable level show none.</summary>
    const float LevelSize = .3f;

    readonly LinkKeywordTooltipTrigger tooltip = LinkKeywordTooltipTrigger.OpeningBelow();
    readonly Seal lockedObject;

    public PassiveInfoUIElement(float side) : base(side, LevelSize) =>
        Add(lockedObject = new Seal(side * .2f, SealKind.Locked) { Anchor = Anchor.BottomRight }, tooltip);

    /// <summary>Name and description of the displayed curse.</summary>
    public TooltipData Explanation => tooltip.Data[0];

    public static TooltipData GetTooltipData(ConfigMapPassiveRecord record)
    {
        var (name, rule) = EffectLocalizeCollection.GetMapPassiveLocalize(record);
        return TooltipData.Plain(name, rule);
    }

    public void InitMapCurse(int id, int loopCount)
    {
        var (record, level) = (Curse(id), 0);
        if (loopCount is >= 1 and < AnyLoop) record = Curse(record.GetPassiveID(loopCount, out level));
        bool works = loopCount >= record.loopToApply;
        Show(record, works, works && loopCount < AnyLoop ? $"{level + 1}" : "");
    }

    /// <summary>Shows a curse of a difficulty or a dungeon. The id includes its level.</summary>
    public void IniDiffCursed(int id) => Show(Curse(id), true, $"{ConfigMapPassive.GetCurseLevelByID(id) + 1}");

    static ConfigMapPassiveRecord Curse(int id) => ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!;

    void Show(ConfigMapPassiveRecord record, bool works, string level)
    {
        Show(ResourceLoader.instance.GetMapCurseSprite(record.id), rarity: -1, Width * LevelSize >= Theme.Type.Smallest ? level : "");
        Name = $"Curse {record.id}";
        IsDark = !works;
        lockedObject.On = !works;
        tooltip.InitData(GetTooltipData(record));
    }
}
