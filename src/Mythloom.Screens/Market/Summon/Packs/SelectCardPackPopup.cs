using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <param name="SelectingID">The pack that is selected initially; 0 for none.</param>
sealed record SelectCardPackPopupParam(List<CardPackElementData> lsData, int SelectingID, Action<int> OnDoneSelectPack) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.None;
}

/// <summary>Selects one of the player's card packs.</summary>
sealed class SelectCardPackPopup : InnerPopup
{
    const int DEFAULT_PACK_AMOUNT = 9, CELL_PER_ROW = 3;
    const float PreviewX = 400;

    /// <summary>Indexed by the hundreds digit of a pack's id; the first shows all.</summary>
    static readonly string[] Filters = ["all_packs", "green", "red", "blue", "yellow"];

    readonly Tabs _filters = new(140, [.. Filters.Select(static key => Texts.General(key))]) { Anchor = Anchor.TopLeft, Place = new(60, -66) };
    readonly ScrollGrid<CardPackElement> _grid;
    readonly Node _preview = new() { Fill = true };
    readonly PackPicture _picture = new(340) { Anchor = Anchor.Centre, Place = new(PreviewX, 170) };
    readonly Label _name = new(Theme.Type.Heading) { Anchor = Anchor.Centre, Place = new(PreviewX, -40), Wraps = false };
    readonly Label _hint = new(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Centre, Place = new(PreviewX, 110), Width = 380, Align = Anchor.Centre };
    SelectCardPackPopupParam? _param;
    List<CardPackElementData> _showData = [];

    public SelectCardPackPopup(Action goToShop) : base(new(1320, 880), "choose_pack", closesBeside: false)
    {
        _grid = new(new(210, 216), () => new(OnSelectPack), (cell, i) => cell.Init(_showData[i], _showData[i].id == CurrentPackId))
        {
            Anchor = Anchor.BottomLeft, Place = new(50, 26), Size = new(730, 728), MaxColumns = CELL_PER_ROW,
        };
        _filters.Changed = SelectFilter;
        _preview.Add(_picture, _name, Button("pack_cards", -130, OnClickPackInfo), new TextButton(Texts.General("take_pack"), isCall: true)
        {
            Name = "Take pack", Anchor = Anchor.Centre, Place = new(PreviewX, -340), Size = new(340, 84), Clicked = OnClickEquip,
        });
        Panel.Add(_grid, _filters, _preview, _hint, Button("store", -220, goToShop));

        static TextButton Button(string key, float y, Action clicked) =>
            new(Texts.General(key)) { Name = key, Anchor = Anchor.Centre, Place = new(PreviewX, y), Width = 300, Clicked = clicked };
    }

    /// <summary>Id of the selected pack; 0 for none.</summary>
    public int CurrentPackId { get; private set; }

    public override void OnSetup(IPopupParam? param)
    {
        _param = (SelectCardPackPopupParam)param!;
        _filters.On = _param.lsData.Count > 0;
        _hint.Text = Texts.General(_filters.On ? "choose_pack_des" : "no_card_pack");
        SetupPackPreview(_param.SelectingID);
        _filters.Select(0);
    }

    void SelectFilter(int colour)
    {
        _showData = _param!.lsData.FindAll(pack => colour == 0 || pack.id / 100 == colour);
        while (_showData.Count < DEFAULT_PACK_AMOUNT) _showData.Add(new());
        _grid.Show(_showData.Count);
    }

    /// <summary>A second click clears the selection.</summary>
    void OnSelectPack(int packId)
    {
        SetupPackPreview(packId == CurrentPackId ? 0 : packId);
        _grid.Refresh();
    }

    void SetupPackPreview(int packId)
    {
        CurrentPackId = packId;
        _preview.On = packId > 0;
        _hint.On = packId < 1;
        if (packId < 1) return;
        _picture.Show(packId);
        _name.Text = CardPackNameLocalizer.GetPackNameLocalize(packId);
    }

    void OnClickPackInfo() => GachaCardPackBannerContainer.ShowCards(CurrentPackId);

    void OnClickEquip()
    {
        Hide();
        _param!.OnDoneSelectPack(CurrentPackId);
    }

    sealed class CardPackElement : Cell
    {
        readonly PackPicture _picture = new(164) { Anchor = Anchor.Centre };
        readonly Label _amount = new(Theme.Type.Number(36)) { Anchor = Anchor.BottomRight, Place = new(-14, 8), Wraps = false };
        readonly IButtonMotion? _motion;
        int _id;

        public CardPackElement(Action<int> select) : base(200)
        {
            (_motion, Clicked, TakesDoubleClickAsOne) = (Motion, () => select(_id), true);
            Add(_picture, _amount);
        }

        /// <summary>An empty place keeps still. A click on it clears the selection; it is silent when there is none.</summary>
        public void Init(CardPackElementData data, bool isPicked)
        {
            _id = data.id;
            Name = $"Pack {data.id}";
            Motion = data.id > 0 ? _motion : null;
            ClickSound = data.id > 0 || !isPicked ? "tab" : null;
            _picture.On = data.id > 0;
            _amount.Text = data.id > 0 ? BigNumberVisualizer.ConvertCurrency(data.amount) : "";
            IsLit = isPicked && data.id > 0;
            if (data.id > 0) _picture.Show(data.id);
        }
    }
}
