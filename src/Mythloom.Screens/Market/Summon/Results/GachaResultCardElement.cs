using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>A card from a card pack, which is never converted.</summary>
sealed class GachaResultCardElement : GachaResultElement
{
    static readonly SKColor EPIC_GLOW_COLOR = new(204, 110, 255), LEGEND_GLOW_COLOR = new(255, 245, 138);

    readonly CardContainerUI _card = new() { Anchor = Anchor.Centre, Scale = new(CardSize.X / CardFace.FullSize.X) };

    public GachaResultCardElement() => Face.Add(_card);

    protected override double RevealSeconds => .9;

    protected override double PaperSeconds => 2 * Turn;

    protected override SKColor Light => Rarity switch { ItemRarity.Epic => EPIC_GLOW_COLOR, ItemRarity.Legendary => LEGEND_GLOW_COLOR, _ => base.Light };

    CardCollectionData Card => new(Data.item);

    public override ItemType GetElementType() => ItemType.CardCollection;

    protected override (ItemRarity Rarity, Puppet? Puppet, MaterialIconKind Sign) Describe(Item item)
    {
        var record = ConfigController.ConfigCardData.GetRecordByKeySearch(Card.id)!;
        return ((ItemRarity)(record.rarity - CardRarity.Common), null, record.cardType.FirstOrDefault() switch
        {
            CardType.Attack => MaterialIconKind.Sword,
            CardType.Defense => MaterialIconKind.Shield,
            _ => Soul.Of(record.cardVisualType).Icon,
        });
    }

    protected override void SetupFace()
    {
        _card.Init(Card, isShowGem: false);
        _card.ShowAmount(false);
    }

    protected override Sequence AddConversion(Sequence conversion) => conversion;

    protected override void ShowInfo() =>
        PopupController.instance.ShowPopup(new CardCollectionInfoPopupParam(Card));
}
