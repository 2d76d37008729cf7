using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>Tints the stage red and announces a boss below the figures, of which his is still a silhouette.</summary>
public sealed class BossWarning : Node
{
    /// <summary>From the lower edge to the middle of the band, which is where the hand will be: the tallest boss reaches up to the header.</summary>
    public const float BandPlace = 190;

    readonly Node titleBG;
    readonly Surface _glow;

    public BossWarning()
    {
        (Fill, On) = (true, false);
        Add(_glow = new Surface(static size => new AlarmLight(size)));
        Add(titleBG = new Node { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Size = new(1340, 132), Place = new(0, BandPlace) });
        titleBG.Add(new Surface(static size => new WarningFace(size)));
        var line = titleBG.Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Wide });
        line.Add(Skull(), new Label(Theme.Type.Carved(72, Colour.Text), Texts.General("boss_warning")) { Wraps = false }, Skull());

        static Icon Skull() => new(MaterialIconKind.Skull, 80, Colour.Text);
    }

    public void StartWarning(Action callback)
    {
        On = true;
        Alpha = 1;
        titleBG.Scale = new(1, 0);
        AudioController.instance.PlayAudioCueSO("boss_warning");
        new Sequence(this)
            .Then(titleBG.TweenScaleY(1, .5).Ease(Eases.OutBack))
            .Interval(1)
            .Then(this.TweenAlpha(0, .4))
            .OnCompleted(callback);
    }

    protected override void OnUpdate() => _glow.Alpha = .65f + .35f * MathF.Sin((float)Clock.Time * 9);

    sealed record AlarmLight(Vector2 Size) : SoftLight(Size)
    {
        protected override SKShader Light =>
            Brush.Ball(Middle.X, Middle.Y, Size.X * .62f, Colour.Alarm.Fade(.1f), Colour.Alarm.Fade(.3f), new SKColor(0xFF3A0A18).Fade(.85f));
    }

    sealed record WarningFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var band = Outlines.Plate(Box, CornerRadius.Popup);
            canvas.DrawShadow(band, 30, 10);
            canvas.FillPath(band, Brush.Across(0, Size.X, new SKColor(0xFF4A0F1C), Colour.Alarm, new SKColor(0xFF4A0F1C)));
            canvas.DrawLinen(band);
            canvas.DrawMetal(band, Metals.Gold, 4);
        }
    }
}
