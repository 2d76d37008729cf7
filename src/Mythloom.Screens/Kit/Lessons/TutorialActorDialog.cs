using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Lessons;

/// <summary>A speaker next to a text that appears letter by letter. It runs on real time, because a step may pause the game.</summary>
public sealed class TutorialActorDialog : Node, ITutorialActor
{
    public const int MAX_CHAR_SPEED = 50;

    const float FigureScale = .66f, FigureX = 460, PaperX = 170, PaperRise = 24;
    const double Appearing = .15, LineDelay = .1;

    /// <summary>Seconds of typing by the length of a text, in units of <see cref="MAX_CHAR_SPEED"/> letters.</summary>
    static readonly Curve textSpeedCurve = new(new Curve.Key(0, .1f, .4f, .4f), new Curve.Key(2.5f, .9f));

    readonly Node lineRect = new() { Size = new(860, 176) };
    readonly Surface _paper = new(static size => new PaperFace(size));
    readonly Figure currentGraphic = new() { Scale = new(FigureScale) };
    readonly SoundSource typingAudioSource = new() { Loop = true };
    readonly Label textLine = new(Theme.Type.OnPaper with { Size = 31 })
    {
        Name = "Line", Fill = true, SizeOffset = new(-88, -52), Align = Anchor.Left, AutoSize = (22, 31),
    };

    int actorID = -1;
    ActorConfigRecord? actorConfigData;

    public TutorialActorDialog()
    {
        Size = new(1200, 340);
        Blocks = false;
        On = false;
        Add(currentGraphic, lineRect.With(_paper, textLine));
    }

    public Node gameObject => this;

    /// <summary>Position of the speech panel after its animation, relative to the node's centre. <c>Top</c> is the lower edge.</summary>
    public SKRect PaperBox { get; private set; }

    /// <summary>Shows texts at once instead of letter by letter.</summary>
    public bool settedLine { get; set; }

    public void OnShow(int actorID, int actorSide, Action? callback)
    {
        On = true;
        if (this.actorID != actorID) SetUp(actorID);
        int side = actorSide < 0 ? -1 : 1;
        currentGraphic.LooksLeft = side < 0;
        currentGraphic.Place = new Vector2(-side * FigureX, -Height / 2) + new Vector2(actorConfigData?.xPos ?? 0, actorConfigData?.yPos ?? 0);
        _paper.Show(size => new PaperFace(size, -side));
        PaperBox = SKRect.Create(side * PaperX - lineRect.Width / 2, Space.Huge - lineRect.Height / 2, lineRect.Width, lineRect.Height);
        Appear(new(PaperBox.MidX, PaperBox.MidY));
        callback?.Invoke();
    }

    public void OnShowDialogue(string text, Action? callback)
    {
        Tweens.Kill(textLine);
        (textLine.Text, textLine.VisibleLetters) = (text, settedLine ? int.MaxValue : 0);
        if (settedLine)
        {
            callback?.Invoke();
            return;
        }
        typingAudioSource.Clip ??= Sounds.Cue("typing") is [var clip, ..] ? clip : null;
        typingAudioSource.Play();
        textLine.TweenLetters(textSpeedCurve.At((float)textLine.Length / MAX_CHAR_SPEED)).OnRealTime().OnCompleted(() =>
        {
            typingAudioSource.Stop();
            callback?.Invoke();
        });
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(textLine);
        typingAudioSource.Stop();
    }

    void SetUp(int id)
    {
        actorID = id;
        if (id == 0) id = DataAPIController.GetEquippedSkinId(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
        actorConfigData = ConfigController.ConfigActor.GetRecordByKeySearch(id);
        if (actorID == 0) currentGraphic.SetupGraphic(id);
        else if (actorConfigData is { } actor && Puppets.Has(actor.entityPath))
            currentGraphic.SetupGraphic(actor.skinName, actor.animIdle, Puppets.Find(actor.entityPath));
        currentGraphic.Puppet?.PrepareIdle(FigureScale);
    }

    void Appear(Vector2 paperPlace)
    {
        Tweens.Kill(lineRect);
        Tweens.Kill(currentGraphic);
        lineRect.Place = paperPlace - new Vector2(0, PaperRise);
        lineRect.Alpha = 0;
        currentGraphic.Alpha = 0;
        lineRect.TweenPlace(paperPlace, Appearing).Delay(LineDelay).OnRealTime();
        lineRect.TweenAlpha(1, Appearing).Delay(LineDelay).OnRealTime();
        currentGraphic.TweenAlpha(1, Appearing).OnRealTime();
        AudioController.SPlayAudioCue("speaker_enters");
    }
}
