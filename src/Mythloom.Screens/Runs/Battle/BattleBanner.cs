using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>Shows titles between the turns. A callback that waits for a title runs exactly once, even if another title replaces it.</summary>
public sealed class BattleBanner : Node, IBattleBanner
{
    /// <summary>Titles of turns stand between the heads of the figures, so that they cover neither them nor the hand.</summary>
    static readonly Stand Middle = new(-540, new(0, 220), 92), BetweenHeads = new(-336, new(560, 150), 56);

    readonly Node _band;
    readonly Surface background;
    readonly Node turnCanvasGroup;
    readonly Label _title, _note;
    readonly CombatClock _clock;
    Sequence? sequence;
    Action? OnFinishShowTurnCounter;

    public BattleBanner()
    {
        (Fill, Blocks) = (true, false);
        Add(_band = new Node { Pivot = Anchor.Centre, Blocks = false });
        _band.Add(background = new Surface(static size => new BandFace(size)) { Pivot = Anchor.Centre, Scale = new(1, 0), On = false });
        _band.Add(turnCanvasGroup = new Node { Anchor = Anchor.Centre, Size = new(1200, Middle.Size.Y), On = false });
        turnCanvasGroup.Add(_title = Title(Middle));
        turnCanvasGroup.Add(_note = new Label(Theme.Type.Carved(30, Colour.Text)) { Wraps = false });
        Add(_clock = new CombatClock());
    }

    /// <summary>Stands outside the banner, since it appears while the lower part of the screen is dimmed.</summary>
    public BossWarning BossWarning => field ??= new();

    /// <summary>Holds the title of a battle that begins, for the same reason.</summary>
    public Node Opening { get; } = new() { Fill = true, Blocks = false };

    /// <summary>Called with the number of the hero's turn that begins.</summary>
    public Action<int>? TurnShown { get; set; }

    /// <summary>Called when the warning of a boss is gone.</summary>
    public Action? BossWarned { get; init; }

    public bool IsShowingBG { get; private set; }

    /// <summary>Paints the titles of every battle in advance.</summary>
    public void Prepare()
    {
        foreach (var (title, stand) in (ReadOnlySpan<(string, Stand)>)[("battle_begins", Middle), ("your_turn", BetweenHeads), ("enemy_turn", BetweenHeads)])
        {
            var words = Title(stand);
            words.Text = Texts.General(title);
            Artworks.Prepare(words);
        }
    }

    public void OnStartBattle(Action callback)
    {
        Begin(Texts.General("battle_begins"), "", Middle, isBelow: true);
        _title.Scale = new(1, 0);
        sequence = new Sequence(this).Then(_title.TweenScale(1, .45).Ease(Eases.OutBack)).Interval(.05);
        Finish(.5, .4, callback);
    }

    /// <summary>Announces an event that takes place instead of a battle.</summary>
    public void OnStartSpecialEvent(Action callback)
    {
        Begin(Texts.General("unexpected_event"), "", Middle);
        _title.Scale = new(1, 0);
        sequence = new Sequence(this).Then(_title.TweenScale(1, .5).Ease(Eases.OutBack)).Interval(.5);
        Finish(1, .2, callback);
    }

    public void ShowTurn(TargetType owner, int turn, Action? callback)
    {
        bool isHero = owner == TargetType.Self;
        if (isHero) TurnShown?.Invoke(turn);
        Begin(Texts.General(isHero ? "your_turn" : "enemy_turn"), isHero ? Texts.General("current_turn", turn) : "", BetweenHeads);
        (_title.Place, _title.Alpha) = (new(0, isHero ? 90 : 70), 0);
        (_note.Place, _note.Alpha) = (new(0, -80), 0);
        sequence = new Sequence(this)
            .Then(_title.TweenAlpha(1, .35)).Together(_title.TweenPlace(new(0, isHero ? 18 : 0), .5).Ease(Eases.OutCubic))
            .At(.2, _note.TweenAlpha(1, .3)).At(.2, _note.TweenPlace(new(0, -42), .5).Ease(Eases.OutQuint));
        Finish(1, .75, callback);
    }

    /// <summary>Runs the callback once no banner is visible any more.</summary>
    public void InsertCallback(Action callback)
    {
        if (IsShowingBG) OnFinishShowTurnCounter += callback;
        else callback();
    }

    public void ShowBossWarning(Action callback) => BossWarning.StartWarning(callback);

    public void HideBossWarning()
    {
        BossWarning.On = false;
        BossWarned?.Invoke();
    }

    public void ShowClock(Action callback) => _clock.Show(callback);

    static Label Title(Stand stand) => new(Theme.Type.Carved(stand.Letters)) { Wraps = false };

    /// <param name="isBelow">Whether it stands below the figures, where there is no hand yet.</param>
    void Begin(string title, string note, Stand stand, bool isBelow = false)
    {
        sequence?.Complete();
        (isBelow ? Opening : this).Insert(_band, 0);
        (_band.AnchorMin, _band.AnchorMax) = stand.Size.X > 0 ? (Anchor.Top, Anchor.Top) : (Anchor.TopLeft, Anchor.TopRight);
        (_band.SizeOffset, _band.Place) = (stand.Size, new(0, isBelow ? BossWarning.BandPlace - Opening.Size.Y : stand.Y));
        IsShowingBG = true;
        turnCanvasGroup.On = true;
        turnCanvasGroup.Alpha = 1;
        background.On = true;
        background.Alpha = 1;
        _title.Style = Theme.Type.Carved(stand.Letters);
        _title.Text = title;
        _title.Place = Vector2.Zero;
        _title.Alpha = 1;
        _title.Scale = Vector2.One;
        _note.Text = note;
        Tweens.Kill(background);
        background.Scale = new(1, 0);
        background.TweenScaleY(1, .35).Ease(Eases.OutCubic);
    }

    /// <param name="seconds">Delay before the banner fades.</param>
    void Finish(double seconds, double fading, Action? callback)
    {
        sequence!.At(seconds, turnCanvasGroup.TweenAlpha(0, fading)).At(seconds, background.TweenAlpha(0, fading)).OnCompleted(() =>
        {
            IsShowingBG = false;
            turnCanvasGroup.On = false;
            background.On = false;
            var waiting = OnFinishShowTurnCounter;
            OnFinishShowTurnCounter = null;
            waiting?.Invoke();
            callback?.Invoke();
        });
    }

    /// <param name="Y">The height of the band's middle, from the top.</param>
    /// <param name="Size">Of the band. With a width of 0 it is as wide as the window.</param>
    /// <param name="Letters">The size of the title's letters.</param>
    readonly record struct Stand(float Y, Vector2 Size, float Letters);

    /// <summary>A dark band between two brass lines.</summary>
    sealed record BandFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .5f;

        protected override bool IsSoft => true;

        /// <summary>It unfolds from a line.</summary>
        protected override bool MayComeLate => true;

        public override void Paint(SKCanvas canvas)
        {
            using var band = Outlines.Box(Box);
            SKColor dark = Colour.Ink.Fade(.82f), clear = Colour.Ink.Fade(0);
            canvas.FillPath(band, Brush.Across(0, Size.X, clear, dark, dark, clear));
            foreach (float y in (ReadOnlySpan<float>)[0, Size.Y - 4])
            {
                using var line = Outlines.Box(SKRect.Create(0, y, Size.X, 4));
                canvas.FillPath(line, Brush.Across(0, Size.X, Colour.Brass.Fade(0), Colour.Brass, Colour.Glow, Colour.Brass, Colour.Brass.Fade(0)));
            }
        }
    }
}
