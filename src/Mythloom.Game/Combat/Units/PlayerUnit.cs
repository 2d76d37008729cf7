using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The hero of a battle: a unit with mana, souls, piles, skills and a form.</summary>
public partial class PlayerUnit : UnitIngame
{
    public const int COST_TO_TRANSFORM = 2;

    public PlayerComboManager playerComboManager { get; protected set; } = null!;

    public PlayerUnitSkillManager skillManager { get; protected set; } = new();

    public PlayerUnitDrawManager playerDeckManager { get; protected set; } = null!;

    /// <summary>The hero's other figure, -1 for none.</summary>
    public int currentForm { get; set; } = -1;

    public bool isUsingForm { get; set; } = true;

    public bool isAllowToSwapForm { get; set; } = true;

    public int levelEnhance { get; set; }

    public int NumberOfCardsPlayedInBattle { get; protected set; }

    public event Action<int>? OnNumberOfCardsPlayedInBattleChanged;

    public void SaveDeckData() => throw new NotImplementedException();
    public void CollectAchievementData() => throw new NotImplementedException();
    public void AddTurnCounterOnly(UnitCounterType counterIndex, int index, int value) => throw new NotImplementedException();
    public void PlayCard(ICardContainer card, bool isAuto, Action? onFail, bool isTriggerCondition, bool isForetell) => throw new NotImplementedException();
    public void OnTryToPlayCard(ICardContainer card, CardBehaviorData data, Action? onSuccess) => throw new NotImplementedException();
    public void DeniedCardByBuff(ICardContainer card, CardBehaviorData data) => throw new NotImplementedException();
    public void RemoveCardThatDiscard(ICardContainer card) => throw new NotImplementedException();
    public void FinishDiscard(List<ICardContainer> result, ModifyHandType type) => throw new NotImplementedException();
    public void SubmitDiscardCards(List<ICardContainer> result, ModifyHandType type) => throw new NotImplementedException();
    public void AddCardNonTransform(int x, int y, int gemID) => throw new NotImplementedException();
    public void AddCard(int x, int y, int gemID, DeckIndex deckIndex, int time) => throw new NotImplementedException();
    public void InsertCard(ICardContainer card, int index, CardBehaviorData cardData, bool isDrawing, bool isInsertAfterCancelDiscard) => throw new NotImplementedException();
    public void InsertCards(List<ICardContainer> cards, bool isTransforming) => throw new NotImplementedException();
    public void AddCardToDrawPile(CardBehaviorData card) => throw new NotImplementedException();
    public void AddCardToDiscardPile(CardBehaviorData card) => throw new NotImplementedException();
    public void AddCardToDiscardPile(List<CardBehaviorData> cards) => throw new NotImplementedException();
    public void AddUniqueDiscard(List<CardBehaviorData> cards) => throw new NotImplementedException();
    public void ModifyCard(ICardContainer card) => throw new NotImplementedException();
    public void OnApplyPreviewDraw(List<(CardBehaviorData, Vector2)> cards, Action? callback) => throw new NotImplementedException();
    public void SetDrawSeed(int seed, bool isSave) => throw new NotImplementedException();
    public int GetDiscardableCard() => throw new NotImplementedException();
    public int GetUnqueDiscardableCard() => throw new NotImplementedException();
    public void ForceAddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => throw new NotImplementedException();
    public void SetActiveEarthEssence(bool isActive) => throw new NotImplementedException();
    public bool SwapFormSkin(out bool isUsingForm) => throw new NotImplementedException();
    public bool TrySwitchForm() => throw new NotImplementedException();

    void Unused() => OnNumberOfCardsPlayedInBattleChanged?.Invoke(0);
}
