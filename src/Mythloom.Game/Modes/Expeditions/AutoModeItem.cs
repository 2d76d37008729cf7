using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>The rules of the boosters for expeditions.</summary>
public static class AutoModeItem
{
    public static readonly IAutoModeItemRule Empty = new EmptyAutoModeItem();

    /// <summary>An id that is no booster has a rule without effect.</summary>
    public static IAutoModeItemRule GetRule(int id) =>
        ConfigController.ConfigAutomodeItem.TryGetRecordByKeySearch(id, out var booster) ? new IncreaseAutoModeItem(booster.argument, id) : Empty;

    public static TooltipData GetSlotTooltip() => new(GameConfig.GENERAL_LOCALIZE_TABLE, "slot_item_name", "slot_item_des");
}

public interface IAutoModeItemRule
{
    AutoModeModifier Apply(AutoModeModifier modifier);

    TooltipData? GetTooltipData();
}

/// <summary>The changes that boosters make to an expedition.</summary>
public readonly record struct AutoModeModifier(float SuccessRate);

public readonly record struct IncreaseAutoModeItem(float offsetRate, int id) : IAutoModeItemRule
{
    public const string KEY_DES = "auto_explore_tailsman_des";

    public AutoModeModifier Apply(AutoModeModifier modifier) => new(modifier.SuccessRate + offsetRate);

    public TooltipData GetTooltipData() =>
        new(GameConfig.ADVENTURE_LOCALIZE_TABLE, $"auto_explore_item_{id:00}_name", KEY_DES) { contentParam = [Texts.Compose($"{offsetRate:0%}")] };
}

public readonly record struct EmptyAutoModeItem : IAutoModeItemRule
{
    public AutoModeModifier Apply(AutoModeModifier modifier) => modifier;

    public TooltipData? GetTooltipData() => null;
}
