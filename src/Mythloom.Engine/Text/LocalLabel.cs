namespace Mythloom.Engine;

/// <summary>A label that shows an entry of the text tables and changes with the player's language.</summary>
public class LocalLabel : Label
{
    LocalText _source;

    public LocalLabel(TextStyle style, LocalText source) : base(style, source.Text) => _source = source;

    public LocalText Source
    {
        get => _source;
        set
        {
            if (Active) _source.Changed -= Show;
            _source = value;
            if (Active) _source.Changed += Show;
        }
    }

    protected override void OnEnabled() => _source.Changed += Show;

    protected override void OnDisabled() => _source.Changed -= Show;

    void Show(string text) => Text = text;
}
