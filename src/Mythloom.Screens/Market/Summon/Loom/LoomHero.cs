using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>A hero on a banner with his name. A click opens his character sheet.</summary>
sealed class LoomHero : Button
{
    static readonly Vector2 FullSize = new(280, 480);

    readonly Tag _name = new(size: 22) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -6) };
    int _hero;

    public LoomHero()
    {
        Anchor = Anchor.Bottom;
        ClickSound = "press";
        HoverSound = "hover";
        Clicked = () => PlayerInfomationPopup.ShowCharacterInfo(_hero);
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.03f };
        body.Add(Figure);
        Add(_name);
    }

    public Figure Figure { get; } = new() { Anchor = Anchor.Bottom, Place = Vector2.Zero };

    /// <param name="x">Position relative to the middle of the loom.</param>
    /// <param name="room">Distance to the next hero, which the name must not exceed.</param>
    public void Show(int hero, float x, float scale, float room)
    {
        _hero = hero;
        Name = $"Hero {hero}";
        Size = FullSize * scale;
        Place = new(x, LoomFace.Fell);
        _name.MostWidth = room;
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        Figure.Clear();
        Figure.SetupGraphic(hero);
        Figure.Scale = new(scale);
    }
}
