using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The possible content of a card pack, with the probability of each rarity and card. A click on a card shows the probabilities of its gems.</summary>
public sealed class CardPackInfoPopup : PanelPopup
{
    const float CardScale = .72f, SideX = 190;

    readonly PackPicture packPreview = new(280) { Anchor = Anchor.TopLeft, Pivot = Anchor.Top, Place = new(SideX, -70) };
    readonly Label _rates = new(Theme.Type.Strong with { Size = 27 }) { Anchor = Anchor.TopLeft, Pivot = Anchor.Top, Place = new(SideX, -380), Width = 290 };
    readonly ScrollGrid<PackCard> _cardContainer;
    readonly CardGemRatingPopup _gemRatingPopup = new();
    CardPackInfoPopupParam? _param;
    CardPackGachaResultWeight _table = null!;

    public CardPackInfoPopup() : base(new(1660, 920), "")
    {
        _rates.Align = Anchor.Top;
        _cardContainer = new(new(226, 356), () => new(OnClickCard), (cell, i) => cell.Show(_param!.PackCards[i], ChanceOf(_param.PackCards[i])))
        {
            Anchor = Anchor.BottomRight, Place = new(-30, 22), Size = new(1270, 846),
        };
        Panel.Add(packPreview, _rates, _cardContainer);
        Add(_gemRatingPopup);
    }

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not CardPackInfoPopupParam pack) return;
        (_param, _table) = (pack, new(pack.Record, ConfigController.ConfigGachaCardPack));
        packPreview.Show(pack.Record.id);
        _cardContainer.Show(pack.PackCards.Count);
        WriteTexts();
    }

    protected override void WriteTexts()
    {
        if (_param?.Record is not { } record) return;
        Panel.Title = CardPackNameLocalizer.GetPackNameLocalize(record.id);
        var lines = Enum.GetValues<CardRarity>().Zip(record.GetRate(ConfigController.ConfigCardData), static (rarity, rate) =>
            Texts.Compose($"{Tinted.Text(Texts.General(rarity.ToString().ToLowerInvariant()), Metal.Of(rarity)[0])}: {rate:0.#%}"));
        string pity = record.pityCount > 0 ? Texts.General("pack_banner_pity_des", record.pityCount) : "";
        _rates.Text = Texts.Compose($"{Texts.Join("\n", lines)}\n\n<size=21>{Tinted.From(Colour.Muted)}{pity}\n\n{Texts.General("pack_gem_hint")}");
    }

    string ChanceOf(Int2 card) => RateViewElement.Percent(_table.GetCardChance(card.x));

    void OnClickCard(Int2 card) => _gemRatingPopup.OnShow(card, ChanceOf(card), _table.GetGemChances(card.x));

    sealed class PackCard : Node
    {
        readonly CardContainerUI _card = new() { Anchor = Anchor.Centre, Place = new(0, 20), Scale = new(CardScale), ClickSound = "press" };
        readonly Tag _chance = new(size: 21) { Anchor = Anchor.Bottom };
        Int2 _id;

        public PackCard(Action<Int2> clicked)
        {
            (Size, _card.Clicked) = (new(226, 356), () => clicked(_id));
            Add(_card, _chance);
        }

        public void Show(Int2 id, string chance)
        {
            _id = id;
            _chance.Text = chance;
            Name = $"Pack card {id.x}";
            _card.Init(new CardCollectionData(id, 0, 1), isShowGem: false);
            _card.ShowAmount(false);
        }
    }
}
