using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A price: what is paid and how much, in red while the player can't. It follows the purse by itself.</summary>
public class CostCurrencyUI : Node
{
    const string TooDear = "<#FF7E7E>";

    readonly Row _row = new() { Align = Anchor.Centre };
    readonly Picture iconCurrency;
    readonly Label txtCost;
    readonly List<IDisposable> _listening = [];
    InventoryAddess _inventoryAddess;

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

    /// <summary>Paid in place of the cost as long as there is enough of it; <see cref="Item.Free"/> for none.</summary>
    public Item PriorityCost { get; private set; }

    /// <summary>What the player would pay now.</summary>
    public Item ShownCost => PriorityCost != Item.Free && DataAPIController.IsHavingEnoughItem(_inventoryAddess, PriorityCost) ? PriorityCost : Cost;

    public bool IsAffordable => DataAPIController.IsHavingEnoughItem(_inventoryAddess, ShownCost);

    /// <summary>The price or the purse is another one.</summary>
    public Action? Changed { get; set; }

    /// <summary>Takes the place of the text's colour; null for that of the style.</summary>
    public SKColor? TextColour { get => txtCost.Colour; set => txtCost.Colour = value; }

    /// <summary>Multiplied into the icon, which shines too brightly for lit paper.</summary>
    public SKColor IconColour { get => iconCurrency.Colour; set => iconCurrency.Colour = value; }

    public void Init(Item cost, InventoryAddess inventoryAddess) => Init(Item.Free, cost, inventoryAddess);

    public void Init(Item priorityCost, Item costDefault, InventoryAddess inventoryAddess = InventoryAddess.General)
    {
        (PriorityCost, Cost, _inventoryAddess) = (priorityCost, costDefault, inventoryAddess);
        Listen();
        Refresh();
    }

    protected override void OnEnabled()
    {
        Listen();
        Refresh();
    }

    protected override void OnDisabled() => StopListening();

    void Refresh()
    {
        var cost = ShownCost;
        iconCurrency.Art = Item.GetIcon(cost);
        string amount = cost.amount.ToString(CultureInfo.InvariantCulture), red = IsAffordable || cost == Item.Free ? "" : TooDear;
        txtCost.Text = cost.itemType == ItemType.ClassCurrency ? $"{amount}/{red}{Held(cost.id)}" : red + amount;
        Changed?.Invoke();
    }

    int Held(int idClass) => DataAPIController.TryGetData(PathOf(Cost), idClass, out int amount) ? amount : 0;

    void Listen()
    {
        StopListening();
        if (!Active) return;
        foreach (var cost in new[] { PriorityCost, Cost }.Where(static cost => cost != Item.Free))
            _listening.Add(DataTrigger.RegisterValueChange(
                cost.itemType == ItemType.Currency ? $"{PathOf(cost)}/{StringUtility.ToKey((CurrencyType)cost.id)}" : PathOf(cost), _ => Refresh()));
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
