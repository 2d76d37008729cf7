using System.Numerics;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>Asks for confirmation before cards are converted, with the list of cards and the result.</summary>
sealed class ConfirmBurnCardPopup : InnerPopup
{
    readonly BurnSelection _selection;
    readonly ScrollGrid<CardBurnInfoElement> scroller;
    readonly Label headerTxt = new(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -56), Size = new(900, 90), Align = Anchor.Centre };
    readonly Label txtSpirit = new(Theme.Type.Number(44, Colour.Lamp)) { Wraps = false };
    readonly Picture _spirit = new() { Size = new(60), Mode = PictureMode.Whole };

    /// <summary>Kept apart from the selection, which is empty before the popup has closed.</summary>
    IReadOnlyList<KeyValuePair<CardCollectionData, BurnInfo>> _shown = [];

    public ConfirmBurnCardPopup(BurnSelection selection, Action confirmed) : base(new(1040, 720), "take_apart")
    {
        _selection = selection;
        scroller = new(CardBurnInfoElement.CellSize, static () => new(), (cell, i) => cell.Init(_shown[i].Key, _shown[i].Value));
        Panel.Add(headerTxt, scroller.Inset(60, 150, 40, 204));
        Panel.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, 130), Align = Anchor.Centre, Spacing = Space.Medium }.With(txtSpirit, _spirit));
        AddAnswers(new TextButton(Texts.General("take_apart"), isCall: true) { Name = "ConfirmBurn", Clicked = Hide + confirmed },
            new TextButton(Texts.General("back")) { Clicked = Hide });
    }

    public static Artwork? SpiritPicture => ResourceLoader.instance.GetCurrencySprite(CurrencyType.CardSpirit);

    public void OnShow()
    {
        string warning = _selection.EmptiesAStack ? Texts.Compose($"{Tinted.Text(Texts.General("card_burn_warning"), Colour.Unaffordable)}\n") : "";
        headerTxt.Text = warning + Texts.General("card_burn_title");
        txtSpirit.Text = $"+{_selection.CalculateSpirit()}";
        _spirit.Art = SpiritPicture;
        Open();
        _shown = _selection.Stacks;
        scroller.Show(_shown.Count);
    }

    sealed class CardBurnInfoElement : Node
    {
        public static readonly Vector2 CellSize = new(160, 150);

        readonly CircleCard _card = new(104) { Anchor = Anchor.Top };
        readonly Label txtToBurn = new(Theme.Type.Number(30, Colour.Unaffordable)) { Anchor = Anchor.TopRight, Place = new(-Space.Medium, 8), Wraps = false };
        readonly Label txtCurrent = new(Theme.Type.Strong with { Size = 20 }) { Anchor = Anchor.Bottom, Wraps = false };

        public CardBurnInfoElement()
        {
            Size = CellSize;
            Add(_card, txtToBurn, txtCurrent);
        }

        public void Init(CardCollectionData stack, BurnInfo info)
        {
            _card.Init(new(stack.id, stack.gemId, 0));
            (txtToBurn.Text, txtCurrent.Text) = ($"-{info.ToBurn}", CardCollectionRowElement.Left(info.Current));
        }
    }
}
