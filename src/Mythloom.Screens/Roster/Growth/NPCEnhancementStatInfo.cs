using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>One thing that the merchant offers, as it is and as his next level will make it.</summary>
sealed class NPCEnhancementStatInfo : Node
{
    readonly Label _title = new(Theme.Type.Body with { Size = 27 }) { Anchor = Anchor.Left, Place = new(Space.Wide, 0), Wraps = false };
    readonly Label _current = new(Theme.Type.Number(30, Colour.Text)) { Anchor = Anchor.Right, Place = new(-NextValue.Room - Space.Large, 0), Wraps = false };
    readonly NextValue _next = new();
    readonly CharacterStatTrailEnhancement _trail = new() { Fill = true };

    public NPCEnhancementStatInfo()
    {
        Size = new(HeroEnhancementUIInfomation.InnerWidth, 88);
        Add(new Surface(static size => new Plate(size)), _trail, _title, _current, _next);
    }

    /// <param name="hasNext">He is owned and can still grow.</param>
    public void Init(NPCStatData statData, bool hasNext)
    {
        string format = statData.format == NPCStatFormatType.Percentage ? "0%" : "0.##";
        (_title.Text, _current.Text) = (Texts.Character(statData.key), statData.current.ToString(format));
        _next.Show(hasNext && Math.Abs(statData.next - statData.current) > .0001f ? statData.next.ToString(format) : null);
    }

    /// <summary>False, and nothing is seen, for a row that doesn't change.</summary>
    public bool OnEnhance(double delay)
    {
        if (_next.On) _trail.Show(delay);
        return _next.On;
    }
}
