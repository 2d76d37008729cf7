namespace Mythloom.Screens.Widgets;

/// <summary>
/// A text that each element of a row has, such as the name of a card. Its letters shrink until it fits its frame, and those of its neighbours shrink with them.
/// </summary>
public sealed class EqualLabel : Label, IWithWords
{
    float? _fittingScale;

    public EqualLabel(TextStyle style, string text = "") : base(style, text)
    {
        AutoSize = (Theme.Type.Smallest, style.Size);
        Neighbours = this.Row;
    }

    /// <summary>The same text of all elements in the row, with this one. By default the labels of the same parent. Only those of its height count.</summary>
    public Func<IEnumerable<EqualLabel>> Neighbours { get; set; }

    float IWithWords.FittingScale => _fittingScale ??= Measure();

    float IWithWords.WordScale { set => AutoSize = (Math.Min(Theme.Type.Smallest, value * Style.Size), value * Style.Size); }

    protected override void OnEnabled() => Fit();

    protected override void OnDisabled() => Fit();

    protected override void OnSizeChanged() => Refit();

    protected override void ContentChanged()
    {
        base.ContentChanged();
        Refit();
    }

    void Refit()
    {
        _fittingScale = null;
        if (Parent != null) Fit();
    }

    void Fit() => this.FitWithNeighbours(Neighbours().Where(static label => label.Active));

    float Measure()
    {
        AutoSize = (Theme.Type.Smallest, Style.Size);
        return LetterSize / Style.Size;
    }
}
