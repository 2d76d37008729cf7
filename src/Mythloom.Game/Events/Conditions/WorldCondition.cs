/*
 * Turns condition data, a type plus a list of numbers, into an object that can be asked for its
 * current state or followed through a callback. GetCondition picks the subclass by type and by how
 * many parameters the list pattern needs, so CheckCurrency with two numbers falls through to null.
 * Whoever creates a condition owns it: subscribe, read IsMet, and dispose it at the end.
 * GetConditionValue does all this for a single check, without subscribing.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using static Mythloom.Game.Config.WorldConditionType;

namespace Mythloom.Game.Events;

/// <summary>A condition on the state of the run, used by relics, curses and special events. Those that follow the world map must be disposed.</summary>
public abstract class WorldCondition : IDisposable
{
    /// <summary>
    /// Null while nobody listens, so subclasses must allow for that when they report a new state.
    /// The private setter leaves subscribing and clearing to this base class.
    /// </summary>
    protected Action<bool>? OnMetConditionChanged { get; private set; }

    /// <summary>Creates a condition that keeps itself up to date. Null for an unknown type, or if parameters are missing.</summary>
    public static WorldCondition? GetCondition(SpecialEventConditionData condition) => (condition.type, condition.paramaters) switch
    {
        (CurrentMap, [var map, ..]) => new WorldEnterMapCodition(map),
        (MapDepth, [var depth, ..]) => new MapDepthCodition(depth),
        (ItemAvailable, [var item, ..]) => new ItemAvailableCondition(item),
        (PlayingCharacter, var heroes) => new PlayingCharacterCondition(heroes),
        (NotPlayingCharacter, var heroes) => new NotPlayingCharacterCondition(heroes),
        (FightingCharacter, [var enemy, ..]) => new FightingCharacterCondition(enemy),
        (EnemyAvailable, [var enemy, ..]) => new EnemyAvailableCondition(enemy),
        (WorldConditionType.PlayingMaleCharacter, _) => new PlayingMaleCharacter(),
        (StageMod10, var digits) => new StageMod10NotEqualCondition(digits),
        (PassFakeMerchant, [var count, ..]) => new PassFakeMerchantCondition(count),
        (AllGemHas, [var count, ..]) => new AllGemHasCondition(count),
        (WorldInfoCacheDataCompare, [var value, var key, var operation, ..]) =>
            new WorldInfoCacheDataCompareCondition(value, (WorldInfoKey)key, (ComparerOperation)operation),
        (WorldConditionType.CharacterRaceAvailable, [var race, ..]) => new CharacterRaceAvailable((CharacterRace)race),
        (WorldItemInRange, [var item, var range, ..]) => new WorldItemInRangeCondition(item, range),
        (FightingCharacterRace, var races) => new FightingCharacterRaceCondition(races),
        (StayInMap, _) => new StayInMapCondition(),
        (HighestEndlessStage, [var stage, ..]) => new HighestEndlessStageCondition(stage),
        (CampaignMapFinish, [var map, ..]) => new CampaignMapFinishCondition(map),
        (CheckCurrency, [var currency, var value, var operation, ..]) =>
            new CheckCurrencyCondition((CurrencyType)currency, value, (ComparerOperation)operation),
        (StageMod10Equal, var digits) => new StageMod10EqualCondition(digits),
        (EveryNumberOfStage, [var stages, ..]) => new EveryAmountStageCondition(stages),
        (PlayingClass, var classes) => new PlayingClassCondition(classes),
        (CardInDeck, [var card, ..]) => new CardInDeckCondition(card),
        (HoldingWorldItem, var held) => new HoldingWorldItemCondition(condition.Key, held is not [0]),
        (StoryDue, _) => new StoryDueCondition(),
        _ => null,
    };

    /// <summary>Checks a condition once. The condition to stay on a map needs to be followed over time, so it is false here.</summary>
    public static bool GetConditionValue(SpecialEventConditionData condition)
    {
        // Disposed on return, after IsMet has been evaluated; a null result is skipped by the
        // using statement.
        using var live = GetCondition(condition);
        // Unknown types and missing parameters count as not met: MapDepth with an empty list gives
        // null, hence false.
        return live is not (null or StayInMapCondition) && live.IsMet();
    }

    public abstract bool IsMet();

    /// <summary>
    /// The listener isn't called with the present state, so read IsMet for the starting value.
    /// Adding the same listener twice makes it run twice per change.
    /// </summary>
    public void RegisteringMetConditionChanged(Action<bool> listener) => OnMetConditionChanged += listener;

    [UnusedByGame]
    public void UnRegisteringMetConditionChanged(Action<bool> listener) => OnMetConditionChanged -= listener;

    /// <summary>
    /// Overrides that release their own subscriptions should also call this one, or the listeners
    /// stay attached.
    /// </summary>
    public virtual void Dispose()
    {
        // Drops all listeners at once, so they needn't be unregistered one by one before disposal.
        OnMetConditionChanged = null;
        GC.SuppressFinalize(this);
    }
}
