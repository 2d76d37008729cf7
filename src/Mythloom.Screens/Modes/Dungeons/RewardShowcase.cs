using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dungeons;

/// <summary>The upper part of both bonus popups: an icon between clouds, a text, and the rewards.</summary>
sealed class RewardShowcase : Node
{
    public static readonly Vector2 PanelSize = new(940, 700);

    const float EmblemY = 190;

    static readonly Vector2 CloudSize = new(190, 90);
    static readonly Vector2[] CloudPlaces = [new(270, 196), new(170, 150), new(-270, 196), new(-170, 150)];

    readonly Emblem rectGlow;
    readonly Surface[] rectCloud;
    readonly Label descriptionText = new(Theme.Type.Body with { Size = 25 })
    {
        Place = new(0, 30), Size = new(820, 116), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 25),
    };
    readonly Row _items = new() { Place = new(0, -112), Spacing = Space.Large };

    public RewardShowcase(MaterialIconKind sign)
    {
        Fill = true;
        Add(rectGlow = new(sign, Colour.Ember, 180) { Place = new(0, EmblemY) });
        rectCloud =
            [.. CloudPlaces.Select(place => Add(new Surface(size => new CloudFace(size, place.X < 0)) { Anchor = Anchor.Centre, Size = CloudSize }))];
        Add(descriptionText, _items);
        _items.SizeChanged += () => _items.Scale = new(Math.Min(1, descriptionText.Width / Math.Max(1, _items.Width)));
    }

    /// <param name="mark">Icon on each reward that cannot be claimed.</param>
    public void Show(string description, IReadOnlyList<Item> items, SealKind? mark)
    {
        descriptionText.Text = description;
        _items.DestroyChildren();
        foreach (var item in items)
        {
            var cell = _items.Add(new RewardCell(120) { Passed = () => ShowOdds(item) });
            cell.Init(item);
            if (mark is { } kind) cell.Add(new Seal(20, kind) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-Space.Small) });
        }
        rectGlow.Pop(from: 0);
        foreach (var (cloud, place) in rectCloud.Zip(CloudPlaces)) cloud.SlideIn(new(-place.X * .6f, 0), place);
    }

    static void ShowOdds(Item item)
    {
        if (ProbabilityAPI.IsShowProbability(item)) PopupController.instance.ShowPopup(ProbabilityPopupParam.InfoItem(item));
    }

    sealed record CloudFace(Vector2 Size, bool IsMirrored) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            if (IsMirrored) canvas.Scale(-1, 1, Middle.X, 0);
            using var cloud = ShapeText.Cut("14,82! 4,60 30,44! 42,14 78,16! 106,4 128,34! 156,38 160,62! 188,82!");
            canvas.DrawShadow(cloud);
            new Leather(Colour.Haze, LeatherEdge.Line).Paint(canvas, cloud);
        }
    }
}
