using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The background of the home screen with the displayed hero, who stands in the free area beside the buttons.</summary>
sealed class HomeStage : Node
{
    public const float FloorHeight = 294;

    /// <summary>Distance of the hero from the middle of the window.</summary>
    public const float Aside = -400;

    const string Coast = "coast_noon";

    const float HeroScale = 1.3f;

    /// <summary>The height of the floor changes in steps, so that resizing the window does not repaint it constantly.</summary>
    const float LiftStep = 40;

    /// <summary>The scenery extends beyond the left edge, so that its light source is behind the hero.</summary>
    static readonly Vector2 Beyond = new(-2 * Aside, 0);

    readonly Figure _hero = new() { Anchor = Anchor.Bottom, Place = new(Aside, FloorHeight), Scale = new(HeroScale) };
    readonly Border _apron = new(atTop: false, static width => Apron(width, 0));
    readonly Node _floor = new() { Fill = true };
    int _skin;

    /// <param name="clicked">Called when the hero is clicked.</param>
    public HomeStage(Action clicked)
    {
        Fill = true;
        Add(new Node { Fill = true, SizeOffset = Beyond, Place = new(Aside, 0) }
            .With(new BackdropView { Backdrop = Backdrops.Find(Coast), Light = Lantern.Beams, Drifts = true }));
        Add(new Lantern { Place = new(Aside, 100) });
        Add(_apron, _floor);
        _floor.Add(new FootShadow { Anchor = Anchor.Bottom, Place = new(Aside, FloorHeight - 18), Size = new(420, 32) }, _hero);
        Add(new Dust(90) { Size = new(840), Place = new(Aside, 110) });
        _floor.Add(new Button
        {
            Name = "Hero", Anchor = Anchor.Bottom, Place = new(Aside, FloorHeight), Size = new(400, 620), ClickSound = "press", Clicked = clicked,
            Motion = new AdvanceButtonMotion(_hero) { scaleAmount = 1.02f },
        });
    }

    public int idCharacter { get; private set; }

    public void ShowHero(int id)
    {
        int skin = DataAPIController.GetEquippedSkinId(idCharacter = id);
        if (skin == _skin) return;
        _hero.Clear();
        _hero.SetupGraphic(_skin = skin);
        _hero.Puppet?.PrepareIdle(HeroScale);
    }

    /// <summary>Plays the hero's attack pose.</summary>
    public void PlayAttack() => _hero.Attack();

    /// <summary>The coast in the scenery is higher in a taller window, so the floor has to move with it.</summary>
    protected override void OnSizeChanged()
    {
        base.OnSizeChanged();
        float lift = MathF.Round(Math.Max(0, Height / Stage.CanvasSize.Y - 1) * FloorHeight / LiftStep) * LiftStep;
        if (lift == _floor.Place.Y) return;
        _floor.Place = new(0, lift);
        _apron.Paint = width => Apron(width, lift);
    }

    /// <summary>Starts to paint the scenery, which takes longest.</summary>
    public static async Task Prepare()
    {
        var place = await Jobs.Run(static () => Backdrops.Find(Coast));
        place?.Prepare(Stage.PixelSize / Layers.CanvasScale + Beyond, light: Lantern.Beams);
    }

    static ApronArt Apron(float width, float lift) => new(width, FloorHeight + lift, new(0xFF2B5A96));
}
