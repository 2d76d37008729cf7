using System.Globalization;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A price with its currency, in red while the player cannot pay it. It updates itself when the player's money changes.</summary>
public class CostCurrencyUI : Node
{
    const float PackScale = 1.2f;

    readonly Row _row = new() { Align = Anchor.Centre };
    readonly Picture iconCurrency;
    readonly Label txtCost;
    readonly List<IDisposable> _listening = [];
    InventoryAddess _inventoryAddess;

    /// <summary>Shows the priority cost as long as the player has any of it, until the amounts next change.</summary>
    bool _prefersAnyPriority;

    public CostCurrencyUI(float letterSize = 26, SKColor? colour = null)
    {
        (Height, Blocks) = (letterSize * 1.3f, false);
        _row.Spacing = letterSize * .25f;
        Add(_row);
        _row.Add(iconCurrency = new Picture { Size = new(letterSize * 1.2f), Mode = PictureMode.Whole });
        _row.Add(txtCost = new Label(new(letterSize) { Weight = FontWeight.ExtraBold, Colour = colour ?? Colour.Text }) { Wraps = false });
        _row.SizeChanged += () => Width = _row.Width;
    }

    public Item Cost { get; private set; }

    /// <summary>Used instead of the normal cost as long as the player has enough of it; <see cref="Item.Free"/> for none.</summary>
    public Item PriorityCost { get; private set; }

    public Item ShownCost =>
        PriorityCost != Item.Free && Has(_prefersAnyPriority ? new(PriorityCost.itemType, PriorityCost.id, 1) : PriorityCost) ? PriorityCost : Cost;

    public bool IsAffordable => Has(ShownCost);

    /// <summary>Called when the price or the player's money has changed.</summary>
    public Action? Changed { get; set; }

    /// <summary>Overrides the text colour; null uses that of the style.</summary>
    public SKColor? TextColour { get => txtCost.Colour; set => txtCost.Colour = value; }

    /// <summary>Multiplied with the icon, which is too bright on light backgrounds.</summary>
    public SKColor IconColour { get => iconCurrency.Colour; set => iconCurrency.Colour = value; }

    /// <param name="cost">A currency, class coins or card packs.</param>
    public void Init(Item cost, InventoryAddess inventoryAddess)
    {
        if (cost.itemType is not (ItemType.Currency or ItemType.ClassCurrency or ItemType.CardPackCurrency))
            throw new ArgumentOutOfRangeException(nameof(cost), cost.itemType, "This kind of item is no price.");
        Init(Item.Free, cost, inventoryAddess);
    }

    public void Init(Item priorityCost, Item costDefault, InventoryAddess inventoryAddess) => Set(priorityCost, costDefault, inventoryAddess, false);

    /// <summary>If the player has some but not enough of the priority currency, its price is first shown in red.</summary>
    [UnusedByGame]
    public void Init(Item priorityCost, Item costDefault) => Set(priorityCost, costDefault, _inventoryAddess, true);

    protected override void OnEnabled()
    {
        Listen();
        Refresh();
    }

    protected override void OnDisabled() => StopListening();

    void Set(Item priorityCost, Item costDefault, InventoryAddess address, bool prefersAnyPriority)
    {
        PriorityCost = priorityCost;
        Cost = costDefault;
        _inventoryAddess = address;
        _prefersAnyPriority = prefersAnyPriority;
        Listen();
        Refresh();
    }

    void OnAmountChanged(object? _)
    {
        _prefersAnyPriority = false;
        Refresh();
    }

    void Refresh()
    {
        var cost = ShownCost;
        iconCurrency.Art = cost == Item.Free ? null : Item.GetIcon(cost);
        iconCurrency.Scale = new(cost.itemType == ItemType.CardPackCurrency ? PackScale : 1);
        string amount = cost.amount.ToString(CultureInfo.InvariantCulture), red = IsAffordable || cost == Item.Free ? "" : Tinted.From(Colour.Unaffordable);
        txtCost.Text = cost.itemType == ItemType.ClassCurrency ? $"{amount}/{red}{BigNumberVisualizer.ConvertCurrency(Held(cost))}" : red + amount;
        Changed?.Invoke();
    }

    bool Has(Item cost) => DataAPIController.IsHavingEnoughItem(_inventoryAddess, cost);

    int Held(Item coins) => DataAPIController.TryGetData(PathOf(coins), coins.id, out int amount) ? amount : 0;

    void Listen()
    {
        StopListening();
        if (!Active) return;
        foreach (var cost in new[] { PriorityCost, Cost }.Where(static cost => cost != Item.Free))
            _listening.Add(DataTrigger.RegisterValueChange(
                cost.itemType == ItemType.Currency ? $"{PathOf(cost)}/{StringUtility.ToKey((CurrencyType)cost.id)}" : PathOf(cost), OnAmountChanged));
    }

    void StopListening()
    {
        foreach (var handle in _listening) handle.Dispose();
        _listening.Clear();
    }

    string PathOf(Item cost) => (cost.itemType, _inventoryAddess) switch
    {
        (ItemType.CardPackCurrency, _) => DataPath.DIC_CARD_PACK_CURRENCY_DATA,
        (ItemType.ClassCurrency, InventoryAddess.Adventure) => DataPath.IN_RUN_CLASS_CURRENCY,
        (ItemType.ClassCurrency, _) => DataPath.DIC_CLASS_CURRENCY_DATA,
        (_, InventoryAddess.Adventure) => DataPath.IN_RUN_CURRENCY_DATA,
        _ => DataPath.DIC_CURRENCY_DATA,
    };
}
