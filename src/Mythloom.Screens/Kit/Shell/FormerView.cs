using System.Numerics;
using Mythloom.Game.App;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>A picture of the previous view that fades out over the new one.</summary>
sealed class FormerView : Node
{
    const double Seconds = .12;

    readonly SKImage _picture;
    readonly SKPaint _paint = new();

    FormerView(BaseView view)
    {
        Fill = true;
        Blocks = false;
        _picture = view.TakePicture(Layers.CanvasScale);
    }

    /// <summary>To be called by a view that replaces another one.</summary>
    public static void FadeOver(BaseView next)
    {
        if (ViewController.instance is { HasPreviousView: true, PreviousView: { index: not ViewIndex.EmptyView } former } && former != next)
            next.Add(new FormerView(former));
    }

    protected override void OnStart() => this.TweenAlpha(0, Seconds).Ease(Eases.Linear).OnRealTime().OnCompleted(Destroy);

    protected override void OnDisabled() => Destroy();

    protected override void OnDestroyed() => _picture.Dispose();

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        _paint.Color = SKColors.White.Fade(DrawnAlpha);
        canvas.DrawImage(_picture, new SKRect(0, 0, size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear), _paint);
    }
}
