using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A slot for a skill or a passive: a round picture with its cost, or a dashed ring when empty. An unavailable skill is dark and shows a lock or its
/// remaining cooldown.
/// </summary>
public class SkillMedal : Button
{
    static readonly SKColor Dark = new(0xFF5A4E72);

    readonly Picture _picture;
    readonly Surface _ring;
    readonly Icon _plus;
    readonly Label _number;
    readonly CostDrop _cost;
    readonly Seal _lock;
    readonly NewsMark _notice;

    public SkillMedal(float radius)
    {
        Size = new(radius * 2);
        (ClickSound, HoverSound) = ("press", "hover");
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_ring = new Surface(static size => new DashedRing(size)));
        body.Add(_plus = new Icon(MaterialIconKind.Plus, radius, Colour.Lamp) { Anchor = Anchor.Centre });
        body.Add(_picture = new Picture { Fill = true, Mode = PictureMode.Whole });
        body.Add(_number = new Label(Theme.Type.Number(radius * 1.1f)) { Anchor = Anchor.Centre, Wraps = false });
        body.Add(_cost = new CostDrop(radius * 1.05f) { Place = new(radius * .9f, -radius * .68f) });
        body.Add(_lock = new Seal(radius * .4f, SealKind.Locked) { Place = new(radius * .72f, -radius * .72f) });
        body.Add(_notice = new NewsMark(isReward: false)
        {
            Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-radius * .2f, -radius * .15f), On = false,
        });
        ShowEmpty();
    }

    /// <summary>The lock gives way to the cost.</summary>
    bool HasCost
    {
        get => _cost.On;
        set
        {
            _cost.On = value;
            _lock.Place = _lock.Place with { X = value ? _lock.Place.Y : -_lock.Place.Y };
        }
    }

    /// <summary>Shows a notice dot, for example when the skill can be upgraded.</summary>
    public bool HasNotice { get => _notice.On; set => _notice.On = value; }

    public bool IsLocked { get => _lock.On; set => _lock.On = value; }

    /// <summary>Darkens a skill that cannot be used now.</summary>
    public bool IsDark { get => _picture.Colour == Dark; set => _picture.Colour = value ? Dark : SKColors.White; }

    /// <summary>A large number over the picture, such as the remaining cooldown; empty for none.</summary>
    public string Number { get => _number.Text; set => _number.Text = value; }

    /// <param name="canAdd">Shows a plus to indicate that something can be added here.</param>
    public void ShowEmpty(bool canAdd = false)
    {
        Show(null);
        _ring.On = true;
        _plus.On = canAdd;
    }

    public void Show(Artwork? picture)
    {
        (_picture.Art, _picture.On) = (picture, picture != null);
        _ring.On = false;
        _plus.On = false;
        _lock.On = false;
        _notice.On = false;
        HasCost = false;
        IsDark = false;
        Number = "";
    }

    /// <param name="cost">Empty for a skill without a cost.</param>
    public void ShowCost(string cost, CardCostType type)
    {
        HasCost = cost.Length > 0;
        if (HasCost) _cost.Show(cost, type);
    }

    /// <summary>Null for white.</summary>
    public SKColor? CostColour { set => _cost.TextColour = value; }

    protected override bool IsHitAt(Vector2 pixels) => Vector2.Distance(FromScreen(pixels), (new Vector2(.5f) - Pivot) * Size) <= Width / 2;

    sealed record DashedRing(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2 - 2);
            canvas.FillPath(disc, Colour.Ink.Fade(.62f));
            using var line = Brush.Line(Colour.Muted.Fade(.8f), 2.6f);
            line.PathEffect = SKPathEffect.CreateDash([7, 9], 0);
            canvas.DrawPath(disc, line);
        }
    }
}
