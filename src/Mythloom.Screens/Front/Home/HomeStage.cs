using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Screens.Theatre;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The coast at noon and the hero who waits there, before the lamp and in the middle of what the flags leave free.</summary>
sealed class HomeStage : Node
{
    public const float FloorHeight = 294;

    /// <summary>From the middle of the window to the hero.</summary>
    public const float Aside = -400;

    const string Coast = "coast_noon";

    const float HeroScale = 1.3f;

    /// <summary>The floor rises in steps, so that it is not painted anew for each pixel by which the window is pulled.</summary>
    const float LiftStep = 40;

    /// <summary>The scenery reaches beyond the left edge, so that its lamp stands behind the hero.</summary>
    static readonly Vector2 Beyond = new(-2 * Aside, 0);

    readonly Figure _hero = new() { Anchor = Anchor.Bottom, Place = new(Aside, FloorHeight), Scale = new(HeroScale) };
    readonly Border _apron = new(atTop: false, static width => Apron(width, 0));
    readonly Node _floor = new() { Fill = true };
    int _skin;

    /// <param name="clicked">The hero was clicked.</param>
    public HomeStage(Action clicked)
    {
        Fill = true;
        Add(new Node { Fill = true, SizeOffset = Beyond, Place = new(Aside, 0) }.With(new BackdropView { Backdrop = Backdrops.Find(Coast) }));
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
    public void Greet() => _hero.Play(PuppetAct.Attack);

    /// <summary>The shore of the scenery rises with a taller window, so the floor under the hero does too.</summary>
    protected override void OnSizeChanged()
    {
        base.OnSizeChanged();
        float lift = MathF.Round(Math.Max(0, Height / Stage.CanvasSize.Y - 1) * FloorHeight / LiftStep) * LiftStep;
        if (lift == _floor.Place.Y) return;
        _floor.Place = new(0, lift);
        _apron.Paint = width => Apron(width, lift);
    }

    /// <summary>Painted while the title is looked at.</summary>
    protected override void OnWake() => Backdrops.Find(Coast)?.Prepare(Stage.PixelSize / Layers.CanvasScale + Beyond);

    static ApronArt Apron(float width, float lift) => new(width, FloorHeight + lift, new(0xFF2B5A96));
}
