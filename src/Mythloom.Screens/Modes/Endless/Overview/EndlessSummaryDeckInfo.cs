using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The deck of a finished run, with one cell per type of card. A click shows the card.</summary>
sealed class EndlessSummaryDeckInfo : Node
{
    const float Side = 104;

    readonly Label _title = new(Theme.Type.Carved(30)) { Anchor = Anchor.TopLeft, Place = new(Space.Small, 0), Wraps = false };
    readonly ScrollGrid<CardDeckResultElement> _grid;
    List<EndlessSummaryCardInfo> _kinds = [];

    public EndlessSummaryDeckInfo()
    {
        Size = new(1080, 356);
        _grid = new(new(Side), static () => new(Side), Show) { Anchor = Anchor.Bottom, Size = new(Width, Height - 42), Spacing = new(Space.Medium, 20) };
        Add(_title, _grid);
    }

    public void Init(List<EndlessSummaryCardInfo> infos)
    {
        // A run of an older version may contain cards or gems that no longer exist.
        _kinds = infos.FindAll(kind => StoredRunCheck.FindUnknown([kind.data]) is null);
        _title.Text = Texts.Adventure("run_deck", _kinds.Sum(kind => kind.quantity));
        _grid.Show(_kinds.Count);
    }

    void Show(CardDeckResultElement cell, int place)
    {
        cell.Init(_kinds[place]);
        cell.Name = $"Deck card {place}";
        cell.Clicked = () => PopupController.instance.ShowPopup(new CardInfoPopupParam(cell.data!));
    }
}
