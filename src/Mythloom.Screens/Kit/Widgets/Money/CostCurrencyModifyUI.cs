using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>A stepper and a buy button whose price is a unit price times the count. The caller has to subtract the price.</summary>
public class CostCurrencyModifyUI : Node
{
    readonly QuantityStepper changeNumberUnit = new() { Anchor = Anchor.Top };
    readonly PriceButton _buy;
    InventoryAddess _inventoryAddess;
    Action<int>? _onClickCallback;

    public CostCurrencyModifyUI()
    {
        Size = new(360, 160);
        Add(changeNumberUnit, _buy = new PriceButton(Texts.General("buy")) { Anchor = Anchor.Bottom, Clicked = OnClick });
        changeNumberUnit.UpdateValueEvent = changeNumberUnit.Typing =
            count => _buy.Price.Init(new(Cost.itemType, Cost.id, count * Cost.amount), _inventoryAddess);
    }

    public Item Cost { get; private set; }

    /// <summary>Target of coin animations.</summary>
    public Node CurrencyPivot => _buy.Price;

    /// <param name="onClickBuyCallBack">Called with the total price.</param>
    public void Init(Item cost, InventoryAddess inventoryAddess, Action<int> onClickBuyCallBack)
    {
        Cost = cost;
        _inventoryAddess = inventoryAddess;
        _onClickCallback = onClickBuyCallBack;

        // Larger counts would overflow the total.
        changeNumberUnit.Init(0, int.MaxValue / Math.Max(1, cost.amount));
    }

    public void OnClick()
    {
        int total = _buy.Price.Cost.amount;
        if (total < 1) return;
        if (_buy.Price.IsAffordable) _onClickCallback?.Invoke(total);
        else PopupController.instance.ShowPopup(CommonPopupParam.ConfirmInformationPopup(null, "warning", "not_enough_material"));
    }
}
