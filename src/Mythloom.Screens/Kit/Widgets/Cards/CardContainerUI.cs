using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>Shows a card from its table row, a deck or the collection.</summary>
public partial class CardContainerUI : CardFace
{
    static readonly TextStyle AmountStyle = Theme.Type.Number(34);

    readonly Label _amount;

    public CardContainerUI() =>
        Add(_amount = new Label(AmountStyle) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -26), Wraps = false, On = false });

    /// <summary>Null before the first card, and after <see cref="ResetID"/>.</summary>
    public CardInHandData? data { get; private set; }

    /// <summary>The colour of the souls that the card gives.</summary>
    public ComboType SoulType => _shown?.SoulType ?? ComboType.None;

    /// <summary>The area of the rarity, so that a tutorial can point at it.</summary>
    public Node RarityArea => field ??= Add(new Node { Anchor = Anchor.Top, Pivot = Anchor.Centre, Size = new(110, 20) });

    /// <summary>The area of the card types, so that a tutorial can point at it.</summary>
    public Node TypeArea => field ??= Add(new Node { Anchor = Anchor.Top, Place = new(0, -234), Size = new(230, 35) });

    public void Init(ConfigCardDataRecord data, bool isShowGem) => Init(new CardInHandData(data.id), isShowGem);

    /// <param name="isShowGem">Also shows an empty socket.</param>
    public void Init(CardInHandData id, bool isShowGem)
    {
        if (!ConfigController.ConfigCardData.HasRecord(id.id)) Log.Error($"No card {id.id.x},{id.id.y}; its back is shown.");
        Init(new CardBehaviorData(id, null, DeckIndex.InDeck), isShowGem);
        data = id;
    }

    /// <summary>For cards outside the hand: a reduced cost is green and an increased one red, whether or not it can be paid.</summary>
    public void Init(CardBehaviorData data, bool isShowGem)
    {
        if (!Draw(data, isShowGem)) return;
        (Cost, CostType) = (GetCost(data), data.CostType);
        CostReduction = data.cardExecutingInfo.costMod;
        CostColour = data.cardExecutingInfo.costMod switch { > 0 => Cheaper, < 0 => Colour.Bad, _ => null };
        SetSoul(data.cardExecutingInfo.combo);
    }

    /// <summary>Shows a stack of the collection with its amount.</summary>
    public void Init(CardCollectionData id, bool isShowGem)
    {
        Init(new CardInHandData(id.id, CardInHandData.DYNAMIC_COST_DEFAULT, 0, true, null, id.gemId == 0 ? [] : [id.gemId]), isShowGem);
        SetAmount(id.amount, true);
    }

    /// <summary>The look of a card, which smaller pictures of it use as well.</summary>
    public static CardLook LookOf(ConfigCardDataRecord record) => new(
        CardLocalizer.GetName(record.id), CardLocalizer.Types(record), Pictures.Find(StringUtility.ToCardKey(record.id)),
        Theme.Soul.Of(record.cardVisualType), CardLook.WindowOf(record.cardType.FirstOrDefault()), record.rarity)
    { ClassId = record.classId };

    /// <summary>Paints a card in advance for each scale at which it will rest, so that no frame has to wait for it.</summary>
    public static Task Prepare(Int2 id, params ReadOnlySpan<float> scales)
    {
        if (ConfigController.ConfigCardData.GetRecordByKeySearch(id) is not { } record) return Task.CompletedTask;
        CardArt art = new(LookOf(record));
        List<Task> tasks = [];
        foreach (float scale in scales) tasks.Add(art.PrepareExactly(scale));
        return Task.WhenAll(tasks);
    }

    /// <summary>A negative value means as many souls as mana was paid, plus a fixed number.</summary>
    public void SetSoul(int soul) => Souls = soul switch
    {
        0 => "",
        -1 => "X",
        < -1 => $"X +{-soul - 1}",
        _ => soul.ToString(CultureInfo.InvariantCulture),
    };

    public void ShowAmount(bool isShown) => _amount.On = isShown;

    public void SetAmount(int amount, bool showAmount)
    {
        _amount.Text = $"x{amount}";
        ShowAmount(showAmount);
    }

    public void ResetID()
    {
        (data, _shown) = (null, null);
        foreach (var sign in (ReadOnlySpan<Node?>)[_marks, _water, _lightning]) sign?.On = false;
        ShowAmount(false);
        ShowBack();
    }

    /// <summary>Tooltip entries for the keywords of the rules text, and for a cost of X.</summary>
    /// <remarks>In a battle, the source of a calculated number replaces the general explanation of its stat.</remarks>
    public List<TooltipData> GetDescriptionKeywordData() =>
        _shown is null ? [] : CardNumbers.Explain(RulesOf(_shown), _shown).Concat(RulesLabel.GetTooltipData())
            .Concat(_shown.record is { cost: < 0 } ? [TooltipData.Keyword("x_cost")] : []).WithoutRepetition();

    /// <summary>Repaints name and types, which are part of the picture, and rebuilds the rules text.</summary>
    protected override void OnLanguageChanged()
    {
        if (_shown?.record is not { } record) return;
        Show(LookOf(record) with { IsMirrored = _shown.IsMirrored });
        RefreshDescription(_shown);
    }

    /// <summary>Updates everything except cost and souls. Returns false for an unknown card, which is shown face down.</summary>
    bool Draw(CardBehaviorData card, bool isSocketShown)
    {
        if (card.record is not { } record)
        {
            ResetID();
            return false;
        }
        data = card.ToData();
        _shown = card;
        _isAffordable = true;
        Fading = 0;
        ShowAmount(false);
        Show(LookOf(record) with { IsMirrored = card.IsMirrored });
        ShowGem(card.GetGemID(), record.cardVisualType, isSocketShown);
        RefreshDescription(card);
        ShowMarks(card);
        return true;
    }

    void ShowGem(int gem, CardVisualType family, bool isSocketShown)
    {
        var pictures = ResourceLoader.instance;
        Gem = family == CardVisualType.GodUnique ? null
            : gem != 0 ? pictures.GetAttachmentGemSprite(gem)
            : isSocketShown ? pictures.GetDefaultAttachmentGemSprite(family) : null;
    }
}
