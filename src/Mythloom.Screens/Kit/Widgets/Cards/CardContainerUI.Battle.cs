using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The card of a battle: what it costs, does and feeds right now.</summary>
public partial class CardContainerUI
{
    static readonly SKColor Cheaper = Colour.Good;

    CardMarks? _marks;
    CardBehaviorData? _shown;
    bool _isAffordable = true;

    CardMarks Marks => _marks ??= Add(new CardMarks());

    public void InitCardInCombat(CardBehaviorData card)
    {
        data = card.ToData();
        ShowAmount(false);
        if (card.record is not { } record)
        {
            ShowBack();
            return;
        }
        Show(LookOf(record));
        ShowGem(card.GetGemID(), record.cardVisualType, isSocketShown: false);
        RefreshDescription(card);
        SetCardData(card, false);
    }

    /// <summary>For a card that is shown already.</summary>
    /// <param name="isUpdateMod">What changed may be told in its rules.</param>
    public void SetCardData(CardBehaviorData card, bool isUpdateMod)
    {
        data = card.ToData();
        _shown = card;
        if (isUpdateMod) RefreshDescription(card);
        SetCost(card);
        int mana = (int)card.GetOwnerEnergy(), soul = card.cardExecutingInfo.combo;
        SetSoul(soul < 0 && card.owner is not null ? mana - soul - 1 : soul);
        Marks.Show(card);
    }

    public void SetCost(CardBehaviorData card)
    {
        Cost = GetCost(card);
        SetCostPlayable(card.GetOwnerEnergy() >= card.GetCost());
    }

    /// <summary>A price that can't be paid is red; one that is lower than usual is green.</summary>
    public void SetCostPlayable(bool isPlayable)
    {
        _isAffordable = isPlayable;
        CostColour = !isPlayable ? Colour.TooDear : _shown?.cardExecutingInfo.costMod > 0 ? Cheaper : null;
    }

    /// <summary>Night falls on a card that can't be played, but not on the price if that is the reason.</summary>
    public void SetUsable(bool isPlayable) => Veil = !isPlayable ? CardVeil.All : _isAffordable ? CardVeil.None : CardVeil.AllButCost;

    public void RefreshDescription(CardBehaviorData card)
    {
        string rules = CardTexts.Description(card.id);
        card.ProcessDes(ref rules);
        Rules = CardNumbers.Fill(rules, card);
    }

    /// <summary>Outside a battle, too, a card reads as its gem makes it.</summary>
    void WorkInGem(CardInHandData kept)
    {
        CardBehaviorData card = new(new CardInHandData(kept.id) { gems = kept.gems }, null, DeckIndex.InDeck);
        RefreshDescription(card);
        Cost = GetCost(card);
        SetSoul(card.cardExecutingInfo.combo);
    }

    public static string GetCost(CardBehaviorData card)
    {
        float cost = card.Cost;
        if (card.CardEffects.Contains(CardEffect.DynamicCost) && card.GetDefaultModStackByIndex(card.IsDynamicCost) < 0) return "???";
        if (cost < 0) return "X";
        if (cost > 0 && card.CostType is CardCostType.HP or CardCostType.Block)
            return card is { owner: not null, deckIndex: DeckIndex.InHand } ? Write(card.GetCost()) : Write(cost) + "%";
        return Write(cost);

        static string Write(float number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
