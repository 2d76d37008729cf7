/*
 * Turns a dialogue key or a tool into a line in the bubble. Both SetDialogue overloads end in Say,
 * which remembers the key in _currentType and restarts the text only if the key differs. Say also
 * turns the confirm button off, so a caller that wants it must turn it on afterwards. The nested
 * ornaments draw the bubble and the three by three range picture.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Quarry;

/// <summary>The foreman's speech bubble. Texts appear letter by letter, and the description of a tool includes a picture of its range.</summary>
public sealed class QuarryEventDialogueController : Node
{
    /// <summary>
    /// At this speed a text of 220 letters takes two seconds.
    /// </summary>
    const float TextWidth = 500, RangeWidth = 130, LettersPerSecond = 110;

    readonly Label textLine = new(Theme.Type.OnPaper with { Size = 26 })
    {
        Anchor = Anchor.Left, Place = new(36, 0), Size = new(TextWidth, 150), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly Picture iconRangeTool = new() { Anchor = Anchor.Right, Place = new(-30, 0) };
    readonly TextButton confirmBtn = new("", isCall: true)
    {
        Name = "Confirm the line", Anchor = Anchor.BottomLeft, Pivot = Anchor.Left, Place = new(36, -8), Size = new(220, 60), On = false,
    };
    string _currentType = "";

    public QuarryEventDialogueController()
    {
        Size = new(572, 186);
        Add(new Surface(static size => new BubbleFace(size)), textLine, iconRangeTool, confirmBtn);
    }

    public Action? Confirmed { get => confirmBtn.Clicked; set => confirmBtn.Clicked = value; }

    /// <summary>
    /// The key is built from the enum name in lower case, so renaming a tool changes its key: Bomb
    /// gives quarry_tool_des_bomb. The pickaxes show one block beside the marker, the bomb its four
    /// direct neighbours, and the other tools all nine blocks.
    /// </summary>
    public void SetDialogue(QuarryTool tool) => Say($"quarry_tool_des_{tool.ToString().ToLowerInvariant()}", tool switch
    {
        QuarryTool.Pickaxe or QuarryTool.DiamondPickaxe => new("....ox..."),
        QuarryTool.Bomb => new(".x.xox.x."),
        _ => new("xxxxxxxxx"),
    });

    /// <summary>A text that is already shown does not start again.</summary>
    /// <param name="activeConfirmBtt">Shows the button for a text that asks the player to use the bell.</param>
    public void SetDialogue(string dialogueKey, bool activeConfirmBtt = false)
    {
        Say(dialogueKey, null);
        if (activeConfirmBtt) (confirmBtn.On, confirmBtn.Caption.Text) = (true, Texts.General("confirm"));
    }

    /// <summary>
    /// Resets the remembered key, so the same line is spelled out again after the bubble was
    /// disabled.
    /// </summary>
    protected override void OnDisabled() => _currentType = "";

    void Say(string dialogueKey, RangeFace? range)
    {
        // Done before the early return, so the button also goes away when the same text is
        // requested again without it.
        confirmBtn.On = false;
        if (dialogueKey == _currentType) return;
        _currentType = dialogueKey;
        iconRangeTool.Art = range;
        iconRangeTool.On = range != null;
        textLine.Text = Texts.Dialogue(dialogueKey);
        // Leaves room for the range picture: 500 - 130 = 370.
        textLine.Width = TextWidth - (range == null ? 0 : RangeWidth);
        textLine.VisibleLetters = 0;
        // The previous tween would otherwise keep writing its own letter count into the new text.
        Tweens.Kill(textLine);
        int letters = textLine.Length;
        // Rounding up shows the first letter as soon as the tween leaves zero. The duration grows
        // with the length, so 55 letters take half a second.
        Tweens.Number(0, letters, letters / LettersPerSecond, shown => textLine.VisibleLetters = (int)MathF.Ceiling(shown)).Ease(Eases.Linear).For(textLine);
    }

    sealed record BubbleFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            using var plate = Outlines.Plate(Box, CornerRadius.Panel);
            using var tail = ShapeText.Cut("-10,-8! 44,-8! 14,20 -14,36! -2,14");
            using var placed = tail.Moved(Middle.X + 70, Size.Y);
            // The tail is merged with the plate so that shadow, fill and stroke follow one outline
            // without a seam between them.
            using var bubble = Outlines.Melt([plate, placed]);
            canvas.DrawShadow(bubble, 18, 8, .6f);
            canvas.FillPath(bubble, Brush.Down(Box, Colour.Paper, Colour.PaperShade));
            canvas.DrawLinen(bubble);
            canvas.StrokePath(bubble, Colour.Ink, 3);
        }
    }

    /// <param name="Blocks">Three rows of three characters: x is hit, o is the position of the marker or the bomb.</param>
    sealed record RangeFace(string Blocks) : Ornament(new Vector2(3 * Side))
    {
        const float Side = 38;

        public override void Paint(SKCanvas canvas)
        {
            foreach (var (i, block) in Blocks.Index())
            {
                // The remainder gives the column and the integer division the row: index 5 is
                // column 2, row 1, so its box starts at 78, 40 and is 34 wide.
                var box = SKRect.Create(i % 3 * Side + 2, i / 3 * Side + 2, Side - 4, Side - 4);
                using var shape = block == 'o' ? Outlines.Circle(box.MidX, box.MidY, Side * .36f) : Outlines.Rounded(box, 4);
                canvas.FillPath(shape, block switch { 'x' => Colour.Ember, 'o' => Colour.OnPaper, _ => Colour.OnPaper.Fade(.16f) });
            }
        }
    }
}
