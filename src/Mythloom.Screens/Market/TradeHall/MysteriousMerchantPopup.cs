using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Anansi's hall: an entrance and four shops, with common scenery, tabs and currencies.</summary>
public sealed class MysteriousMerchantPopup : BasePopup
{
    public const int ArcanumIndex = 1, ClassShopIndex = 2, MileageIndex = 3, CardPackIndex = 4;

    readonly TradeShopPopupContent[] contents;
    readonly Tabs tabToggles = new(ShopScene.TabWidth, isColumn: true) { Anchor = Anchor.Top };
    readonly ShopLockPopup lockConditionPopup = new();
    readonly RoundButton _help = new(MaterialIconKind.Help, 30) { Name = "Help", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-70, -72) };
    readonly PanelTweening _tween;
    Param? _param;
    int _currentTabIndex = -1;

    public MysteriousMerchantPopup()
    {
        openAudio = "hand_bell";
        Add(Scene = new(.96f, Hide), Purchase, lockConditionPopup);
        TradeShopPopupContent[] shops =
            [new MysteriousMerchantContainer(this), new MysteriousClassShopContainer(this), new MileageElementContainer(this), new CardPackShop(this)];
        contents = [new SelectContentTradeShopContainer(this, shops), .. shops];
        foreach (var content in contents) Scene.Table.Add(content);
        foreach (var shop in shops) tabToggles.AddTab("", shop.Look.Sign).Name = $"Tab {shop.Name}";
        Scene.Table.Add(_help);
        Scene.TabArea.Add(tabToggles);
        (tabToggles.Changed, tabToggles.Refused) = (tab => OnSwitchTab(tab + 1), tab => contents[tab + 1].OnRefused());
        _help.Clicked = () => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam(Current.KeyHelpPopup()!));
        _tween = new(this, Scene.Table);
    }

    public ShopScene Scene { get; }

    public PurchaseItemMysteriousShopPopup Purchase { get; } = new();

    TradeShopPopupContent Current => contents[_currentTabIndex];

    public override void OnSetup(IPopupParam? param)
    {
        (_param, Scene.Interactable) = (param as Param?, true);
        for (int i = 0; i < tabToggles.Count; i++) tabToggles[i].ForceSet(false, sendCallback: false);
        ShowTabs();
    }

    public override void OnShowPopup()
    {
        _tween.OnShow();
        OnSwitchTab(0);
        if (_param is { DirectShopIndex: >= ArcanumIndex and <= CardPackIndex and int shop }) OnClickTab(shop);
    }

    public override void OnHidePopup(Action callback)
    {
        TooltipSystem.HideOpen();
        var onHide = _param?.OnHideMerchantCallback;
        (_param, Scene.Interactable) = (null, false);
        _tween.OnHide(() =>
        {
            On = false;
            callback();
            onHide?.Invoke();
        });
    }

    /// <summary>Opens a shop, or shows its unlock condition.</summary>
    public void OnClickTab(int index) => tabToggles.Select(index - 1);

    /// <summary>Shows the unlock condition of a shop, and a button for each way to meet it.</summary>
    public void ShowLock(TradeShopPopupContent shop, params (string Caption, Action GoTo)[] ways) => lockConditionPopup.Show(shop.UnlockConditionKey()!, ways);

    /// <summary>Closes the hall and opens the view of a gate, unless the gate is closed.</summary>
    public static void GoTo(Gate gate) => GoTo(gate, () => gate.TryEnter());

    public static void GoTo<TParam>(ViewGate<TParam> gate, TParam param) where TParam : ViewParam => GoTo(gate, () => gate.TryEnter(param));

    public static void GoTo<TParam>(DataGate<TParam> gate, TParam param) => GoTo(gate, () => gate.TryEnter(param));

    static void GoTo(Access gate, Action enter)
    {
        if (!gate.Check()) return;
        PopupController.instance.HideAllPopup();
        enter();
    }

    protected override void OnEnabled() => PopupController.OnPopupIndexHideEvent.Add(OnPopupHidden);

    protected override void OnDisabled()
    {
        PopupController.OnPopupIndexHideEvent.Remove(OnPopupHidden);
        foreach (var content in contents) content.On = false;
        _currentTabIndex = -1;
    }

    /// <summary>A purchase can unlock a shop, for example the first one that gives mileage.</summary>
    void OnPopupHidden(PopupIndex popup) => ShowTabs();

    void ShowTabs()
    {
        foreach (var (i, shop) in contents[1..].Index())
        {
            tabToggles[i].Caption = shop.LocalizedName();
            tabToggles[i].SetState(shop.IsUnlocked);
            tabToggles.SetShown(i, shop.IsShown);
        }
    }

    void OnSwitchTab(int index)
    {
        if (index == _currentTabIndex) return;
        if (_currentTabIndex >= 0) Current.On = false;
        if (_currentTabIndex == 0) tabToggles.SlideIn(new(0, Space.Huge));
        _currentTabIndex = index;
        Scene.TabArea.On = index > 0;
        Scene.Title = Current.LocalizedName();
        _help.On = Current.KeyHelpPopup() != null;
        Scene.Say($"anansi_{Current.Name}");
        ClickJudge.OnChanged(Current);
        Current.On = true;
        Current.Show();
    }

    /// <param name="OnHideMerchantCallback">Called when the hall has closed.</param>
    /// <param name="DirectShopIndex">The shop that is opened at once; -1 for the entrance.</param>
    public readonly record struct Param(Action? OnHideMerchantCallback, int DirectShopIndex = -1) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.MysteriousMerchantPopup;
    }
}
