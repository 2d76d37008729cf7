/*
 * Draws one preset as a luggage tag that can be selected or deleted, or a blank tag with a plus
 * that creates a preset. Setup fills the element and may be called again with other data, so it
 * sets each part that differs between the two kinds. Clicks report PresetID through the callbacks
 * of the constructor. The tag itself is painted by LuggageTagFace, which Setup replaces to match
 * the kind and the selection.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Storage;

/// <summary>A preset with number, name, first items and weight. The last element creates a new preset.</summary>
sealed class PresetElement : Button
{
    public static readonly Vector2 TagSize = new(250, 326);

    /// <summary>
    /// Limits the icons to what the tag shows; further items of the preset still count for weight
    /// and warning.
    /// </summary>
    const int MostIcons = 3;

    readonly Surface _face = new(static size => new LuggageTagFace(size, false, false));
    readonly Label numberTxt = new(Theme.Type.Number(24)) { Anchor = Anchor.TopLeft, Place = new(26, -48), Wraps = false };
    readonly Label presetNameTxt = Line(-88, 64, Theme.Type.OnPaper with { Size = 26, Weight = FontWeight.ExtraBold });
    readonly Label weightAmountTxt = Line(-232, 44, Theme.Type.Number(32)), _warning = Line(-278, 32, Theme.Type.Strong with { Colour = Colour.Danger });
    readonly ItemList _items = new(66, Space.Small) { Anchor = Anchor.Top, Place = new(0, -156), Blocks = false };
    readonly Icon _plus = new(MaterialIconKind.PlusThick, 96, Colour.Lamp) { Place = new(0, -50) };
    readonly RoundButton _delete = new(MaterialIconKind.TrashCan, 23, Colour.Danger) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-22, -56) };

    public PresetElement(Action<int> select, Action<int> delete)
    {
        Size = TagSize;
        ClickSound = "tab";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_face, numberTxt, presetNameTxt, _items, weightAmountTxt, _warning, _plus, _delete);
        (Clicked, _delete.Clicked) = (() => select(PresetID), () => delete(PresetID));
    }

    /// <summary>
    /// Index in the list of presets, from 0. The click handlers read it when they run, so they
    /// follow the latest Setup. On the creating element it equals the number of presets.
    /// </summary>
    public int PresetID { get; private set; }

    /// <summary>The reason why a preset cannot be used as it is; empty if it can. Missing items come before weight.</summary>
    public static string WarningOf(InventoryPresetData data, int maxWeight) => InventoryPresets.Missing(data.items).Count > 0
        ? Texts.General("preset_insufficient")
        : Loadout.WeightOf(data.items) > maxWeight ? Texts.General("too_heavy") : "";

    /// <param name="data">Null for the element that creates a preset.</param>
    public void Setup(InventoryPresetData? data, int presetID, int maxWeight, bool isSelected)
    {
        // Decides which parts are visible; the plus and the parts of a real preset are never on
        // together.
        bool isBlank = data is null;
        PresetID = presetID;
        Name = isBlank ? "AddPreset" : $"Preset {presetID}";
        _delete.Name = $"Delete {presetID}";
        _plus.On = isBlank;
        _delete.On = !isBlank;
        _items.On = !isBlank;
        weightAmountTxt.On = !isBlank;
        _warning.On = !isBlank;
        (numberTxt.Text, presetNameTxt.Text) = ($"#{presetID + 1}", data?.presetName ?? Texts.General("new_preset"));
        // Null removes the colour that an earlier use as the creating element may have left.
        presetNameTxt.Colour = isBlank ? Colour.Text : null;
        _face.Show(size => new LuggageTagFace(size, isBlank, isSelected));
        // Items, weight and warning are hidden on the creating element, so they need no reset.
        if (data is null) return;
        // A preset with 5 items shows the first 3, and one with 2 shows both.
        _items.Init([.. data.items.Take(MostIcons)]);
        (weightAmountTxt.Text, _warning.Text) = (WeightScale.Text(Loadout.WeightOf(data.items), maxWeight), WarningOf(data, maxWeight));
    }

    /// <summary>
    /// Makes a centred line at a distance from the top edge, where a more negative y is lower. The
    /// style's size is the largest, and long text shrinks from there.
    /// </summary>
    static Label Line(float y, float height, TextStyle style) => new(style)
    {
        Anchor = Anchor.Top, Place = new(0, y), Size = new(TagSize.X - Space.Huge, height), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, style.Size),
    };

    sealed record LuggageTagFace(Vector2 Size, bool IsBlank, bool IsSelected) : Ornament(Size)
    {
        protected override float Reach => 46;

        public override void Paint(SKCanvas canvas)
        {
            // A six-sided outline whose upper corners are cut off. At a width of 250 the top edge
            // runs from x 70 to 180 at y 14, and the slopes reach the sides at x 4 and 246 at y
            // 64.
            using var paper = Outlines.Smooth(
                [new(70, 14), new(Size.X - 70, 14), new(Size.X - 4, 64), new(Size.X - 4, Size.Y), new(4, Size.Y), new(4, 64)],
                [true, true, true, true, true, true]);
            canvas.DrawShadow(paper, 12, 5, .7f);
            // The glow comes before the fill, so the paper covers its inner part and only the rim
            // of light stays visible.
            if (IsSelected) canvas.DrawGlow(paper, Colour.Lamp, 28, 1);
            // The blank tag is dark whether selected or not; a preset is bright when selected and
            // shaded otherwise.
            canvas.FillPath(paper, IsBlank ? Brush.Down(Box, Colour.Dusk, Colour.Night)
                : IsSelected ? Brush.Down(Box, Colour.Glow, Colour.Paper) : Brush.Down(Box, Colour.PaperShade, Colour.PaperShade.Mix(Colour.Haze, .35f)));
            canvas.DrawLinen(paper, .35f);
            canvas.DrawMetal(paper, IsSelected ? Metals.Gold : Metals.Copper, IsSelected ? 5 : 2.5f);

            // The eyelet and the cord are placed from Middle.X, so they stay together at any
            // width. The cord starts at y 44, near the centre of the eyelet at 46, and runs up
            // past the top edge at 14.
            using var eyelet = Outlines.Circle(Middle.X, 46, 12);
            canvas.FillPath(eyelet, Colour.Ink);
            canvas.DrawMetal(eyelet, Metals.Gold, 4);
            // Painted after the eyelet so that it lies over the hole; its dark outline is stroked
            // first, and the fill then covers the inner half.
            using var cord = ShapeText.Rib($"{Middle.X},44,6 {Middle.X - 12},14,6 {Middle.X + 4},-6,5 {Middle.X + 30},-4,4 @8");
            canvas.StrokePath(cord, Colour.Ink, 3);
            canvas.FillPath(cord, Colour.Ember);
        }
    }
}
