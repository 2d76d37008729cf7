using SkiaSharp;

namespace Mythloom.Game.Config;

/// <summary>"#RRGGBB".</summary>
public class JsonConvertColor : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => SKColor.TryParse(text, out var colour) ? colour : SKColor.Empty;
}
