using System.Runtime.CompilerServices;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using SkiaSharp;

namespace Mythloom.Game.Effects;

/// <summary>
/// One card in a battle: its table row and everything that has happened to this copy. After each change its current values are calculated anew from
/// the row.
/// </summary>
public sealed partial class CardBehaviorData : IExecuterSourceData, ICardInstance, ICloneable
{
    /// <summary>With this many hydro charges, lightning charges added to the card count twice and the card acts when discarded.</summary>
    public const int HYDRO_CHARGE_FIRST_STAGE = 5;

    /// <summary>With this many hydro charges, the card returns to the draw pile when discarded.</summary>
    public const int HYDRO_CHARGE_SECOND_STAGE = 10;

    /// <summary>From this number of lightning charges on, the card runs once more, and is shown as charged.</summary>
    public const int LIGHTNING_CHARGE_FULL = 10;

    public const int LIGHTNING_CHARGE_ID = 6;
    public const int HYDRO_CHARGE_ID = 18;

    /// <summary>While a unit has this buff, cards that are played automatically run one time less.</summary>
    const int AutomaticCardsBuff = 25001;

    /// <summary>With this buff, every second card has another colour.</summary>
    const int SecondCardsBuff = 37;

    public static readonly SKColor PURE_COLOR = (SKColor)new SKColorF(0.5647849f, 0.4951940f, 0.9811321f);
    public static readonly SKColor NORMAL_COLOR = (SKColor)new SKColorF(0.4549020f, 0.9921569f, 1);

    /// <summary>The light behind a card in hand while a condition of it is met.</summary>
    public static readonly SKColor TRIGGER_COLOR = (SKColor)new SKColorF(1, 0.9568628f, 0.4392157f);

    public static readonly SKColor REMIND_COLOR = (SKColor)new SKColorF(0.8705883f, 0.9686275f, 0.9686275f);

    static readonly string AutomaticCardsKey = StringUtility.ToBuffKey(AutomaticCardsBuff), SecondCardsKey = StringUtility.ToBuffKey(SecondCardsBuff);

    /// <summary>Number of turn ends the card has spent in hand since it last changed its pile.</summary>
    public int lifeTime;

    public bool isOriginal;

    /// <summary>The rolled value has changed since the description was made.</summary>
    public bool IsNeedToRefreshDes;

    /// <summary>The card's view must be redrawn; the view resets it.</summary>
    public bool IsDirty;

    /// <summary>Set and read by the card's view only.</summary>
    public bool IsShowed;

    public bool IsEscalated;

    /// <summary>Why it costs more than its own price.</summary>
    public MinimumCost MinimumCost;

    /// <summary>Whether it costs nothing by itself: its own price and gems make it free, not a discount that was paid for with another card.</summary>
    public bool IsFree;

    /// <summary><see cref="IsFree"/> at the moment when it was taken from the hand to be played.</summary>
    public bool IsTakenForFree;

    public bool IsMirrored;
    public List<CardBehaviorModifier> mods = [];
    public List<CardModifierGem> gems = [];
    public ConfigCardDataRecord? record;
    public IUnit? owner;
    public DeckIndex deckIndex;
    public CardExecutingInfo cardExecutingInfo;

    /// <summary>Modifiers that every copy of the card has.</summary>
    public CardBehaviorModifier[]? defaultMod;

    public CardDataUIListerner? listerner;

    /// <summary>The card it will turn into at the next opportunity; (0, 0) for none.</summary>
    public Int2 NeededToTransformTo;

    public int HydroChargeCount;

    /// <summary>The cards that the player gave up for the play that this copy repeats. Copies of it don't have them.</summary>
    public List<CardBehaviorData>? Given;

    /// <summary>False while its owner forbids playing it.</summary>
    public bool IsPlayable = true;

    /// <summary>Whether it will be played for nothing, or not at all because the turn is lost. Only known of the enemy's next cards.</summary>
    public bool IsMissing;

