using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Lists the sample decks of the edited deck's main class.</summary>
sealed class SelectSampleDeckPopup : InnerPopup, ICustomDeckInfoManager
{
    readonly Row _row = new() { Anchor = Anchor.Bottom, Place = new(0, Space.Huge) };
    readonly List<CustomDeckElement> _cells = [];
    readonly Action<int> _taken;

    public SelectSampleDeckPopup(Action<int> taken) : base(new(1120, 600), "sample_decks")
    {
        _taken = taken;
        Panel.Add(_row, new Label(Theme.Type.Body with { Size = 24 }, Texts.General("sample_decks_des"))
        {
            Anchor = Anchor.Top, Place = new(0, -70), Align = Anchor.Centre, Wraps = false,
        });
    }

    public void Show(int mainClass)
    {
        var samples = DeckLists.Samples(mainClass);
        foreach (var (i, cell) in _cells.Use(samples.Count, () => _row.Add(new CustomDeckElement(PreviewDeck)))) cell.Init(samples[i]);
        Panel.Width = Math.Max(Panel.Width, samples.Count * CustomDeckElement.PlaceSize.X + 2 * Space.Huge);
        Open();
    }

    public void UseDeck(int deckId)
    {
        Hide();
        _taken(deckId);
    }

    /// <summary>Does nothing, because sample decks cannot be edited or deleted.</summary>
    public void EditDeck(int deckId) { }

    /// <inheritdoc cref="EditDeck"/>
    public void DeleteDeck(int deckId) { }

    void PreviewDeck(CustomDeckUIElementData? sample) =>
        PopupController.instance.ShowPopup(new CustomDeckInfoPopupParam(this, sample!, CustomDeckInfoPopup.ViewType.Sample));
}
