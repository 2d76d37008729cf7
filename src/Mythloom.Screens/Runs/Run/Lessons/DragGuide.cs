using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Run;

/// <summary>Highlights a card to be played and its target area, with a hand that shows the movement. It does not block clicks.</summary>
public sealed class DragGuide : Node
{
    const float RestingLight = .4f, PulseLight = .9f;
    const double Pulse = .5;

    readonly Spotlight _light = new() { IsDark = true };
    readonly TutorialActorDialog _words = new();
    readonly PointingHand handDragObject = new() { Anchor = Anchor.BottomLeft };
    readonly Node activeCardRegionImage = new() { Name = "Play region", Anchor = Anchor.Bottom, Size = new(620, 230) };

    /// <param name="mana">Lit beside each card, because it pays for them.</param>
    public DragGuide(Node mana)
    {
        Fill = true;
        Blocks = false;
        On = false;
        activeCardRegionImage.Add(new Surface(static size => new RegionFace(size)), new Label(Theme.Type.Heading, Texts.Adventure("lesson_drop_here")));
        _light.Add(new Mirror(mana));
        Add(_light, activeCardRegionImage, _words, handDragObject);
    }

    public string? StepKey { get; private set; }

    public Node? Card => _light.Target;

    [UnusedByGame]
    public Node Region => activeCardRegionImage;

    public void Show(string stepKey, Node card)
    {
        (StepKey, On) = (stepKey, true);
        _light.Light(card, isHole: false, isFramed: false);
        ShowHeld(false);
        if (ConfigController.ConfigTutorialConversation.GetRecordByStepKey(stepKey) is not { conversationKeys: [var line, ..] } said) return;
        _words.Place = said.contentPosition;
        _words.OnShow(said.actorID, said.actorSide, null);
        _words.OnShowDialogue(LocalizeUtility.GetLocalizeString("Dialogues", line), null);
    }

    public void Hide()
    {
        _light.Light(null, false, false);
        Tweens.Kill(activeCardRegionImage);
        (StepKey, On) = (null, false);
    }

    /// <summary>While the card is dragged, removes the dark layer, so that the predicted result is visible.</summary>
    public void ShowHeld(bool isHeld)
    {
        handDragObject.On = !isHeld;
        foreach (var cover in (ReadOnlySpan<Node>)[_light, _words])
        {
            Tweens.Kill(cover);
            cover.TweenAlpha(isHeld ? 0 : 1, Timing.Panel.Seconds);
        }
    }

    public void ShowInRegion(bool isInside)
    {
        Tweens.Kill(activeCardRegionImage);
        activeCardRegionImage.Alpha = isInside ? 1 : RestingLight;
        if (!isInside) activeCardRegionImage.TweenAlpha(PulseLight, Pulse).Loops(-1, Loop.ThereAndBack);
    }

    protected override void OnLateUpdate()
    {
        activeCardRegionImage.Place = new(0, PlayerDeckControllerNew.PlayLine / Layers.CanvasScale + Space.Huge);
        if (Card is null) return;
        handDragObject.ScreenPlace = Card.ScreenPlace;
        var goal = activeCardRegionImage.ToScreen(new(0, Space.Huge));
        handDragObject.Drag = Layers.PixelsToCanvas(goal - Card.ScreenPlace);
    }

    sealed record RegionFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var seam = Outlines.Plate(Box, CornerRadius.Popup);
            using var stitches = Brush.Line(Colour.Lamp, 5);
            using var dashes = SKPathEffect.CreateDash([18, 14], 0);
            stitches.PathEffect = dashes;
            canvas.FillPath(seam, Colour.Flame.Fade(.22f));
            canvas.DrawPath(seam, stitches);
        }
    }
}
