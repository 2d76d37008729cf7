using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>The currency that an event pays or takes, and how much of it. A mode that has its own hands it over at set-up and at every entry.</summary>
/// <param name="GetAmount">Called each time the amount is needed.</param>
public readonly record struct EventRewardSetting(CurrencyType currencyType, Func<int> GetAmount)
{
    /// <summary>The amount that the current stage pays in this currency.</summary>
    public static EventRewardSetting OfStage(CurrencyType type) => new(type, () => CurrencyRewardManager.GetStageRewardByType(type));
}
