using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Gacha;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>The screen of a banner, whose rules are in a <see cref="SummonBanner"/>. It also represents the banner in the result view.</summary>
public abstract class GachaBannerContainer : Node, IGachaManager
{
    protected GachaBannerContainer(GachaBannerType type, SKColor dye, MaterialIconKind sign, bool hasShuttle = true)
    {
        Fill = true;
        Type = type;
        Sign = sign;
        Add(Loom = new BannerLoom(dye, OnClickShowRate, hasShuttle));
    }

    public GachaBannerType Type { get; }

    /// <summary>The icon of its tab.</summary>
    public MaterialIconKind Sign { get; }

    public int Index { get; private set; }

    /// <summary>The parameters that open this banner.</summary>
    public virtual GachaViewData ViewData => new(Type);

    /// <summary>Whether its buttons say “Open” instead of “Summon”.</summary>
    public virtual bool Opens => false;

    public virtual bool HasPulls => !IsLimitPull;

    public GachaManager GachaManager => Banner.GachaManager;

    public bool IsLimitPull => Banner.IsLimitPull;

    public virtual string GetBannerKey => "";

    public int MaxPullLeft => Banner.MaxPullLeft;

    protected abstract SummonBanner Banner { get; }

    protected abstract string Title { get; }

    protected BannerLoom Loom { get; }

    protected BannerMotion bannerMotion { get; init; } = new();

    /// <summary>Null if the banner is used outside the summon screen.</summary>
    protected GachaView? View { get; private set; }

    public virtual void Initialize(GachaView gachaView, int i, AnimatedToggle tab)
    {
        View = gachaView;
        Index = i;
        On = false;
        tab.Name = $"{Type} tab";
    }

    /// <summary>Called each time the summon screen opens while this banner is available.</summary>
    public virtual void SetupTab(AnimatedToggle tab) => tab.Caption = Title;

    /// <summary>Called each time the banner is selected.</summary>
    /// <param name="bannerParam">The id with which the screen was opened if it belongs to this kind of banner, otherwise -1.</param>
    public abstract void OnSetup(int bannerParam);

    public virtual void OnShow(Action? callback = null)
    {
        On = true;
        View?.ShowPrices(this);
        PlayEntrance(callback);
    }

    public virtual void OnHide()
    {
        bannerMotion.OnHide();
        On = false;
    }

    /// <summary>Called when the summon screen closes.</summary>
    public virtual void OnHideView() { }

    public virtual bool IsOpen() => Banner.IsOpen;

    /// <summary>The currencies to display.</summary>
    public virtual List<Item> GetCost() => [.. new[] { PriceOf(false).First, GachaManager.x1GachaCost }.Where(static cost => cost.id != 0)];

    /// <summary>For each displayed currency, the action of its plus button, if any.</summary>
    public virtual List<Action?> GetAction() => [];

    public abstract void OnClickShowRate();

    public SummonPrice PriceOf(bool isMany) => Banner.PriceOf(isMany);

    public void OnClickGacha1Time() => Pull(isMany: false);

    public void OnClickGacha10Time() => Pull(isMany: true);

    public void OnGacha1Time() => Pull(isMany: false);

    public void OnGacha10Time() => Pull(isMany: true);

    public bool IsEnoughToSummonx1() => IsEnough(isMany: false);

    public bool IsEnoughToSummonx10() => IsEnough(isMany: true);

    public void OnBackFromGachaResult() { }

    protected static void ShowRates(ProbabilityPopupParam rates) => PopupController.instance.ShowPopup(rates);

    protected virtual void PlayEntrance(Action? callback) => bannerMotion.OnShow(callback);

    protected virtual bool IsEnough(bool isMany) => PriceOf(isMany).Payable is not null;

    /// <summary>Shows the reason why a summon is not possible.</summary>
    protected virtual void Refuse(bool isMany)
    {
        if (Banner.CanPull) IServicePresenter.Current.HandleNotEnoughCurrency(PriceOf(isMany).Otherwise);
        else FlashNoti.OnShow("banner_cannot_pull");
    }

    protected virtual void ShowResults(List<GachaResultData> results) =>
        ViewController.instance.OnSwitchView(new GachaResultViewData(this, results, ViewData));

    protected void Pull(bool isMany)
    {
        if (Banner.Pull(isMany) is { } results) ShowResults(results);
        else Refuse(isMany);
    }
}
