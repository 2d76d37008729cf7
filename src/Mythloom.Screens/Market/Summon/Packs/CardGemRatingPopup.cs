using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The probabilities of a card with each gem and without one. The card is shown with the selected gem.</summary>
sealed class CardGemRatingPopup : InnerPopup
{
    readonly CardContainerUI cardPreview = new() { Anchor = Anchor.Left, Place = new(70, 20), Blocks = false };
    readonly Tag cardRateTxt = new(size: 26) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(220, 60) };
    readonly ScrollGrid<GemRatingElement> _list;
    List<(int Gem, float Chance)> _gems = [];
    Int2 _currentCard;
    int? _currentGem;

    public CardGemRatingPopup() : base(new(1000, 680), "pack_gem_title")
    {
        _list = new(new(500, 72), () => new(OnSelectGem), (row, i) => row.Setup(_gems[i].Gem, _gems[i].Chance, _gems[i].Gem == _currentGem))
        {
            Anchor = Anchor.BottomRight, Place = new(-30, 24), Size = new(560, 600), MaxColumns = 1, Spacing = new(Space.Small),
        };
        Panel.Add(cardPreview, cardRateTxt, _list);
    }

    public void OnShow(Int2 cardId, string cardRate, List<(int Gem, float Chance)> gems)
    {
        _currentCard = cardId;
        cardRateTxt.Text = cardRate;
        _gems = gems;
        _currentGem = null;
        Open();
        _list.Show(gems.Count);
        OnSelectGem(0);
    }

    /// <summary>A second click on a row shows the card without a gem again.</summary>
    void OnSelectGem(int gem)
    {
        _currentGem = gem == _currentGem ? null : gem;
        cardPreview.Init(new CardCollectionData(_currentCard, _currentGem ?? 0, 1), isShowGem: false);
        cardPreview.ShowAmount(false);
        _list.Refresh();
    }

    sealed class GemRatingElement : Button
    {
        readonly Surface _face = new(static size => new PanelFace(size, CornerRadius.Button, false));
        readonly Picture gemIcon = new() { Anchor = Anchor.Left, Place = new(16, 0), Size = new(52), Mode = PictureMode.Whole };
        readonly Label nameTxt = new(Theme.Type.Strong with { Size = 25 }) { Anchor = Anchor.Left, Place = new(84, 0), Wraps = false };
        readonly Label rateTxt = new(Theme.Type.Number(27)) { Anchor = Anchor.Right, Place = new(-22, 0), Wraps = false };
        int _id;

        public GemRatingElement(Action<int> select)
        {
            Size = new(500, 72);
            ClickSound = "gem_selected";
            TakesDoubleClickAsOne = true;
            Clicked = () => select(_id);
            Add(_face, gemIcon, nameTxt, rateTxt);
        }

        public void Setup(int id, float rate, bool isChosen)
        {
            _id = id;
            Name = $"Gem {id}";
            rateTxt.Text = Texts.Compose($"{rate / 100:0.##%}");
            gemIcon.On = id > 0;
            nameTxt.Text = id > 0 ? Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(id)) : Texts.General("empty_gem");
            if (id > 0) gemIcon.Art = ResourceLoader.instance.GetAttachmentGemSprite(id);
            _face.Show(size => new PanelFace(size, CornerRadius.Button, isChosen) { Tint = isChosen ? Colour.Button : Colour.Plum });
        }
    }
}
