using System.Numerics;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>The name of a region with its enemies and cards, shown next to its marker on hover.</summary>
public sealed class WorldMapTooltip : Node
{
    const double Delay = .3, Fading = .1;
    const float Gap = 104, TopMargin = 90;

    /// <summary>Leaves the hint at the lower edge of the island free.</summary>
    const float BottomMargin = 64;

    readonly RowStack<WorldMapTooltipEnemyRow> enemyRows = new(6, static cells => new(cells, 72));
    readonly RowStack<WorldMapCardDropUIRow> cardRows = new(10, static cells => new(cells, 40));
    readonly Label _name = new(Theme.Type.Heading) { Wraps = false };
    readonly ContentSection _enemies, _cards;
    readonly Column _lines = new() { Align = Anchor.TopLeft, Spacing = Space.Medium, Padding = new(Space.Large) };

    public WorldMapTooltip()
    {
        Anchor = Anchor.BottomLeft;
        Blocks = false;
        On = false;
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Card, Inlaid: false) { Edge = Colour.Brass }));
        Add(_lines.With(_name, _enemies = new(enemyRows), _cards = new(cardRows)));
    }

    public void Init(NodeContents contents)
    {
        (On, Alpha) = (true, 0);
        enemyRows.Show(contents.Enemies.Count, (row, first) => row.Init(contents.Enemies, first));
        cardRows.Show(contents.Cards?.Count ?? 0, (row, first) => row.Init(contents.Cards!, first));
        _name.Text = contents.Title;
        _enemies.Show(contents.Cards is null ? "island_phases" : "island_foes", contents.Enemies.Count);
        _cards.Show("island_cards", contents.Cards?.Count, "island_no_cards");
        _lines.Rebuild();
        Size = _lines.Size;
        Artworks.Prepare(this);
    }

    /// <summary>Fades in on the right of a position in its parent, or on the left if flipped.</summary>
    public void SetPivot(Vector2 beside, bool isFlipped)
    {
        Tweens.Kill(this);
        Pivot = new(isFlipped ? 1 : 0, .5f);
        float lowest = Height / 2 + BottomMargin, highest = Parent!.Height - Height / 2 - TopMargin;
        Place = new(beside.X + (isFlipped ? -Gap : Gap), Math.Max(lowest, Math.Min(highest, beside.Y)));
        this.TweenAlpha(1, Fading).Delay(Delay).OnRealTime();
    }
}
