using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Exchanges generic coins for event tokens, or shows that there are not enough, or reports tokens that were exchanged when an event ended.</summary>
public sealed class ExchangeGachaCurrencyPopup : PanelPopup
{
    const float RowHeight = 150, MostRows = 4;

    readonly Label contentTxt = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -64), Size = new(760, 90), Align = Anchor.Centre,
    };

    readonly ScrollGrid<ExchangeCurrencyUIElement> _rows;
    readonly QuantitySlider slider = new() { Anchor = Anchor.Bottom, Place = new(0, 160) };
    readonly PriceButton exchangeBtn = new("", isCall: true) { Name = "Exchange", Anchor = Anchor.Bottom, Place = new(0, 44), Width = 400 };
    List<(Item From, Item To, ConfigCurrencyExchangeRecord? Rate)> _shown = [];
    ExchangeGachaCurrencyPopupParam? _param;
    ConfigCurrencyExchangeRecord? _configRecord;

    public ExchangeGachaCurrencyPopup() : base(new(900, 600), "")
    {
        _rows = new(new(520, RowHeight - Space.Large), static () => new(), (row, i) => row.OnSetup(_shown[i].From, _shown[i].To, _shown[i].Rate))
        {
            Anchor = Anchor.Top, Place = new(14, -150), MaxColumns = 1,
        };
        (slider.UpdateValueEvent, exchangeBtn.Clicked) = (UpdateButton, OnClickExchange);
        Panel.Add(contentTxt, _rows, slider, exchangeBtn);
    }

    bool IsNormal => _param?.ContentId == ExchangeGachaCurrencyPopupParam.Normal;

    int Amount => IsNormal ? slider.Value : _param!.ExchangeAmount;

    public override void OnSetup(IPopupParam? param)
    {
        if ((_param = param as ExchangeGachaCurrencyPopupParam) is null) return;
        _rows.Clear();
        (slider.On, exchangeBtn.On) = (IsNormal, IsNormal || _param.ContentId == ExchangeGachaCurrencyPopupParam.Fixed);
        if (exchangeBtn.On) SetupExchange(_param.FromItems[0], _param.ToItems[0]);
        else SetupNotice(_param);

        _rows.Size = new(700, Math.Min(_shown.Count, MostRows) * RowHeight + Space.Huge);
        Panel.Height = 190 + _rows.Height + (slider.On ? 130 : 0) + (exchangeBtn.On ? 100 : 0);
        _rows.Show(_shown.Count);
    }

    public override void Hide()
    {
        if (!PopupController.instance.IsHiding(this)) PopupController.instance.HidePopup(index, _param?.OnHide);
    }

    /// <summary>Does nothing, because the title depends on the content.</summary>
    protected override void WriteTexts() { }

    void SetupExchange(Item from, Item to)
    {
        _configRecord = _param!.Config?.TryFindExchangeRate(from, to);
        (Panel.Title, exchangeBtn.Caption.Text) = (Texts.General("exchange_token_title", Item.GetItemNameOnly(to)), Texts.General("exchange_btn"));
        if (IsNormal)
        {
            int most = _configRecord is { Left: > 0 } rate ? AmountMath.Fit((long)Item.GetItemAmount(from) * rate.Right / rate.Left) : 0;
            slider.Init(0, Math.Min(1, most), most);
            (contentTxt.Text, _shown) = (Texts.General("exchange_token_des"), [(from * 0, to * 0, _configRecord)]);
        }
        else
        {
            (from, to) = (PriceOf(Amount), new(to.itemType, to.id, Amount));
            (contentTxt.Text, _shown) = (Texts.General("exchange_missing_token", Item.GetNameAndAmount(from), Item.GetNameAndAmount(to)),
                [(from, to, _configRecord)]);
        }
        UpdateButton(Amount);
    }

    void SetupNotice(ExchangeGachaCurrencyPopupParam notice)
    {
        _shown = [.. notice.FromItems.Zip(notice.ToItems, (from, to) => (from, to, notice.Config?.GetRecordByKeySearch(from.id)))];
        Panel.Title = Texts.General("notice");
        contentTxt.Text = notice.ContentId switch
        {
            ExchangeGachaCurrencyPopupParam.Converted => Texts.General("convert_token_noti"),
            ExchangeGachaCurrencyPopupParam.ConvertedIntoGeneric => Texts.General("convert_into_generic_token_noti"),
            _ => Gates.Event.Unmet ?? Texts.General("not_enough_token", Texts.General("generic_token_name")),
        };
    }

    Item PriceOf(int amount) => Item.Currency(_param!.FromItems[0].id, _configRecord is null ? 0 : ExchangeCurrencyAPI.ExchangeToItem(_configRecord, amount));

    void UpdateButton(int value)
    {
        exchangeBtn.Price.Init(PriceOf(value), InventoryAddess.General);
        exchangeBtn.Interactable = value > 0;
    }

    void OnClickExchange()
    {
        var (exchange, amount) = (_param!, Amount);
        bool isDone = _configRecord is not null && ExchangeCurrencyAPI.TryExchangeToItem(_configRecord, amount);
        if (!isDone && !IsNormal && _configRecord is not null)
        {
            OnSetup(new ExchangeGachaCurrencyPopupParam(ExchangeGachaCurrencyPopupParam.NotEnough));
            return;
        }
        Hide();
        if (!isDone) return;
        if (IsNormal) IServicePresenter.Current.ShowRewards([new(_configRecord!.toItem.itemType, _configRecord.toItem.id, amount)], [], null);
        exchange.OnExchangeSuccess?.Invoke();
    }

    /// <summary>The given and the received item with their exchange rate.</summary>
    sealed class ExchangeCurrencyUIElement : Node
    {
        readonly RewardCell from = new(120) { Anchor = Anchor.Left }, to = new(120) { Anchor = Anchor.Right };
        readonly Label rateTxt = new(Theme.Type.Strong with { Size = 24 }) { Anchor = Anchor.Centre, Place = new(0, -38), Wraps = false };

        public ExchangeCurrencyUIElement()
        {
            Size = new(520, 120);
            Add(from, to, rateTxt, new Icon(MaterialIconKind.ArrowRightBold, 64, Colour.Lamp) { Anchor = Anchor.Centre, Place = new(0, 14) });
        }

        /// <summary>An amount of 0 is not shown.</summary>
        public void OnSetup(Item fromItem, Item toItem, ConfigCurrencyExchangeRecord? rate)
        {
            from.Init(fromItem, fromItem.amount > 0);
            to.Init(toItem, toItem.amount > 0);
            rateTxt.Text = rate is null ? "" : Texts.General("ratio", rate.Left, rate.Right);
        }
    }
}
