using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;
using SkiaSharp;

namespace Mythloom.Game.Effects;

/// <summary>One card of a battle: its row in the table and everything that has happened to this copy.</summary>
public sealed class CardBehaviorData : IExecuterSourceData, ICardInstance, ICloneable, IDisposable
{
    /// <summary>From so many hydro charges on, lightning charges added to the card count twice and it works when discarded.</summary>
    public const int HYDRO_CHARGE_FIRST_STAGE = 5;

    public const int LIGHTNING_CHARGE_ID = 6;
    public const int HYDRO_CHARGE_ID = 18;

    /// <summary>Turn ends the card has stayed in hand since it last changed its pile.</summary>
    public int lifeTime;

    public bool isOriginal;
    public bool IsNeedToRefreshDes;

    /// <summary>The card's view must be drawn anew; the view clears it.</summary>
    public bool IsDirty;

    /// <summary>The view's own mark.</summary>
    public bool IsShowed;

    public bool IsEscalated;
    public bool IsMirrored;
    public List<CardBehaviorModifier> mods = [];
    public List<CardModifierGem> gems = [];
    public ConfigCardDataRecord? record;
    public IUnit? owner;
    public DeckIndex deckIndex;
    public CardExecutingInfo cardExecutingInfo;
    public CardBehaviorModifier[]? defaultMod;
    public CardDataUIListerner? listerner;

    /// <summary>What the card turns into at the next chance; (0, 0) for nothing.</summary>
    public Int2 NeededToTransformTo;

    public int HydroChargeCount;

    /// <summary>Its owner allows it to be played now.</summary>
    public bool IsPlayable = true;

    public bool IsEcho;

    /// <summary>Places of the rolled cost and the rolled value among <see cref="defaultMod"/>, -1 without one.</summary>
    public int IsDynamicCost = -1;

    public int IsDynamicValue = -1;

    public CardBehaviorData(CardInHandData data, IUnit? owner, DeckIndex deckIndex) => throw new NotImplementedException();

    /// <summary>Works out nothing yet: call <see cref="OnAdded"/> or <see cref="Refresh"/> before the card is read.</summary>
    public CardBehaviorData(Int2 id, IUnit? owner, DeckIndex deckIndex) => throw new NotImplementedException();

    public CardBehaviorData(ConfigCardDataRecord record, IUnit? owner, DeckIndex deckIndex) => throw new NotImplementedException();

    public Int2 id => record?.id ?? Int2.Zero;

    public float Cost => cardExecutingInfo.cost;

    public CardCostType CostType => cardExecutingInfo.costType;

    public List<CardEffect> CardEffects => cardExecutingInfo.cardEffects;

    public List<CardType> CardType => cardExecutingInfo.cardType;

    public ComboType SoulType => cardExecutingInfo.soulType;

    public CardConsumeType CardConsumeType => cardExecutingInfo.consumeType;

    /// <summary>The cost in whole mana, whatever it is paid with.</summary>
    public int RawCost => throw new NotImplementedException();

    Int2 ICardInstance.CardID => id;

    IReadOnlyList<int> ICardInstance.Gems => throw new NotImplementedException();

    /// <summary>What has to be paid: Health and Block as points, not as the percentage on the card.</summary>
    public float GetCost() => throw new NotImplementedException();

    public int GetModStack(int id) => throw new NotImplementedException();

    /// <summary>-1 when there is none.</summary>
    public int GetDefaultModStackByIndex(int index) => throw new NotImplementedException();

    /// <summary>0 without a gem.</summary>
    public int GetGemID() => throw new NotImplementedException();

    /// <summary>The rolled cost and the rolled value, each -1 without one.</summary>
    public Int2 GetDynamicValue() => throw new NotImplementedException();

    public float GetOwnerEnergy() => throw new NotImplementedException();

    public SKColor GetHighlightColor() => throw new NotImplementedException();

    public CardInHandData ToData() => throw new NotImplementedException();

    public void AddMod(int id, int stack) => throw new NotImplementedException();

    public void AddMod(ConfigCardBehaviorModifierRecord rc, int stack) => throw new NotImplementedException();

    public void AddMod(CardBehaviorModifier mod) => throw new NotImplementedException();

    /// <summary>Adds without working the card out again.</summary>
    public void AddMods(List<CardBehaviorModifier> additionalMods) => throw new NotImplementedException();

    public void MulMod(int id, float mul) => throw new NotImplementedException();

    public void RemoveMod(int idMod) => throw new NotImplementedException();

    /// <summary>Does nothing when the card has a gem already.</summary>
    public void AddGem(int id) => throw new NotImplementedException();

    public void Transform(ConfigCardDataRecord record) => throw new NotImplementedException();

    public void Transform(Int2 id) => throw new NotImplementedException();

    public void SetListener(CardDataUIListerner? listener) => throw new NotImplementedException();

    /// <summary>The card is about to be played by itself.</summary>
    public void SetAutoActive() => throw new NotImplementedException();

    /// <summary>The owner's Health has changed; both in percent.</summary>
    public void OnHPChanged(float old, float current) => throw new NotImplementedException();

    /// <summary>The card was drawn, or made straight into the hand or a pile.</summary>
    public void OnAdded() => throw new NotImplementedException();

    public void OnSwapPipe(DeckIndex index) => throw new NotImplementedException();

    /// <summary>For cards in hand. True when the card's view must be drawn anew or the card wants to turn into another.</summary>
    public bool OnStartTurn() => throw new NotImplementedException();

    /// <summary>For cards in hand.</summary>
    public void OnEndTurn() => throw new NotImplementedException();

    /// <summary>After a play.</summary>
    public void OnExecuted() => throw new NotImplementedException();

    /// <summary>Works the card out anew.</summary>
    public void Refresh() => throw new NotImplementedException();

    public void SetDynamicValue(int cost, int value) => throw new NotImplementedException();

    public void RerollDynamicCost() => throw new NotImplementedException();

    public void RerollDynamicValue() => throw new NotImplementedException();

    public void SetDynamicValueAsTheirRange(bool isHighest) => throw new NotImplementedException();

    public void ProcessDes(ref string des) => throw new NotImplementedException();

    /// <summary>The steps that come with a play beside the card's own: those of gems, and the echo.</summary>
    public List<ExecuterTargetData> GetBonusExecuter(bool isFirstExecute, int diceRolled) => throw new NotImplementedException();

    /// <summary>The step that adds a copy of a card.</summary>
    public static ExecuterTargetData Echo(int idX, int idY) => throw new NotImplementedException();

    public CardBehaviorData Clone() => throw new NotImplementedException();

    object ICloneable.Clone() => Clone();

    public void Dispose()
    {
    }
}
