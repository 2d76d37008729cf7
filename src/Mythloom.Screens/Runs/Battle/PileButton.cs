using System.Globalization;
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A pile with its number of cards, which changes as cards fly in and out. A click shows the cards.</summary>
public sealed class PileButton : Button
{
    /// <summary>Seconds between two steps while the number changes.</summary>
    const double StepSeconds = .07;

    static readonly string TangledKey = StringUtility.ToBuffKey(BuffBehavior.DISRUPTOR_BUFF_ID);

    readonly Surface _cards;
    readonly Label _number;
    readonly Icon handLockMarker;
    readonly bool _isDiscard;
    int _count;
    double _nextStep;

    public PileButton(string name, bool isDiscard)
    {
        _isDiscard = isDiscard;
        Size = new(112, 150);
        (ClickSound, HoverSound) = ("press", "hover");
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_cards = new Surface(size => new PileFace(size, isDiscard, false)));
        body.Add(_number = new Label(Theme.Type.Number(50), "0") { Anchor = Anchor.Centre, Place = new(0, 4), Wraps = false });
        body.Add(handLockMarker = new Icon(MaterialIconKind.Lock, 46, Colour.Lamp) { Anchor = Anchor.Top, On = false });
        Add(new Label(Theme.Type.Body with { Size = 20, Weight = FontWeight.Bold, Colour = Colour.Muted }, name)
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -9), Wraps = false,
        });
        Add(new LinkKeywordTooltipTrigger { Ask = Explain });
    }

    /// <summary>The cards that are in the pile according to the game state.</summary>
    public IReadOnlyList<CardBehaviorData> Cards { get; set; } = [];

    [UnusedByGame]
    public string Text => _number.Text;

    int Target => Cards.Count;

    /// <summary>Shows the correct number without an animation.</summary>
    public void Reset()
    {
        _count = Target;
        _number.Text = _count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows whether drawing is blocked.</summary>
    public void SetLocked(bool isLocked)
    {
        handLockMarker.On = isLocked;
        _cards.Show(size => new PileFace(size, _isDiscard, isLocked));
    }

    /// <summary>Shows that an effect has just kept cards from being drawn or shuffled in.</summary>
    public void Refuse()
    {
        FloatingText.instance.InitializeScriptableText("locked", ScreenPlace + new Vector2(0, Height / 2) * Layers.CanvasScale, Texts.General("lock"));
        Tweens.Complete(_cards);
        _cards.Shake(new(10, 0), .4);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_count == Target || Clock.Time < _nextStep) return;
        // Larger changes use larger steps, so that they take no longer.
        int step = Math.Max(1, Math.Abs(Target - _count) / 6);
        _count += Math.Sign(Target - _count) * step;
        _nextStep = Clock.Time + StepSeconds;
        _number.Text = _count.ToString(CultureInfo.InvariantCulture);
    }

    List<TooltipData> Explain()
    {
        string pile = _isDiscard ? "discard_pile" : "draw_pile";
        List<TooltipData> said = [TooltipData.Plain(Texts.General(pile), Texts.General(pile + "_hint", Cards.Count))];
        if (_isDiscard && CombatController.instance?.playerUnit.GetStackBuff(TangledKey) > 0) said.Add(TooltipData.Keyword("tangled_pile"));
        return said;
    }

    sealed record PileFace(Vector2 Size, bool IsDiscard, bool IsLocked) : Ornament(Size)
    {
        const float CardScale = .3f;

        public override void Paint(SKCanvas canvas)
        {
            CardBack back = new();
            for (int i = 0; i < 3; i++)
            {
                canvas.Save();
                canvas.Translate(Size.X / 2, 64);
                canvas.RotateDegrees(IsDiscard ? 12 - i * 11 : -6 + i * 4);
                canvas.Scale(CardScale);
                canvas.Translate(-back.Box.MidX, -back.Box.MidY);
                back.Paint(canvas);
                if (IsDiscard || IsLocked)
                {
                    using var card = Outlines.Plate(back.Box, CornerRadius.Card);
                    canvas.FillPath(card, Colour.Night.Fade(IsLocked ? .75f : .5f));
                }
                canvas.Restore();
            }
        }
    }
}
