using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dungeons;

/// <summary>A row of banned classes with their names.</summary>
sealed class ClassSigns : Row
{
    readonly float _radius;

    public ClassSigns(float radius)
    {
        _radius = radius;
        Align = Anchor.Left;
        Spacing = Space.Wide;
    }

    public void Init(IReadOnlyList<int> ids)
    {
        DestroyChildren();
        foreach (int id in ids)
        {
            var entry = Add(new Row { Name = $"Banned {id}", Align = Anchor.Left, Spacing = Space.Medium });
            entry.Add(new ClassUIElement(_radius)).InitWithoutText(id, false);
            entry.Add(new Label(Theme.Type.Strong with { Size = 24 }, Texts.Character($"class_{id}_name")) { Wraps = false });
        }
    }
}
