using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>All cards of a class as small pictures below its name. Hovering over one shows the card.</summary>
sealed class ClassCardPictures : Node
{
    public const float ListWidth = 470;

    const float Side = 76, TitleHeight = 40;

    readonly Label _title = new(Theme.Type.Label) { Anchor = Anchor.TopLeft, Wraps = false };
    readonly ScrollGrid<CircleCard> _grid;
    List<Int2> _cards = [];
    int _shownClass;

    public ClassCardPictures()
    {
        Width = ListWidth;
        Add(_title, _grid = new(new(Side), static () => new(Side), (cell, index) => cell.Init(new(_cards[index], 0, 0)))
        {
            Fill = true, SizeOffset = new(0, -TitleHeight), Place = new(0, -TitleHeight / 2), Spacing = new(Space.Small),
        });
    }

    /// <summary>Uses at most this height, for whole rows of pictures.</summary>
    public void FitInto(float height)
    {
        const float around = TitleHeight + Space.Large, step = Side + Space.Small;
        Height = around + MathF.Floor((height - around) / step) * step;
    }

    public void Show(int idClass)
    {
        if (_shownClass == idClass) return;
        _shownClass = idClass;
        var record = ClassBooks.Record(idClass);
        _cards = [.. record.baseCard.Concat(record.initCardPool).Distinct()];
        _title.Text = Texts.Compose($"{record.Name} · {Texts.General("card_count", _cards.Count)}");
        _grid.Show(_cards.Count);
    }
}
