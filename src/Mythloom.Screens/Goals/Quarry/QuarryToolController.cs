/*
 * Holds the selected tool and shows the stock from the save. A click on a button goes to
 * OnSelectTool, which changes CurrentTool, redraws the buttons and then calls the owner's
 * callback. ShowTool resets the selection without that callback. Amounts are not stored here: each
 * Refresh reads them again.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>The tool bar: a button for each tool, the most common first. At most one is selected.</summary>
public sealed class QuarryToolController : Panel
{
    const float Step = 132;
    const double FlightSeconds = .5;

    readonly QuarryToolUIElement[] elements;
    readonly Action _changed;

    /// <param name="changed">Called when another tool or none was selected.</param>
    public QuarryToolController(Action changed)
    {
        (_changed, Size) = (changed, new(300, 844));
        // Skips the first enum value, None, which means no selection and has no button. The sort
        // is stable, so tools of equal rarity keep their enum order.
        var tools = Enum.GetValues<QuarryTool>()[1..].OrderBy(static tool => Item.GetItemRarity(ItemType.QuarryEvent, (int)tool));
        // Centres a column of six: the offsets run from 2.5 * 132 = 330 down to -330. Another
        // number of tools needs another factor than 2.5.
        elements = [.. tools.Select((tool, i) => Add(new QuarryToolUIElement(tool) { Place = new(0, (2.5f - i) * Step), Clicked = () => OnSelectTool(tool) }))];
    }

    public QuarryTool CurrentTool { get; private set; }

    public Node BellItemObject => ElementOf(QuarryTool.DiscoverChest);

    /// <summary>
    /// None and the bell are never out of stock, since neither has an amount that is used up.
    /// </summary>
    public bool IsToolOutStock => CurrentTool is not (QuarryTool.None or QuarryTool.DiscoverChest) && QuarryEventAPI.GetToolAmount(CurrentTool) < 1;

    /// <summary>Reads the amounts from the save and clears the selection.</summary>
    public void ShowTool()
    {
        // Set directly, so the callback does not run and the caller has to update the glow and the
        // dialogue.
        CurrentTool = QuarryTool.None;
        Refresh();
    }

    public void Refresh()
    {
        foreach (var element in elements) element.SetData(element.Tool == CurrentTool);
    }

    /// <summary>Selects the tool, or clears the selection if it was already selected.</summary>
    public void OnSelectTool(QuarryTool tool)
    {
        // Passing None gives None in both cases, which is why DeSelectTool can use this method.
        // The callback runs even if nothing was selected before.
        CurrentTool = tool == CurrentTool ? QuarryTool.None : tool;
        Refresh();
        _changed();
    }

    public void DeSelectTool() => OnSelectTool(QuarryTool.None);

    public void OnClickBellTool() => OnSelectTool(QuarryTool.DiscoverChest);

    /// <summary>Highlights the button of a tool with an animation.</summary>
    public void HighlightTool(QuarryTool tool) => ElementOf(tool).Cell.Pop();

    /// <summary>Animates a found tool that flies to its button, which updates the amount when it arrives.</summary>
    /// <param name="startPos">In pixels.</param>
    public void AddAmount(Vector2 startPos, QuarryTool tool)
    {
        var icon = Add(new Picture(ResourceLoader.instance.GetQuarryToolIcon(tool)) { Anchor = Anchor.Centre, Size = new(96), Blocks = false });
        icon.ScreenPlace = startPos;
        // The amount is already in the save, but the button keeps its old number until the icon
        // lands, unless another Refresh comes first.
        icon.TweenScreenPlace(ElementOf(tool).Cell.ScreenPlace, FlightSeconds).Ease(Eases.InBack).OnCompleted(() =>
        {
            // Destroyed before the check, so the icon also goes away if the bar became inactive
            // during the flight; only the sound and the highlight are dropped then.
            icon.Destroy();
            if (!Active) return;
            Sounds.Play("claim");
            Refresh();
            HighlightTool(tool);
        });
    }

    /// <summary>
    /// Throws if no button matches, so None must not be passed.
    /// </summary>
    QuarryToolUIElement ElementOf(QuarryTool tool) => elements.First(element => element.Tool == tool);

    sealed class QuarryToolUIElement : Button
    {
        readonly Surface selected = new(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Edge = Colour.Lamp, Tint = Colour.Button });
        readonly Label _name = new(Theme.Type.Strong)
        {
            Anchor = Anchor.Left, Place = new(128, 0), Size = new(128, 90), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
        };

        public QuarryToolUIElement(QuarryTool tool)
        {
            Tool = tool;
            Name = $"Tool {tool}";
            Anchor = Anchor.Centre;
            Size = new(264, 124);
            ClickSound = "toggle";
            HoverSound = "hover";
            TakesDoubleClickAsOne = true;
            // Cell comes from a property initializer, which runs before this constructor's body,
            // so it already exists here.
            Motion = new AdvanceButtonMotion(Cell);
            Add(selected, Cell, _name);
            if (tool == QuarryTool.DiscoverChest)
                Cell.Add(new Icon(MaterialIconKind.Infinity, 34, Colour.Text) { Anchor = Anchor.BottomRight, Place = new(-4, 0) });
        }

        public QuarryTool Tool { get; }

        public Cell Cell { get; } = new(100, .32f) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(64, 2), Blocks = false };

        public void SetData(bool isSelected)
        {
            var item = QuarryEventAPI.ItemOf(Tool, QuarryEventAPI.GetToolAmount(Tool));
            // The bell shows no number and never counts as empty. A pickaxe with amount 0 gets a
            // dark cell, the text 0 and a muted name.
            bool isBell = Tool == QuarryTool.DiscoverChest, isEmpty = item.amount < 1 && !isBell;
            Cell.Show(ResourceLoader.instance.GetQuarryToolIcon(Tool), (int)Item.GetItemRarity(item.itemType, item.id), isBell ? "" : $"{item.amount}");
            // This changes only the look. An empty tool can still be selected, and the container
            // reports the missing stock when a click on a block is refused.
            Cell.IsDark = isEmpty;
            Cell.IsLit = isSelected;
            selected.On = isSelected;
            (_name.Text, _name.Colour) = (Item.GetPlainName(item), isEmpty ? Colour.Muted : Colour.Text);
        }
    }
}
