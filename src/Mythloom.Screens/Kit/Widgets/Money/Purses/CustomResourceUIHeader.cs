using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Widgets;

/// <summary>A counter for varying resources: a currency, a card pack, or all dungeon keys.</summary>
public sealed class CustomResourceUIHeader : Counter, ITooltipShower
{
    const float TooltipGap = 20;

    IResourceUIProvider? _driven;
    Item _cost;

    /// <summary>Provides a tooltip when a counter without a plus is clicked.</summary>
    public IResourceTooltip? tooltipDriver { get; set; }

    Node ITooltipShower.gameObject => this;
    SpaceType ITooltipShower.spaceType => SpaceType.ScreenSpace;
    TooltipTurnOffType ITooltipShower.turnOffType => TooltipTurnOffType.Normal;

    /// <param name="onClickMore">If null, the counter has no plus.</param>
    public void Set(Item cost, Action? onClickMore = null)
    {
        More = onClickMore;
        if (_driven?.IsEqual(cost) == true) return;
        var provider = ProviderOf(cost.itemType, cost.id);
        _driven?.Dispose();
        _driven = provider;
        _cost = cost;
        Text = provider.GetCurrentValue();
        ShowKind(provider.Kind);
        provider.SubscribeChange(value => Text = BigNumberVisualizer.ConvertCurrency(value));
    }

    public void OnShowTooltip()
    {
        if (tooltipDriver != null && GlobalTooltipController.RegisteredTooltip(this))
            tooltipDriver.OnShow(_cost, iconCurrency.ScreenPlace - new Vector2(0, TooltipGap));
    }

    public void Hide() => tooltipDriver?.OnHide();

    protected override void OnClicked()
    {
        if (More == null) OnShowTooltip();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_driven != null) Text = _driven.GetCurrentValue();
    }

    protected override void OnDestroyed() => _driven?.Dispose();

    static IResourceUIProvider ProviderOf(ItemType itemType, int id) => itemType switch
    {
        ItemType.Currency => new CurrencyUIProvider((CurrencyType)id),
        ItemType.CardPackCurrency => new CardPackCurrencyUIProvider(id),
        ItemType.DungeonKey => new TotalDungeonKeyResourceUIProvider(),
        _ => throw new ArgumentOutOfRangeException(nameof(itemType), itemType, "No purse holds this kind of item."),
    };
}