    /// <summary>Whether it waits for the turn after, because the next one is lost. Only known of the enemy's next cards.</summary>
    public bool IsPutOff;

    /// <summary>Whether it will hit nothing and change nothing, because its condition is not met. Only known of the enemy's next cards.</summary>
    public bool IsIdle;

    /// <summary>Stands for any card in a forecast, which doesn't know what will be drawn.</summary>
    public bool IsUnknown;

    /// <summary>A copy replaces it when it is played, so it goes to no pile.</summary>
    public bool IsEcho;

    /// <summary>Indices of the rolled cost and the rolled value in <see cref="defaultMod"/>, -1 if there is none.</summary>
    public int IsDynamicCost = -1;

    public int IsDynamicValue = -1;

    public CardBehaviorData(CardInHandData data, IUnit? owner, DeckIndex deckIndex)
    {
        this.owner = owner;
        this.deckIndex = deckIndex;
        isOriginal = data.isOriginal;
        IsMirrored = data.isMirrored;
        lifeTime = data.lifeTime;
        record = ConfigController.ConfigCardData.GetRecordByKeySearch(data.id);
        foreach (var mod in data.mods)
        {
            mods.Add(new(mod.id, mod.currentStack));
            if (mod.id == HYDRO_CHARGE_ID) HydroChargeCount = mod.currentStack;
        }
        foreach (int gem in data.gems)
        {
            if (gem > 0) gems.Add(new(gem));
        }
        if (owner is not null) InitDefaultMod(data.dynamicCost, data.dynamicValue);
        else if (data.dynamicCost >= 0 || data.dynamicValue >= 0) InitRolledMod(data.dynamicCost, data.dynamicValue);
        GetCardExecuterInfo(isFirstTime: true);
    }

    /// <summary>Doesn't calculate the card yet: call <see cref="OnAdded"/> or <see cref="Refresh"/> before reading it.</summary>
    public CardBehaviorData(Int2 id, IUnit? owner, DeckIndex deckIndex)
    {
        this.owner = owner;
        this.deckIndex = deckIndex;
        record = ConfigController.ConfigCardData.GetRecordByKeySearch(id);
        if (record is not null) cardExecutingInfo = new(record);
        if (owner is not null) InitDefaultMod(-1, -1);
    }

    public CardBehaviorData(ConfigCardDataRecord record, IUnit? owner, DeckIndex deckIndex)
    {
        this.owner = owner;
        this.deckIndex = deckIndex;
        this.record = record;
        if (owner is not null) InitDefaultMod(-1, -1);
        GetCardExecuterInfo(isFirstTime: true);
    }

    CardBehaviorData(CardBehaviorData card)
    {
        IsDynamicCost = card.IsDynamicCost;
        IsDynamicValue = card.IsDynamicValue;
        record = card.record;
        owner = card.owner;
        deckIndex = card.deckIndex;
        IsPlayable = card.IsPlayable;
        lifeTime = card.lifeTime;
        HydroChargeCount = card.HydroChargeCount;
        isOriginal = card.isOriginal;
        IsMirrored = card.IsMirrored;
        IsTakenForFree = card.IsTakenForFree;
        foreach (var mod in card.mods) mods.Add(mod.Clone());
        gems.AddRange(card.gems);
        defaultMod = card.defaultMod is null ? null : Array.ConvertAll(card.defaultMod, mod => mod.Clone());
        GetCardExecuterInfo(isFirstTime: false);
    }

    public Int2 id => record?.id ?? Int2.Zero;

    public float Cost => cardExecutingInfo.cost;

    public CardCostType CostType => cardExecutingInfo.costType;

    public List<CardEffect> CardEffects => cardExecutingInfo.cardEffects;

    public List<CardType> CardType => cardExecutingInfo.cardType;

    public ComboType SoulType => cardExecutingInfo.soulType;

    public CardConsumeType CardConsumeType => cardExecutingInfo.consumeType;

