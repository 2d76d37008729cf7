using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>Blocks the screen during a wait, with a time limit.</summary>
public sealed class LoadingPopup : BasePopup
{
    const double timeLimitWaiting = 10;

    Tween? _timeOut;
    IDisposable? _shown, _hidden;

    public LoadingPopup()
    {
        (openAudio, closeAudio) = (null, null);
        Add(new PopupShade(.5f));
        Add(new Beads { Anchor = Anchor.Centre });
    }

    public override void OnShowPopup()
    {
        // Showing it repeatedly must not register the listener twice.
        StopListening();
        _shown = PopupController.OnPopupIndexShowEvent.Subscribe(shown =>
        {
            if (shown != index) _timeOut?.Kill();
        });
        _hidden = PopupController.OnPopupIndexHideEvent.Subscribe(_ =>
        {
            if (PopupController.instance.GetTopPopupIndex() == index) Wait();
        });
        Wait();
    }

    public override void OnHidePopup(Action callback)
    {
        StopListening();
        _timeOut?.Kill();
        base.OnHidePopup(callback);
    }

    /// <summary>Escape does not cancel the wait.</summary>
    public override void OnBack() { }

    protected override void OnDestroyed() => StopListening();

    void Wait()
    {
        _timeOut?.Kill();
        _timeOut = Tweens.Call(timeLimitWaiting, GiveUp).OnRealTime().For(this);
    }

    void GiveUp()
    {
        PopupController.instance.HidePopup(index);
        PopupController.instance.ShowPopup(new CommonPopupParam("warning", "time_out", new ButtonData("confirm", ButtonType.Tier1)));
    }

    void StopListening()
    {
        _shown?.Dispose();
        _hidden?.Dispose();
    }

    /// <summary>A ring of beads in the four soul colours that chase each other.</summary>
    sealed class Beads : Node
    {
        const int Count = 12;

        static readonly SKColor[] Dyes = [Soul.Green.Key, Soul.Red.Key, Soul.Blue.Key, Soul.Yellow.Key];

        readonly SKPaint _paint = Brush.Fill(SKColors.White), _ink = Brush.Fill(Colour.Ink);

        public Beads() => Size = new(150);

        protected override void OnUpdate() => LookChanged();

        protected override void Draw(SKCanvas canvas, System.Numerics.Vector2 size)
        {
            float time = (float)Clock.RealTime;
            for (int i = 0; i < Count; i++)
            {
                float turn = i * MathF.Tau / Count, light = 1 - (time * 1.1f + 1 - i / (float)Count) % 1;
                var (sin, cos) = MathF.SinCos(turn);
                float x = size.X / 2 + 56 * sin, y = size.Y / 2 - 56 * cos, radius = 6 + 5 * light;
                _ink.Color = Colour.Ink.Fade(DrawnAlpha);
                canvas.DrawCircle(x, y, radius + 3, _ink);
                _paint.Color = Dyes[i % Dyes.Length].Mix(Colour.Glow, .5f * light).Fade((.35f + .65f * light) * DrawnAlpha);
                canvas.DrawCircle(x, y, radius, _paint);
            }
        }
    }
}
