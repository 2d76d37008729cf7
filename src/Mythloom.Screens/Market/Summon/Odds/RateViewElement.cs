using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>An entry in a table of probabilities. An empty entry is invisible.</summary>
sealed class RateViewElement : Node
{
    public static readonly Vector2 Room = new(660, 96);

    readonly Node content = new() { Fill = true };
    readonly Surface _face = new(static size => new PanelFace(size, CornerRadius.Button, false));
    readonly RewardCell _cell = new(78, .27f) { Anchor = Anchor.Left, Place = new(12, 0) };
    readonly Label nameTxt = new(Theme.Type.Strong) { Anchor = Anchor.TopLeft, Place = new(106, -12), Size = new(350, 38), Align = Anchor.Left, Wraps = false };
    readonly Label titleTxt = new(Theme.Type.Note) { Wraps = false };
    readonly StarRow starIcon = new(10);
    readonly Icon highlightObj = new(MaterialIconKind.ArrowUpBold, 26, Colour.Good);
    readonly Label valueTxt = new(Theme.Type.Number(30)) { Anchor = Anchor.Right, Place = new(-22, 0), Wraps = false };
    readonly RoundButton infoBtn = new(MaterialIconKind.InformationVariant, 19) { Name = "Amounts", Anchor = Anchor.Right, Place = new(-156, 0) };

    public RateViewElement()
    {
        (Size, nameTxt.AutoSize) = (Room, (Theme.Type.Smallest, 26));
        var kind = new Row { Anchor = Anchor.BottomLeft, Place = new(106, 14), Align = Anchor.Left, Spacing = Space.Small };
        Add(content.With(_face, _cell, nameTxt, kind.With(starIcon, titleTxt, highlightObj), valueTxt, infoBtn));
    }

    /// <summary>Probabilities below 1% get a third decimal, because they would look the same otherwise.</summary>
    public static string Percent(float rate) => rate < 1 ? Texts.Compose($"{rate / 100:0.00#%}") : Texts.Compose($"{rate / 100:0.00%}");

    /// <param name="showAmounts">Shows the probability of each amount for an entry with a range of amounts; null for an entry of that list.</param>
    public void SetData(ProbabilityData row, Action<ProbabilityData>? showAmounts)
    {
        content.On = !row.IsEmpty;
        if (row.IsEmpty) return;
        bool hasRange = row.range.x != row.range.y;
        _face.Show(size => new PanelFace(size, CornerRadius.Button, row.isHighlight) { Tint = row.isHighlight ? Colour.Button : Colour.Plum });
        _cell.Init(row.item);
        // The stars of the tier are shown next to the cell, so the cell has none.
        if (row.star > 0) _cell.Show(Item.GetIcon(row.item), -1, _cell.Amount);
        if (hasRange) _cell.Amount = $"{row.range.x}-{row.range.y}";
        nameTxt.Text = Item.GetPlainName(row.item);
        titleTxt.Text = KindOf(row.item.itemType);
        valueTxt.Text = Percent(row.rate);
        if (nameTxt.Text == "") nameTxt.Text = titleTxt.Text;
        if (showAmounts is null) nameTxt.Text = $"x {row.item.amount}";
        starIcon.On = row.star > 0;
        highlightObj.On = row.isHighlight;
        infoBtn.On = hasRange;
        infoBtn.Clicked = () => showAmounts?.Invoke(row);
        if (row.star > 0) starIcon.Show(row.star);
    }

    static string KindOf(ItemType type) => type switch
    {
        ItemType.Currency => Texts.General("currency"),
        ItemType.Hero => Texts.General("god"),
        ItemType.Shard => Texts.General("shard"),
        ItemType.ClassShard => Texts.General("class_tome"),
        ItemType.ClassCurrency => Texts.General(LocalizeConfig.KEY_CLASS_CURRENCY_NAME, "").Trim(),
        ItemType.ConsumableItem or ItemType.AutoModeItem => Texts.General("consumable_item"),
        ItemType.DungeonKey => Texts.General("dungeon_key_item"),
        _ => "",
    };
}
