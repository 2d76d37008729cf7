using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Shops;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Grants the daily free Phoenix Feathers.</summary>
public sealed class FeatherSupplyPopup : PanelPopup
{
    readonly Label content = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.TopLeft, Place = new(60, -56), Size = new(560, 76), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 24),
    };
    FeatherSupplyPopupParam? _data;
    bool _isAttemptToBuy;

    public FeatherSupplyPopup() : base(new(940, 720), "feather_supply_title") => Panel.Add(
        content,
        new CurrencyUIHeader(CurrencyType.PhoenixFeather) { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-60, -94) },
        new DailyGiftCards(DailyGift.Feathers, new(400, 520)) { Place = new(0, -52), Claimed = () => _isAttemptToBuy = true });

    public static void Open(FeatherSupplyPopupParam? param = null) =>
        PopupController.instance.ShowPopup(param ?? FeatherSupplyPopupParam.NonHandling());

    public override void OnSetup(IPopupParam? param)
    {
        (_data, _isAttemptToBuy) = (param as FeatherSupplyPopupParam, false);
        content.Text = _data is { needed: > 0 }
            ? Tinted.Text(Texts.General("feather_supply_needed", _data.needed), Colour.Unaffordable)
            : Texts.General("feather_supply_des");
    }

    public override void OnHidePopup(Action callback)
    {
        var (onHide, gotAny) = (_data?.onHide, _isAttemptToBuy);
        _data = null;
        base.OnHidePopup(() =>
        {
            callback();
            onHide?.Invoke(gotAny);
        });
    }
}
