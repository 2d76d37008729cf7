using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>The layout of all banners: figures in front of a loom, a panel with name and description, and space for a progress bar.</summary>
public sealed class BannerLoom : Node
{
    /// <summary>Centre of the area that the panel does not cover.</summary>
    public const float StageX = -236;

    const float StageWidth = 860, PlateWidth = 430;

    readonly List<LoomHero> _others = [];
    readonly LoomHero _main = new();
    readonly Panel _plate = new("", titleSize: 34) { Anchor = Anchor.TopRight, Place = new(-72, -124), Size = new(PlateWidth, 440) };

    readonly Label _description = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.Top, Place = new(0, -56), Size = new(PlateWidth - 64, 180), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
    };

    /// <param name="hasShuttle">False if a button takes its place.</param>
    public BannerLoom(SKColor dye, Action showRates, bool hasShuttle = true)
    {
        Anchor = Anchor.Centre;
        Size = new(1460, 770);
        Place = new(170, 22);
        Add(Frame.With(new Surface(size => new LoomFace(size, dye, hasShuttle)), OtherFigures, MainFigure.With(_main), Labels.With(_plate), Pity));
        _plate.Add(_description, Extras, RatesButton = new TextButton("", icon: MaterialIconKind.Percent)
        {
            Name = "Rates", Anchor = Anchor.Bottom, Place = new(0, 30), Size = new(270, 60), Clicked = showRates,
        });
        _main.On = false;
    }

    // Layers whose normal position is 0,0, so that the entry animation can move them.
    public Node Frame { get; } = Layer();

    public Node MainFigure { get; } = Layer();

    public Node OtherFigures { get; } = Layer();

    public Node Labels { get; } = Layer();

    public Node Pity { get; } = Layer();

    /// <summary>Space on the panel between the description and the button.</summary>
    public Node Extras { get; } = new() { Anchor = Anchor.Bottom, Place = new(0, 104), Size = new(PlateWidth - 64, 110) };

    public TextButton RatesButton { get; }

    public Figure Featured => _main.Figure;

    public void Write(string title, string description)
    {
        _plate.Title = title;
        _description.Text = description;
        RatesButton.Caption.Text = Texts.General("probability_btn");
    }

    /// <summary>The first hero is in the middle and in front, the others are alternately on the right and on the left.</summary>
    public void ShowHeroes(IReadOnlyList<int> heroes)
    {
        float step = StageWidth / Math.Max(heroes.Count, 2.4f), scale = Math.Min(.92f, step / 400 + .2f);
        float middle = StageX - (heroes.Count % 2 == 0 ? step / 2 : 0);
        _main.On = heroes.Count > 0;
        if (_main.On) _main.Show(heroes[0], middle, scale, step);
        foreach (var (i, other) in _others.Use(Math.Max(heroes.Count - 1, 0), () => OtherFigures.Add(new LoomHero())))
        {
            other.Show(heroes[i + 1], middle + (i / 2 + 1) * (i % 2 == 0 ? step : -step), scale * .84f, step);
            other.Figure.LooksLeft = i % 2 == 0;
        }
    }

    static Node Layer() => new() { Fill = true };
}
