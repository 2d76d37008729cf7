using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>An answer in a dialogue, with a star that lights up on hover.</summary>
public sealed class DialogueChoiceFiller : Button
{
    const float LetterSize = 31, Indent = 92, Margin = 6, Locked = .6f;

    /// <summary>Seconds between two checks whether the answer can be chosen.</summary>
    const double AskingInterval = .25;

    readonly Surface _face = new(static size => new AnswerFace(size, false));
    readonly LocalLabel content = new(Theme.Type.Strong with { Size = LetterSize }, new())
    {
        Anchor = Anchor.Left, Place = new(Indent, 0), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, LetterSize),
    };

    readonly Seal _lock = new(24, SealKind.Locked) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(52, 0) };

    readonly LinkKeywordTooltipTrigger _tooltip;

    IDialogueChoice? _currentChoice;
    double _nextQuestion;

    public DialogueChoiceFiller()
    {
        (ClickSound, HoverSound) = ("press", "hover");
        Add(_face, content, _lock, _tooltip = new() { Ask = Explain, anchor = Anchor.BottomLeft });
        _tooltip.rectAnchor.Anchor = Anchor.Top;
        Clicked = ButtonClicked;
    }

    public void FillChoice(IDialogueChoice choiceToFill)
    {
        _currentChoice = choiceToFill;
        _lock.On = choiceToFill.IsLocked;
        Interactable = !_lock.On;
        Alpha = _lock.On ? Locked : 1;
        content.Size = Size - new Vector2(Indent + Space.Huge, 2 * Margin);
        choiceToFill.SetChoice(content);
    }

    /// <summary>Sets where the lower edge of the tooltip is, measured from the upper edge of the answer.</summary>
    public void ExplainAbove(float height) => _tooltip.rectAnchor.Place = new(0, height);

    /// <summary>Has an effect only while an answer is awaited.</summary>
    public void ButtonClicked() => DialogueEventBroadcaster.makeDialogueChoiceEvent?.Invoke(_currentChoice!, Pointer.Place);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_currentChoice is not { } choice || DialogueEventBroadcaster.makeDialogueChoiceEvent is null || Clock.RealTime < _nextQuestion) return;
        _nextQuestion = Clock.RealTime + AskingInterval;
        // The player may have made room in the bag.
        if (choice.IsLocked != _lock.On) FillChoice(choice);
    }

    protected override void OnStateChanged(ControlState state)
    {
        _face.Show(size => new AnswerFace(size, state is ControlState.Hovered or ControlState.Pressed));
        content.Place = new(Indent, state == ControlState.Pressed ? -ButtonFace.Travel / 2 : 0);
    }

    List<TooltipData> Explain() => KeywordTooltipDataExtension.OfLinks(content.Links.Select(static link => link.Id).Concat(_currentChoice!.Links));

    sealed record AnswerFace(Vector2 Size, bool IsLit) : Ornament(Size)
    {
        protected override float Reach => IsLit ? 60 : 28;

        public override void Paint(SKCanvas canvas)
        {
            using var plate = Outlines.Plate(Box, CornerRadius.Button);
            canvas.DrawShadow(plate, 14, 5, .65f);
            if (IsLit) canvas.DrawGlow(plate, Colour.Lamp, 40, .9f);
            canvas.FillPath(plate, Brush.Down(Box, Colour.Button.Nearer(IsLit ? .3f : .05f), IsLit ? Colour.Button : Colour.Button.Farther(.3f)));
            canvas.DrawLinen(plate, .25f);
            canvas.DrawMetal(plate, Metals.Gold, IsLit ? 4 : 2.4f);
            using var star = Outlines.Star(52, Middle.Y, IsLit ? 16 : 11, 4, .5f);
            if (IsLit) canvas.DrawGlow(star, Colour.Lamp, 16, 1);
            canvas.FillPath(star, IsLit ? Colour.Glow : Colour.Brass);
        }
    }
}
