using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shop;

/// <summary>The six packs of a chain deal, connected by chain links in two rows.</summary>
public abstract class ChainDealPage : ShopPackcontainer
{
    const int Columns = 3;

    static readonly Vector2 Step = new(436, 336);

    readonly PackChain _chain;
    readonly ChainPackUIContainer[] packs;
    readonly Surface[] _links;
    readonly Node content = new() { Anchor = Anchor.Centre };
    readonly EventTimerCountdown _countdown = new(ShopPage.HeadStyle) { Anchor = Anchor.Centre, Wraps = false };

    protected ChainDealPage(string name, MaterialIconKind icon, SKColor dye, PackChain chain) : base(name, icon)
    {
        _chain = chain;
        var page = Add(new ShopPage(dye));
        page.Head.Add(_countdown, new LocalizeHelpPopupTrigger("chain_deal_info") { Name = "Help", Anchor = Anchor.Right });
        page.Goods.Add(content);
        _links = [.. Enumerable.Range(1, PackChain.CHAIN_LENGTH - 1).Select(pack => content.Add(new Surface(static size => new LinkFace(size, false))
        {
            Anchor = Anchor.Centre, Size = new(120, 36), Place = (PlaceOf(pack - 1) + PlaceOf(pack)) / 2, Angle = pack == Columns ? 90 : 0,
        }))];
        packs = [.. Enumerable.Range(0, PackChain.CHAIN_LENGTH).Select(pack =>
            content.Add(new ChainPackUIContainer(pack, OnClickSelectRewardPack, OnClickClaim) { Place = PlaceOf(pack) }))];
    }

    protected override string Key => $"{Name}_tab";

    protected abstract float SecondsLeft { get; }

    public override void OnShow()
    {
        base.OnShow();
        content.SlideIn(new(0, -Space.Huge));
        Setup();
    }

    protected abstract void ClaimPack(ChainPackUIData data);

    /// <summary>Called when the chain deal ends while its page is visible.</summary>
    protected abstract void OnEnded();

    protected override void OnWake() => _chain.Changed += OnChanged;

    protected override void OnDisabled() => _countdown.StopTime();

    protected override void OnDestroyed() => _chain.Changed -= OnChanged;

    static Vector2 PlaceOf(int pack) => Step * (pack < Columns ? new Vector2(pack - 1, .5f) : new(Columns + 1 - pack, -.5f));

    /// <summary>Updates the tab, even while another page is visible.</summary>
    void OnChanged()
    {
        if (Active) Setup();
        else if (View.Active) View.UpdateTab(index);
    }

    /// <summary>Discards a selected item that was not claimed, which also closes an open selection.</summary>
    void Setup()
    {
        if (PopupController.instance.IsActive(PopupIndex.SelectChainDealItemPopup)) PopupController.instance.HidePopup(PopupIndex.SelectChainDealItemPopup);
        if (!IsOpen())
        {
            OnEnded();
            return;
        }
        foreach (var (i, card) in packs.Index()) card.Setup(_chain.GetPack(i));
        foreach (var (i, link) in _links.Index())
        {
            bool isPassed = i < _chain.Data!.CurrentPack;
            link.Show(size => new LinkFace(size, isPassed));
        }
        _countdown.StartTime(0, SecondsLeft, ShopPage.Prefix("banner_ends_in"), null);
        View.UpdateTab(index);
    }

    void OnClickSelectRewardPack(ChainPackUIData data) => PopupController.instance.ShowPopup(new SelectChainDealItemPopup.PopupData(data.ID, data.SelectedItem,
        _chain.PoolOf(data.ID), (pack, item) => packs[pack].OnSetReward(item)));

    void OnClickClaim(ChainPackUIData data)
    {
        if (!IsOpen()) OnEnded();
        else if (data.State != PackState.Current) FlashNoti.OnShow("chain_deal_des");
        else if (data.SelectedItem.id <= 0) FlashNoti.OnShow("select_reward_warning");
        else ClaimPack(data);
    }

    sealed record LinkFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var left = Outlines.Pill(new(0, 4, Middle.X - 5, Size.Y - 4));
            using var right = Outlines.Pill(new(Middle.X + 5, 4, Size.X, Size.Y - 4));
            using var bar = Outlines.Pill(new(Middle.X - 18, Middle.Y - 2, Middle.X + 18, Middle.Y + 2));
            if (IsLit) canvas.DrawGlow(bar, Colour.Lamp, 18, 1);
            foreach (var link in (SKPath[])[left, right, bar]) canvas.DrawMetal(link, IsLit ? Metals.Gold : Metals.Iron, 6);
        }
    }
}
