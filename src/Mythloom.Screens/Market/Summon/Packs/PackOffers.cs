using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Some of the card packs that are for sale this week, with their prices.</summary>
sealed class PackOffers : Button
{
    const int Most = 3;
    const float PackSide = 230, PriceRoom = 84;

    readonly Row _packs = new() { Anchor = Anchor.Centre, Spacing = Space.Large };
    readonly List<PackOffer> _offers = [];

    public PackOffers()
    {
        Name = "Pack offers";
        Size = new(Most * (PackSide + Space.Large), PackSide + PriceRoom);
        ClickSound = "press";
        HoverSound = "hover";
        Motion = new AdvanceButtonMotion(Add(new Node { Fill = true }.With(_packs)));
    }

    public void Show()
    {
        PackShopElementData[] offers = [.. CardPackShopAPI.GetData().Where(static offer => !offer.IsSoldOut).Take(Most)];
        foreach (var (i, pack) in _offers.Use(offers.Length, () => _packs.Add(new PackOffer()))) pack.Show(offers[i]);
    }

    sealed class PackOffer : Node
    {
        readonly PackPicture _picture = new(PackSide) { Anchor = Anchor.Top };
        readonly PriceTagUI _price = new() { Anchor = Anchor.Bottom };

        public PackOffer()
        {
            Size = new(PackSide, PackSide + PriceRoom);
            Add(_picture, _price);
        }

        public void Show(PackShopElementData offer)
        {
            _picture.Show(offer.Record.reward.id);
            _price.Init(offer.Cost);
        }
    }
}
