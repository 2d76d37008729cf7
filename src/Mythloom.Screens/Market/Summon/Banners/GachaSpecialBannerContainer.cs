using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The merchant's banner for items. Its results are shown in the reward popup instead of the result view.</summary>
sealed class GachaSpecialBannerContainer : GachaBannerContainer
{
    const int MostGoods = 6;

    readonly PityBar _pity = new();
    readonly List<RewardCell> _goods = [];

    public GachaSpecialBannerContainer() : base(GachaBannerType.MerchantBanner, Soul.Cursed.Papers[3], MaterialIconKind.Spider)
    {
        bannerMotion = new InariBannerMotion(Loom);
        Loom.Pity.Add(_pity);
    }

    public override bool Opens => true;

    protected override SpecialBanner Banner { get; } = new();

    protected override string Title => Texts.General("banner_name_01");

    public override void OnSetup(int bannerParam)
    {
        Loom.Write(Title, Texts.General("banner_merchant_info"));
        Loom.ShowHeroes([Banner.Record.pityItem.id]);
        ShowPity(isGrowing: false);

        // An example of each kind of item, on both sides of the merchant.
        Item[] goods =
            [.. Banner.Record.pool.Select(entry => entry.item).DistinctBy(item => (item.itemType, item.itemType == ItemType.Currency ? item.id : 0))];
        foreach (var (i, cell) in _goods.Use(Math.Min(goods.Length, MostGoods), () => Loom.OtherFigures.Add(new RewardCell(112) { Anchor = Anchor.Centre })))
        {
            cell.Place = new(BannerLoom.StageX + (i % 2 == 0 ? -1 : 1) * (i / 2 == 1 ? 350 : 310), 205 - i / 2 * 150);
            cell.Init(goods[i]);
        }
    }

    public override void OnClickShowRate() => ShowRates(Banner.Rates);

    protected override void ShowResults(List<GachaResultData> results)
    {
        PopupController.instance.ShowPopup(new RewardPopupParam(results.ConvertAll(static result => result.Credited), []));
        ShowPity(isGrowing: true);
    }

    void ShowPity(bool isGrowing) => _pity.Show(GachaManager.pitySystem, Texts.General("banner_merchant_des", Banner.Record.pityCount), isGrowing);
}
