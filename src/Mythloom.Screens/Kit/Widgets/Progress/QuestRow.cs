using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

public enum QuestRowState { Open, Claimable, Claimed }

/// <summary>A quest in a list: reward, description, progress, and a button that says Go while the quest is open and Claim when it is complete.</summary>
public class QuestRow : Node
{
    const float Margin = 24, ButtonWidth = 180, LetterSize = 26, CellSide = 80;

    readonly Surface _face = new(static size => new RowFace(size, QuestRowState.Open));
    readonly Row _worth = new() { Anchor = Anchor.Left, Place = new(Margin, 0), Align = Anchor.Left, Spacing = Space.Medium };
    readonly Node _medal = new() { Size = new(CellSide) };
    readonly Label _points = new(Theme.Type.Number(28)) { Anchor = Anchor.Centre, Wraps = false };
    readonly ItemList _rewards = new(CellSide, Space.Medium);
    readonly Label _text = new(Theme.Type.Strong with { Size = LetterSize })
    {
        Anchor = Anchor.Left, Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, LetterSize),
    };
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.Left, Height = 26 };
    readonly TextButton _go, _claim;
    readonly Seal _seal = new(30, SealKind.Done) { Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = new(-Margin - ButtonWidth / 2, 0) };

    public QuestRow(float width = 960, float height = 116)
    {
        Size = new(width, height);
        Add(_face, _worth.With(_medal.With(new Surface(static size => new PointsFace(size)), _points), _rewards), _text, _bar, _seal);
        // When the rows are sorted anew, the next reward may be claimed at once.
        Add(_go = MakeButton(Colour.Button, () => Go?.Invoke()), _claim = MakeButton(Colour.Deed, () => Claim?.Invoke(), isHarmless: true));
        _worth.SizeChanged += Fit;
        SizeChanged += Fit;
        ShowWorth(0);
    }

    /// <summary>If null, an open quest has no button.</summary>
    public Action? Go
    {
        get;
        set => (field, _go.On) = (value, value != null && State == QuestRowState.Open);
    }

    public Action? Claim { get; set; }
    public QuestRowState State { get; private set; }

    public void Show(string text, float progress, float goal, QuestRowState state)
    {
        float reached = state == QuestRowState.Open ? Math.Min(progress, goal) : goal;
        (State, _text.Text) = (state, text);
        _text.Colour = state switch { QuestRowState.Claimable => Colour.OnPaper, QuestRowState.Claimed => Colour.Muted, _ => Colour.Text };
        (_bar.Value, _bar.Text) = (goal > 0 ? reached / goal : 1, Texts.Compose($"{reached:0.##}/{goal:0.##}"));
        _go.On = state == QuestRowState.Open && Go != null;
        _claim.On = state == QuestRowState.Claimable;
        _seal.On = state == QuestRowState.Claimed;
        (_go.Caption.Text, _claim.Caption.Text) = (Texts.General("goto_btn"), Texts.General("claim_btn"));
        _worth.Alpha = _bar.Alpha = state == QuestRowState.Claimed ? .45f : 1;
        _face.Show(size => new RowFace(size, state));
    }

    /// <param name="points">0 for no points.</param>
    public void ShowWorth(int points, params IReadOnlyList<Item> rewards)
    {
        _medal.On = points > 0;
        _points.Text = $"+{points}";
        _rewards.On = rewards.Count > 0;
        _rewards.Init(rewards);
        Fit();
    }

    static TextButton MakeButton(SKColor dye, Action clicked, bool isHarmless = false) => new("")
    {
        Anchor = Anchor.Right, Place = new(-Margin, 2), Size = new(ButtonWidth, 64), Dye = dye, Clicked = clicked, IsHarmless = isHarmless, On = false,
    };

    void Fit()
    {
        float left = Margin + (_worth.Width > 0 ? _worth.Width + Margin : 0), room = Math.Max(0, Width - left - ButtonWidth - 2 * Margin);
        (_text.Place, _text.Size) = (new(left, Height * .17f), new(room, Height * .5f));
        (_bar.Place, _bar.Width) = (new(left, Height * -.23f), room);
    }

    sealed record RowFace(Vector2 Size, QuestRowState State) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            if (State == QuestRowState.Claimable)
            {
                new ToastFace(Size).Paint(canvas);
                return;
            }
            using var plate = Outlines.Plate(Box, CornerRadius.Button);
            bool isOpen = State == QuestRowState.Open;
            if (isOpen) canvas.DrawShadow(plate, 10, 4);
            canvas.FillPath(plate, isOpen ? Brush.Down(Box, Colour.Dusk, Colour.Plum) : Brush.Down(Box, Colour.Night.Fade(.7f), Colour.Ink.Fade(.7f)));
            if (isOpen) canvas.DrawLinen(plate, .25f);
            canvas.StrokePath(plate, isOpen ? Colour.Brass.Fade(.7f) : Colour.Haze.Fade(.4f), 2);
        }
    }

    sealed record PointsFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var rosette = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 12, .86f);
            canvas.DrawShadow(rosette, 8, 3, .6f);
            canvas.FillPath(rosette, Brush.Ball(Middle.X, Size.Y * .36f, Size.X * .66f, Colour.Ember.Hot, Colour.Ember, Colour.Ember.Deep));
            canvas.DrawMetal(rosette, Metals.Gold, 2.6f);
        }
    }
}
