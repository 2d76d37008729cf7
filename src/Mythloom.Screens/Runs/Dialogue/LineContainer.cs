using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Dialogue;

/// <summary>Shows a line letter by letter on a light panel below the stage, with the answers under it.</summary>
public abstract class LineContainer : DialogueUIContainer
{
    /// <summary>Seconds for which a new line ignores clicks, so that the click that requested it does not also complete it.</summary>
    const double SKIP_TIME = .3;

    const float LettersPerSecond = 60, LetterSize = 36, SmallestLetters = 24, PaperY = 291, PaperRise = 40;
    const int LettersPerTick = 5;

    readonly LocalLabel textLine = new(Theme.Type.OnPaper with { Size = LetterSize }, new())
    {
        Name = "Line", Align = Anchor.Left, AutoSize = (SmallestLetters, LetterSize),
    };

    readonly Icon _more = new(MaterialIconKind.MenuDown, 64, Colour.Ember) { Name = "More", Anchor = Anchor.BottomRight, On = false };
    readonly DialogueChoiceUIManager _choicesManager = new();

    static readonly Vector2 PaperSize = new(DialogueChoiceUIManager.FullWidth, 150);

    Tween? _lineTween;
    double _skippableFrom;

    /// <param name="indent">Distance from the left edge to the text.</param>
    protected LineContainer(float indent)
    {
        Add(Paper = new Node { Size = PaperSize, Place = new(0, PaperY) }, _choicesManager);
        Paper.Add(Sheet = new Node { Fill = true }, textLine, _more);
        var tooltip = Paper.Add(new LinkKeywordTooltipTrigger(textLine) { anchor = Anchor.BottomLeft }).rectAnchor;
        (tooltip.Anchor, tooltip.Place) = (Anchor.Top, new(0, DialogueChoiceUIManager.TooltipY - PaperY - PaperSize.Y / 2));
        textLine.Anchor = Anchor.Left;
        textLine.Place = new(indent, 0);
        textLine.Size = PaperSize - new Vector2(indent + 72, 20);
    }

    protected Node Paper { get; }

    /// <summary>Parent of everything behind the text.</summary>
    protected Node Sheet { get; }

    /// <param name="line">The text.</param>
    /// <param name="actor">Null for the hero.</param>
    /// <param name="speakerX">Where the speaker stands, from the middle of the stage; null if he can't be seen.</param>
    public void Say(LocalText line, ActorConfigRecord? actor, float? speakerX)
    {
        _lineTween?.Kill();
        _choicesManager.HideChoice();
        Present(actor, speakerX);
        Write(line);
    }

    public void OnSkipDialogueLine()
    {
        if (_lineTween is { IsOver: false } && Clock.Time >= _skippableFrom) _lineTween.Complete();
    }

    /// <param name="provider">Null shows a single button that continues.</param>
    public void ShowChoices(IDialogueProvider? provider)
    {
        if (provider is QuestionDialogueProvider question && question.GetChoiceCount() > 0) _choicesManager.FillQuestion(question);
        else _choicesManager.FillChoices(provider?.GetChoices() is [_, ..] choices ? choices : [GetDefaultChoice()]);
    }

    public override void OnHide(Action callback)
    {
        _lineTween?.Kill();
        base.OnHide(callback);
    }

    protected abstract IDialogueChoice GetDefaultChoice();

    /// <summary>Shows who speaks, with an animation if it is somebody else than before.</summary>
    protected abstract void Present(ActorConfigRecord? actor, float? speakerX);

    protected void RaisePaper()
    {
        Tweens.Kill(Paper);
        (Paper.Place, Paper.Alpha) = (new(0, PaperY - PaperRise), 0);
        Paper.TweenPlaceY(PaperY, Timing.Panel.Seconds).Ease(Timing.Panel.Ease);
        Paper.TweenAlpha(1, Switching);
    }

    protected override void OnUpdate()
    {
        // Hides the answers after a choice, because its actions may take seconds before the next line comes.
        bool isAnswered = DialogueEventBroadcaster.provider is SpecialEventDialogueSystem && DialogueEventBroadcaster.makeDialogueChoiceEvent is null;
        if (isAnswered && _choicesManager.Interactable) _choicesManager.HideChoice();
        _more.On = Interactable && _lineTween is { IsCompleted: true } && DialogueEventBroadcaster.AdvanceDialogue is not null && Paper.Alpha >= 1;
        if (_more.On) _more.Place = new(-Space.Wide, Space.Small + Space.Hair * MathF.Sin((float)Clock.Time * 6));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _lineTween?.Kill();
        _choicesManager.On = false;
    }

    void Write(LocalText line)
    {
        textLine.Source = line;
        textLine.VisibleLetters = 0;
        _skippableFrom = Clock.Time + SKIP_TIME;
        int ticks = 0;
        _lineTween = textLine.TweenLetters(textLine.Length / LettersPerSecond).OnUpdated(() =>
        {
            if (textLine.VisibleLetters / LettersPerTick == ticks) return;
            ticks = textLine.VisibleLetters / LettersPerTick;
            AudioController.SPlayAudioCue("dialogue_tick");
        }).OnCompleted(() =>
        {
            // Shows the complete line, because its length may differ in the new language.
            textLine.VisibleLetters = int.MaxValue;
            DialogueEventBroadcaster.OnFinishedShowLine();
        });
    }
}
