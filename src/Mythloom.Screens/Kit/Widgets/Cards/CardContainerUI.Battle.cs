using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The card during a battle, with its current cost, effects and souls.</summary>
public partial class CardContainerUI
{
    static readonly SKColor Cheaper = Colour.Good;

    CardMarks? _marks;
    CardCharge? _water, _lightning;
    Surface? _veil;
    CardBehaviorData? _shown;
    bool _isAffordable = true;

    /// <summary>How far the card has faded, 0 to 1. It fades into darkness instead of becoming transparent, so that no card below it shines through.</summary>
    public float Fading
    {
        set
        {
            if (value > 0) _veil ??= Paper.Add(new Surface(static size => new CardVeil(size)) { Name = "Veil" });
            _veil?.Alpha = value;
        }
    }

    public void InitCardInCombat(CardBehaviorData card)
    {
        if (Draw(card, isSocketShown: false)) SetCardData(card, false);
    }

    /// <summary>Updates a card that is already shown.</summary>
    /// <param name="isUpdateMod">Also updates the rules text, which may include the change.</param>
    public void SetCardData(CardBehaviorData card, bool isUpdateMod)
    {
        data = card.ToData();
        _shown = card;
        if (isUpdateMod) RefreshDescription(card);
        SetCost(card);
        int soul = card.cardExecutingInfo.combo;
        // In a hand the number is known, and 0 is one too.
        if (card.owner is null || card.SoulType == ComboType.None) SetSoul(soul);
        else Souls = (soul < 0 ? (int)card.GetOwnerEnergy() - soul - 1 : soul).ToString(CultureInfo.InvariantCulture);
        ShowMarks(card);
    }

    public void SetCost(CardBehaviorData card)
    {
        (Cost, CostType) = (GetCost(card), card.CostType);
        SetCostPlayable(card.GetOwnerEnergy() >= card.GetCost());
    }

    /// <summary>Shows a cost that cannot be paid in red, and one that is lower than usual in green.</summary>
    public void SetCostPlayable(bool isPlayable)
    {
        _isAffordable = isPlayable;
        CostReduction = _shown?.cardExecutingInfo.costMod ?? 0;
        CostColour = !isPlayable ? Colour.OutOfMana : _shown?.cardExecutingInfo.costMod > 0 ? Cheaper : null;
    }

    /// <summary>Darkens a card that cannot be played, but leaves the cost bright if that is the reason.</summary>
    public void SetUsable(bool isPlayable) => Darkness = !isPlayable ? CardDarkness.All : _isAffordable ? CardDarkness.None : CardDarkness.AllButCost;

    public void RefreshDescription(CardBehaviorData card) => Rules = CardNumbers.Fill(RulesOf(card), card);

    /// <summary>
    /// A card with a negative cost in its row uses up everything that is available, even if it asks for a minimum. Costs in Health and Block are in hundredths.
    /// </summary>
    public static string GetCost(CardBehaviorData card)
    {
        float cost = card.Cost;
        if (card.CardEffects.Contains(CardEffect.DynamicCost) && card.GetDefaultModStackByIndex(card.IsDynamicCost) < 0) return "???";
        if (card.record is { cost: < 0 }) return "X";
        if (cost > 0 && card.CostType is CardCostType.HP or CardCostType.Block)
            return card is { owner: not null, deckIndex: DeckIndex.InHand }
                ? Write(card.GetCost())
                : Texts.Compose($"{cost * card.cardExecutingInfo.costModifier / 100:0.##%}");
        return Write(cost);

        static string Write(float number) => Texts.Compose($"{number}");
    }

    static string RulesOf(CardBehaviorData card)
    {
        string rules = CardLocalizer.Description(card.id);
        card.ProcessDes(ref rules);
        // A range such as "6 - 24" stays on one line.
        return rules.Replace(" - ", "\u00A0-\u00A0");
    }

    protected override void OnArtChanged(CardLook look)
    {
        _marks?.Fit(look);
        if (_water is { On: true }) ShowWater(_shown!);
    }

    /// <summary>Most cards never have marks or many charges, so their nodes are created on first use.</summary>
    void ShowMarks(CardBehaviorData card)
    {
        if (CardMarks.HasAny(card)) _marks ??= Paper.Add(new CardMarks());
        if (Look is { } look) _marks?.Fit(look);
        _marks?.Show(card);
        if (card.HydroChargeCount >= CardBehaviorData.HYDRO_CHARGE_FIRST_STAGE) ShowWater(card);
        else _water?.On = false;
        if (card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID) >= CardBehaviorData.LIGHTNING_CHARGE_FULL)
            ShowCharge(ref _lightning, "Lightning", 1.8f, static phase => new CardLightning(phase));
        else _lightning?.On = false;
    }

    /// <summary>The water rises until the card has so many charges that it returns to the draw pile.</summary>
    void ShowWater(CardBehaviorData card)
    {
        const int most = 10;
        var (window, share) = (CardLook.WindowOf(card.record!.cardType.FirstOrDefault()), Look?.PictureShare ?? 1);
        var types = Look is { HasTypesInLines: true } ? Look : null;
        float level = .15f + .35f * Math.Min(card.HydroChargeCount, most) / most;
        ShowCharge(ref _water, "Water", 3.6f, phase => new CardWater(window, share, level, types, (float)phase / CardCharge.Phases));
    }

    void ShowCharge(ref CardCharge? charge, string name, float seconds, Func<int, Ornament> paint)
    {
        // Directly above the face, so that it never covers the counters.
        if (charge is null) Paper.Insert(charge = new CardCharge(this, seconds) { Name = name }, 1);
        charge.Show(paint);
    }
}
