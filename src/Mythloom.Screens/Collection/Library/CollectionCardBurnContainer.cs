using Material.Icons;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>The bar below the collection while the player selects cards to convert.</summary>
sealed class CollectionCardBurnContainer : Panel
{
    public const float BarHeight = 124;

    readonly BurnSelection _selection;
    readonly QuantityStepper cardAmount = new(240) { Name = "CopiesPerStack" };
    readonly Label txtSpirit = new(Theme.Type.Number(38, Colour.Lamp)) { Wraps = false };
    readonly Picture _spirit = new() { Size = new(52), Mode = PictureMode.Whole };
    readonly Button _burn, _nothingChosen;

    /// <param name="shown">Returns the stacks that pass the filter.</param>
    /// <param name="changed">Called when the bar has changed the selection.</param>
    public CollectionCardBurnContainer(BurnSelection selection, Func<List<CardCollectionData>> shown, Action changed, Action burn)
        : base(cornerRadius: CornerRadius.Panel)
    {
        _selection = selection;
        Anchor = Anchor.Bottom;
        Size = new(1800, BarHeight - Space.Large);
        On = false;
        Add(new Row { Anchor = Anchor.Left, Place = new(Space.Huge, 0), Align = Anchor.Left, Spacing = Space.Wide }.With(
            new TextButton(Texts.General("select_all_cards")) { Name = "SelectAll", Size = new(220, 60), Clicked = OnSelectAll },
            new TextButton(Texts.General("select_no_cards")) { Name = "SelectNone", Size = new(220, 60), Clicked = OnClear },
            new Label(Theme.Type.Strong with { Size = 24 }, Texts.General("copies_per_stack")) { Wraps = false }, cardAmount));
        Add(new Row { Anchor = Anchor.Right, Place = new(-Space.Huge, 0), Align = Anchor.Right, Spacing = Space.Large }.With(txtSpirit, _spirit,
            _burn = new TextButton(Texts.General("take_apart"), isCall: true, MaterialIconKind.ContentCut) { Name = "Burn", Width = 300, Clicked = burn },
            _nothingChosen = new DarkButton(Texts.General("take_apart"), MaterialIconKind.ContentCut, static () => Texts.General("choose_cards_first"))
            {
                Width = 300,
            }));
        cardAmount.UpdateValueEvent = copies =>
        {
            selection.OnMultipleValueChange(copies);
            changed();
            SetupUI();
        };

        void OnSelectAll()
        {
            cardAmount.Init(1, int.MaxValue);
            selection.SelectAll(shown());
            changed();
            SetupUI();
        }
    }

    public int CopiesPerStack => cardAmount.Value;

    /// <summary>Shows or hides the bar and clears the selection.</summary>
    public void Switch(bool isOn)
    {
        (On, _spirit.Art) = (isOn, ConfirmBurnCardPopup.SpiritPicture);
        OnClear();
        if (isOn) this.SlideIn(new(0, -Space.Huge), new(0, Space.Medium));
    }

    public void SetupUI()
    {
        txtSpirit.Text = $"+{_selection.CalculateSpirit()}";
        _burn.On = _selection.Count > 0;
        _nothingChosen.On = _selection.Count == 0;
    }

    void OnClear()
    {
        _selection.Clear();
        cardAmount.Init(1, int.MaxValue);
    }
}
