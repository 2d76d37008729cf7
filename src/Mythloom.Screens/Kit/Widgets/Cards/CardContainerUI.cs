using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>The face of one card of the game, wherever it lies: from its row in the table, from a deck or from the collection.</summary>
public partial class CardContainerUI : CardFace
{
    static readonly TextStyle AmountStyle = Theme.Type.Number(34);

    readonly Label _amount;

    public CardContainerUI() =>
        Add(_amount = new Label(AmountStyle) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -26), Wraps = false, On = false });

    /// <summary>None before the first card, and after <see cref="ResetID"/>.</summary>
    public CardInHandData? data { get; private set; }

    public void Init(ConfigCardDataRecord data, bool isShowGem) => Init(new CardInHandData(data.id), isShowGem);

    /// <param name="isShowGem">Shows an empty socket, too.</param>
    public void Init(CardInHandData id, bool isShowGem)
    {
        data = id;
        ShowAmount(false);
        if (!ConfigController.ConfigCardData.TryGetRecordByKeySearch(id.id, out var record))
        {
            Log.Error($"No card {id.id.x},{id.id.y}; its back is shown.");
            ShowBack();
            return;
        }
        Show(LookOf(record));
        Rules = CardTexts.Description(record.id);
        Cost = GetCost(record);
        SetSoul(record.soul);
        ShowGem(id.GetGemID(), record.cardVisualType, isShowGem);
        if (id.GetGemID() > 0) WorkInGem(id);
    }

    /// <summary>A stack of the collection, with its amount.</summary>
    public void Init(CardCollectionData id, bool isShowGem)
    {
        Init(new CardInHandData(id.id, CardInHandData.DYNAMIC_COST_DEFAULT, 0, true, null, id.gemId == 0 ? [] : [id.gemId]), isShowGem);
        SetAmount(id.amount, true);
    }

    /// <summary>What a card of this kind looks like, for smaller pictures of it as well.</summary>
    public static CardLook LookOf(ConfigCardDataRecord record) => new(
        CardTexts.GetName(record.id), CardTexts.Types(record), Pictures.Find(StringUtility.ToCardKey(record.id)),
        Theme.Soul.Of(record.cardVisualType), CardLook.WindowOf(record.cardType.FirstOrDefault()), record.rarity);

    /// <summary>Paints a card ahead, for each scale at which it will be seen, so that no frame has to wait for it.</summary>
    public static Task Prepare(Int2 id, params ReadOnlySpan<float> scales)
    {
        if (ConfigController.ConfigCardData.GetRecordByKeySearch(id) is not { } record) return Task.CompletedTask;
        CardArt art = new(LookOf(record));
        List<Task> tasks = [];
        foreach (float scale in scales) tasks.Add(art.Prepare(scale));
        return Task.WhenAll(tasks);
    }

    /// <summary>Less than nothing takes all that there is; Health and Block are paid in hundredths.</summary>
    public static string GetCost(ConfigCardDataRecord record) =>
        record.cardEffects.Contains(CardEffect.DynamicCost) ? "???"
        : record.cost < 0 ? "X"
        : record is { cost: > 0, costType: CardCostType.HP or CardCostType.Block } ? $"{record.cost}%"
        : record.cost.ToString(CultureInfo.InvariantCulture);

    /// <summary>Below 0 a card feeds as many souls as mana was paid, and some more.</summary>
    public void SetSoul(int soul) => Souls = soul switch
    {
        0 => "",
        -1 => "X",
        < -1 => $"X+{-soul - 1}",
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
        data = null;
        ShowAmount(false);
        ShowBack();
    }

    /// <summary>What the rules name, for a tooltip beside the card.</summary>
    public List<TooltipData> GetDescriptionKeywordData() => RulesLabel.GetTooltipData();

    void ShowGem(int gem, CardVisualType family, bool isSocketShown)
    {
        var pictures = ResourceLoader.instance;
        Gem = family == CardVisualType.GodUnique ? null
            : gem != 0 ? pictures.GetAttachmentGemSprite(gem)
            : isSocketShown ? pictures.GetDefaultAttachmentGemSprite(family) : null;
    }
}
