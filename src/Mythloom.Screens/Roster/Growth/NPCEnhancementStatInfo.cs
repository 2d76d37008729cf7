using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A feature of the merchant's shop with its current value and that at the next level.</summary>
sealed class NPCEnhancementStatInfo : Node
{
    readonly Label _title = new(Theme.Type.Body with { Size = 27 }) { Anchor = Anchor.Left, Place = new(Space.Wide, 0), Wraps = false };
    readonly Label _current = new(Theme.Type.Number(30, Colour.Text)) { Anchor = Anchor.Right, Wraps = false };
    readonly NextValue _next = new();
    readonly CharacterStatTrailEnhancement _trail = new() { Fill = true };

    public NPCEnhancementStatInfo()
    {
        Size = new(HeroEnhancementUIInfomation.InnerWidth, 88);
        Add(new Surface(static size => new Plate(size)), _trail, _title, _current, _next);
    }

    /// <param name="hasNext">Whether he is owned and can be upgraded.</param>
    public void Init(NPCStatData statData, bool hasNext)
    {
        (_title.Text, _current.Text) = (Texts.Character(statData.key), Write(statData.current));
        _current.Place = new(hasNext ? -NextValue.Room - Space.Large : -Space.Wide, 0);
        _next.Show(hasNext && Math.Abs(statData.next - statData.current) > .0001f ? Write(statData.next) : null);

        string Write(float value) => statData.format == NPCStatFormatType.Percentage ? Texts.Compose($"{value:0%}") : Texts.Compose($"{value:0.##}");
    }

    /// <summary>Plays the upgrade animation. Returns false without an animation if the value does not change.</summary>
    public bool OnEnhance(double delay)
    {
        if (_next.On) _trail.Show(delay);
        return _next.On;
    }
}
