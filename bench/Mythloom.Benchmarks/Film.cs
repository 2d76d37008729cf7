using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Takes a picture of every few frames and lays them on one sheet, each with its time.</summary>
/// <param name="every">One picture in so many frames.</param>
/// <param name="cut">The part of the window that is shown, in pixels from the upper left corner.</param>
/// <param name="from">Seconds after <see cref="Start"/> at which the first picture is taken.</param>
/// <param name="to">Seconds after <see cref="Start"/> at which the last one is taken.</param>
sealed class Film(StartedGame game, int every, SKRectI cut, double from, double to) : IDisposable
{
    const int Columns = 4, Width = 480, Gap = 6, LetterSize = 22;

    readonly List<(double Time, SKImage Picture)> _frames = [];
    readonly SKSurface _window = SKSurface.Create(new SKImageInfo((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y));
    int _passed;

    public StartedGame Game => game;

    /// <summary>Everything that happens from now on is filmed.</summary>
    public void Start() => game.Stage.Drawing = Take;

    /// <summary>Saves the sheet and returns its path.</summary>
    public string Save(string name)
    {
        game.Stage.Drawing = null;
        if (_frames.Count == 0) throw new InvalidOperationException($"Nothing was filmed: {name} lasts {_passed * Host.StepSeconds:0.00} s.");
        var (height, rows) = (HeightOf(cut), (_frames.Count + Columns - 1) / Columns);
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * (Width + Gap) - Gap, rows * (height + Gap) - Gap));
        for (int i = 0; i < _frames.Count; i++) Lay(sheet.Canvas, _frames[i], i % Columns * (Width + Gap), i / Columns * (height + Gap));
        string path = Path.Combine(Host.PictureFolder, $"{name}.png");
        Directory.CreateDirectory(Host.PictureFolder);
        using var image = sheet.Snapshot();
        using var png = image.Encode();
        using var file = File.Create(path);
        png.SaveTo(file);
        return path;
    }

    public void Dispose()
    {
        foreach (var (_, picture) in _frames) picture.Dispose();
        _window.Dispose();
    }

    static int HeightOf(SKRectI cut) => Width * cut.Height / cut.Width;

    static void Lay(SKCanvas canvas, (double Time, SKImage Picture) frame, float x, float y)
    {
        canvas.DrawImage(frame.Picture, x, y, SKSamplingOptions.Default);
        using SKFont font = new(Fonts.Find(FontWeight.Bold), LetterSize);
        using SKPaint ink = new() { Color = SKColors.Black, IsStroke = true, StrokeWidth = 5, IsAntialias = true };
        using SKPaint white = new() { Color = SKColors.White, IsAntialias = true };
        foreach (var paint in (ReadOnlySpan<SKPaint>)[ink, white])
            canvas.DrawText($"{frame.Time:0.000}", x + Gap, y + LetterSize, SKTextAlign.Left, font, paint);
    }

    void Take()
    {
        double time = _passed * Host.StepSeconds;
        if (_passed++ % every != 0 || time < from || time > to) return;
        _window.Canvas.Clear(SKColors.Black);
        Stage.Draw(_window.Canvas);
        using var whole = _window.Snapshot(cut);
        SKImageInfo size = new(Width, HeightOf(cut));
        using SKBitmap small = new(size);
        using var pixels = small.PeekPixels();
        whole.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        _frames.Add((time, SKImage.FromPixelCopy(pixels)));
    }
}
