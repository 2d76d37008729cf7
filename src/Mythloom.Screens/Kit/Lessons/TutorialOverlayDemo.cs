using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Lessons;

/// <summary>Shows one tutorial step: blocks all input, highlights the target, shows the texts and waits for the click. It is removed with the scene.</summary>
public sealed class TutorialOverlayDemo : Singleton<TutorialOverlayDemo>
{
    public const double UsualWait = 1;

    /// <summary>Seconds for which a target may be off screen before the tutorial is cancelled.</summary>
    const double LongestAbsence = 5;

    /// <summary>Seconds for which a new step or text ignores clicks, because the second half of a double click was meant for the previous one.</summary>
    const double Settling = .35;

    readonly PressShield canNotClickBG = new() { On = false };
    readonly Node contain = new() { Fill = true, On = false };
    readonly Spotlight imageInvertBG = new();
    readonly Button clickBgObj, clickHereBtnTrans;
    readonly PointingHand handPoint = new() { Anchor = Anchor.BottomLeft };
    readonly Node conversationContainTrans = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre };
    readonly TutorialActorDialog tutorialActor = new();
    readonly TutorialOnlyLineActor lineTutActor = new();
    readonly TextButton skipbtnObj;
    readonly RoundButton btnNextConversation;
    readonly Tag _pressAnywhere = new();

    ITutorialActor currentActor;
    TutorialOverlayDemoParam? param;
    TutorialConversationRecord? currentConversationRecord;
    int conversationIndex;
    Node? _area;
    double _pressableFrom, _lastSeen;
    IDisposable? _escapeHold;

    public TutorialOverlayDemo()
    {
        currentActor = tutorialActor;
        Add(canNotClickBG, contain);
        contain.Add(imageInvertBG,
            clickBgObj = new Button { Name = "Anywhere", Fill = true, Clicked = OnPressAnywhere },
            clickHereBtnTrans = new Button { Name = "Here", Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Clicked = OnPressTarget },
            conversationContainTrans, handPoint);
        conversationContainTrans.Add(tutorialActor, lineTutActor, _pressAnywhere,
            btnNextConversation = new RoundButton(MaterialIconKind.ChevronRight, 34, Colour.Ember) { Name = "Next line", Clicked = ClickNextConversation });
        contain.Add(skipbtnObj = new TextButton("", icon: MaterialIconKind.SkipNext) { Name = "Skip lesson", Size = new(250, 60), Clicked = OnSkipTutorial });
    }

    /// <summary>Whether the current text has to be continued with the next-line button.</summary>
    public static bool isShowConversation => Open is { HasMoreLines: true };

    /// <summary>The overlay while it has a step that is visible or about to be; otherwise null.</summary>
    public static TutorialOverlayDemo? Open { get; private set; }

    public string? StepKey => param?.stepKey;

    /// <summary>Whether the step is visible and accepts clicks.</summary>
    public bool IsReady => contain.Active && Clock.RealTime >= _pressableFrom;

    public Node? Lit => imageInvertBG.Target;

    /// <summary>The element to click in order to continue.</summary>
    [UnusedByGame]
    public Node Pressable => HasMoreLines ? btnNextConversation : clickHereBtnTrans.On ? clickHereBtnTrans : clickBgObj;

    bool HasMoreLines => conversationIndex + 1 < currentConversationRecord?.conversationKeys.Count;

    public void OnShow(TutorialOverlayDemoParam param)
    {
        OnShowIn(param, UsualWait);
        param.onStart?.Invoke();
    }

    public void OnShowImmedately(TutorialOverlayDemoParam param) => OnShowIn(param, 0);

    /// <summary>Blocks input at once and shows the step after a delay in real time.</summary>
    public void OnShowIn(TutorialOverlayDemoParam param, double seconds)
    {
        Close();
        (this.param, Open) = (param, this);
        SetActor(param.type);
        canNotClickBG.Raise();
        _escapeHold ??= EscapeHandler.Disable(() => canNotClickBG.Active);
        (currentConversationRecord, conversationIndex) = (ConfigController.ConfigTutorialConversation.GetRecordByStepKey(param.stepKey), 0);
        StartRoutine(Highlight(param, seconds));
    }

    public void OnClickHere()
    {
        var pressed = param;
        Close();
        pressed?.callback?.Invoke();
    }

    public void OnSkipTutorial()
    {
        if (TutorialManager.instance.CurrentTutorialRecord is not { canSkip: true }) return;
        TutorialManager.instance.SkipTutorial();
        CloseAndReport();
    }

    public void ClickNextConversation()
    {
        if (!HasMoreLines || !IsReady) return;
        conversationIndex++;
        if (param!.cloneObject?.Invoke() is { Active: true } target && target != Lit)
        {
            PointAtTarget(param);
            PlaceWords();
        }
        ShowLine();
    }

    /// <summary>Removes the step without any callback. Input stays blocked for a moment, until the next step appears or a double click is over.</summary>
    public void Close()
    {
        if (param is null) return;
        StopRoutines();
        Tweens.Kill(contain);
        imageInvertBG.Light(null, false, false);
        param = null;
        Open = null;
        _area = null;
        currentConversationRecord = null;
        (contain.On, currentActor.gameObject.On) = (false, false);
        canNotClickBG.RaiseBriefly();
    }

    protected override void InitNewInstance() => Layers.Canvas(LayerOrder.Lessons).Add(this).Fill = true;

    protected override void OnDestroyed()
    {
        _escapeHold?.Dispose();
        if (Open == this) Open = null;
        // The current step can no longer be finished.
        if (param != null) TutorialManager.Interrupt();
    }

    protected override void OnLateUpdate()
    {
        if (!contain.On) return;
        if (Lit is { Active: false } || _area is { Active: false })
        {
            if (Clock.RealTime > _lastSeen + Settling) GiveUp();
            return;
        }
        _lastSeen = Clock.RealTime;
        if (_area != null) SetPosToBtnArea(_area);
    }

    protected override void OnSizeChanged()
    {
        // The target only gets its new position with this frame's layout.
        if (contain.Active) Tweens.Call(Timing.Press.Seconds, PlaceWords).For(this).OnRealTime();
    }

    void SetActor(TutorialLineType type) => currentActor = type == TutorialLineType.Line ? lineTutActor : tutorialActor;

    void SetPosToBtnArea(Node target)
    {
        var (bottomLeft, topLeft, topRight, bottomRight) = target.ScreenCorners;
        Vector2 across = bottomRight - bottomLeft, size = Layers.PixelsToCanvas(new(across.Length(), Vector2.Distance(bottomLeft, topLeft)));
        clickHereBtnTrans.Place = Layers.PixelsToCanvas((bottomLeft + topRight) / 2);
        (clickHereBtnTrans.Size, clickHereBtnTrans.Angle) = (size * param!.maskSizeMul, float.RadiansToDegrees(MathF.Atan2(across.Y, across.X)));
        // At the right edge, so that the hand hides no caption, and never below the screen. Buttons are named in their middle, pictures and cards at their
        // foot.
        var tip = clickHereBtnTrans.Place + size * new Vector2(.42f, size.Y > 3 * size.X / 4 ? .1f : -.4f);
        // Small buttons have their caption below them, so the hand comes from the side if there is room.
        bool isSmall = Math.Max(size.X, size.Y) < PointingHand.Side && tip.X + PointingHand.Side < Size.X;
        (handPoint.Place, handPoint.Angle) = (Vector2.Clamp(tip, new(0, 70), Size - new Vector2(70, 0)), isSmall ? 56 : 0);
    }

    IEnumerator<Wait> Highlight(TutorialOverlayDemoParam step, double seconds)
    {
        yield return Wait.RealSeconds(seconds);
        while (LoadingController.IsCovered || IsMessageOpen())
        {
            canNotClickBG.On = LoadingController.IsCovered;
            yield return Wait.NextFrame;
        }
        canNotClickBG.On = true;
        double latest = Clock.RealTime + LongestAbsence;
        while (IsMissing(step.cloneObject) || IsMissing(step.areaClick))
        {
            if (Clock.RealTime > latest)
            {
                GiveUp();
                yield break;
            }
            yield return Wait.NextFrame;
        }
        Present(step);

        // A message that was there first would lie in the dark.
        static bool IsMessageOpen() => PopupController.instance.GetTopPopupIndex() == PopupIndex.CommonPopup;

        static bool IsMissing(Func<Node?>? find) => find != null && find() is not { Active: true };
    }

    void Present(TutorialOverlayDemoParam step)
    {
        GlobalTooltipController.TryHideTooltip();
        (skipbtnObj.On, skipbtnObj.Caption.Text) = (TutorialManager.instance.CurrentTutorialRecord is { canSkip: true }, Texts.General("skip_lesson"));
        contain.On = true;
        contain.Alpha = 0;
        _lastSeen = Clock.RealTime;
        contain.TweenAlpha(1, Timing.Panel.Seconds).OnRealTime();
        PointAtTarget(step);
        if (currentConversationRecord is { } record) currentActor.OnShow(record.actorID, record.actorSide, null);
        PlaceWords();
        ShowLine();
    }

    void PointAtTarget(TutorialOverlayDemoParam step)
    {
        var target = step.cloneObject?.Invoke();
        _area = step.areaClick?.Invoke() ?? (step.type == TutorialLineType.Line ? null : target);
        bool isFree = step.isAllowToFreeClick || _area is null;
        clickHereBtnTrans.On = _area != null;
        handPoint.On = !isFree;
        clickBgObj.On = isFree;
        imageInvertBG.IsDark = target != null || _area != null || step.isAllowToFreeClick;
        imageInvertBG.Light(target, step.isUsingMask, step.isHightlighObjectCloned);
        if (_area != null) SetPosToBtnArea(_area);
    }

    void ShowLine()
    {
        _pressableFrom = Clock.RealTime + Settling;
        (btnNextConversation.On, _pressAnywhere.On) = (HasMoreLines, clickBgObj.On && !HasMoreLines);
        _pressAnywhere.Text = Texts.General("lesson_press_anywhere");
        if (currentConversationRecord?.conversationKeys is [_, ..] keys)
            currentActor.OnShowDialogue(LocalizeUtility.GetLocalizeString("Dialogues", keys[conversationIndex]), null);
    }

    /// <summary>Places the text where the table says, but on screen and next to the target, whatever the aspect ratio of the window.</summary>
    void PlaceWords()
    {
        var size = conversationContainTrans.Size = currentActor.gameObject.Size;
        // The tag below the text needs more room than what is above it.
        Vector2 least = size / 2 + new Vector2(Space.Wide, Space.Huge), most = Size - size / 2 - new Vector2(Space.Wide, Space.Hair);
        var wish = Vector2.Clamp(Size / 2 + (currentConversationRecord?.contentPosition ?? default), least, most);
        var lit = (Lit ?? _area) is { } target ? SKRect.Inflate(Spotlight.BoundsOf(target), Space.Huge, Space.Huge) : SKRect.Empty;
        // The hand beside a small button would hide words as well.
        if (handPoint is { On: true, Angle: > 0 }) lit.Right += PointingHand.Side;
        Vector2[] places =
        [
            wish, wish with { Y = lit.Bottom + size.Y / 2 }, wish with { Y = lit.Top - size.Y / 2 },
            wish with { X = lit.Left - size.X / 2 }, wish with { X = lit.Right + size.X / 2 },
        ];
        var place = conversationContainTrans.Place = places.Select(next => Vector2.Clamp(next, least, most))
            .MinBy(next => (Overlap(Box(next, size), lit), Vector2.Distance(next, wish)));

        var paper = currentActor == tutorialActor ? tutorialActor.PaperBox : Box(default, size);
        btnNextConversation.Place = new(paper.Right - Space.Huge, paper.Top);
        _pressAnywhere.Place = new(paper.MidX, paper.Top - Space.Hair);
        ReadOnlySpan<Anchor> corners = [Anchor.TopRight, Anchor.BottomRight, Anchor.TopLeft, Anchor.BottomLeft];
        foreach (var corner in corners)
        {
            (skipbtnObj.Anchor, skipbtnObj.Place) = (corner, (Vector2.One - 2 * (Vector2)corner) * Space.Wide);
            var button = Spotlight.BoundsOf(skipbtnObj);
            if (!button.IntersectsWith(lit) && !button.IntersectsWith(Box(place, size))) break;
        }

        static SKRect Box(Vector2 middle, Vector2 size) => SKRect.Create(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

        static int Overlap(SKRect one, SKRect other) => SKRect.Intersect(one, other) is var both ? (int)both.Width * (int)both.Height : 0;
    }

    void OnPressTarget()
    {
        if (clickBgObj.On) OnPressAnywhere();
        else if (IsReady) Confirm();
    }

    /// <summary>Shows the remaining texts first, so that none is skipped.</summary>
    void OnPressAnywhere()
    {
        if (HasMoreLines) ClickNextConversation();
        else if (IsReady) Confirm();
    }

    void Confirm()
    {
        AudioController.SPlayAudioCue("press");
        OnClickHere();
    }

    void GiveUp()
    {
        Log.Warning($"The target of the tutorial step {StepKey} is not on screen.");
        TutorialManager.Interrupt();
        CloseAndReport();
    }

    void CloseAndReport()
    {
        var left = param;
        Close();
        left?.onLeft?.Invoke();
    }
}