    /// <summary>Whether it goes to a pile after it is played. Consumed cards, purged cards and echoes do not.</summary>
    public bool GoesToPile => CardConsumeType == CardConsumeType.Normal && !IsEcho;

    /// <summary>Whether it returns to the draw pile when discarded.</summary>
    public bool ReturnsToDrawPile => HydroChargeCount >= HYDRO_CHARGE_SECOND_STAGE;

    /// <summary>The cost converted to whole mana, whatever it is paid with.</summary>
    public int RawCost => (int)Cost / (CostType is CardCostType.Mana or CardCostType.EarthEssence ? 1 : CombatConfig.ConvertCost(CardCostType.HP, 1));

    Int2 ICardInstance.CardID => id;

    IReadOnlyList<int> ICardInstance.Gems => gems.ConvertAll(gem => gem.ID);

    /// <summary>The amount to pay: Health and Block in points, not as the percentage on the card.</summary>
    public float GetCost() => CostType is CardCostType.HP or CardCostType.Block && owner is not null
        ? MathF.Ceiling(owner.unitHealthManager.MaxHp * cardExecutingInfo.costModifier * Cost / 100)
        : Cost;

    public int GetModStack(int id)
    {
        foreach (var mod in defaultMod ?? [])
        {
            if (mod.ID == id) return mod.currentStack;
        }
        return Find(id)?.currentStack ?? 0;
    }

    /// <summary>-1 when there is none.</summary>
    public int GetDefaultModStackByIndex(int index) => defaultMod is not null && (uint)index < (uint)defaultMod.Length ? defaultMod[index].currentStack : -1;

    /// <summary>0 without a gem.</summary>
    public int GetGemID() => gems.Count > 0 ? gems[0].ID : 0;

    /// <summary>The rolled cost and the rolled value, each -1 without one.</summary>
    [UnusedByGame]
    public Int2 GetDynamicValue() => new(GetDefaultModStackByIndex(IsDynamicCost), GetDefaultModStackByIndex(IsDynamicValue));

    public float GetOwnerEnergy() => owner?.GetEnergy(CostType) ?? Cost;

    public SKColor GetHighlightColor() =>
        owner is { CardPlayedInTurn: var played } && int.IsOddInteger(played) && owner.GetStackBuff(SecondCardsKey) > 0 ? PURE_COLOR : NORMAL_COLOR;

    public CardInHandData ToData() => new(id, GetDefaultModStackByIndex(IsDynamicCost), lifeTime, isOriginal, mods.ConvertAll(mod => mod.ToData()),
        gems.ConvertAll(gem => gem.ID))
    {
        dynamicValue = GetDefaultModStackByIndex(IsDynamicValue),
        isMirrored = IsMirrored,
    };

    public CardBehaviorData Clone() => new(this);

    object ICloneable.Clone() => Clone();

    /// <summary>
    /// True for cards that look the same to the player: same age and id, and b has every gem and modifier of a, whatever the stacks. Lists compare
    /// references instead.
    /// </summary>
    public static bool operator ==(CardBehaviorData? a, CardBehaviorData? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null || b is null) return false;
        return a.lifeTime == b.lifeTime && a.id == b.id && a.IsMirrored == b.IsMirrored &&
            a.gems.TrueForAll(gem => b.gems.Exists(other => other.ID == gem.ID)) &&
            a.mods.TrueForAll(mod => b.Find(mod.ID) is not null);
    }

    public static bool operator !=(CardBehaviorData? a, CardBehaviorData? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public override string ToString() => string.Join('\n',
        [$"{id} life time: {lifeTime} + cost : {Cost} ({(isOriginal ? "Original" : "Copy")})", .. mods.Select(mod => $"\t- {mod}")]);

    CardBehaviorModifier? Find(int id)
    {
        foreach (var mod in mods)
        {
            if (mod.ID == id) return mod;
        }
        return null;
    }
}
