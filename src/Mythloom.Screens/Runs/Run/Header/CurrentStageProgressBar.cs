using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Run;

/// <summary>The progress through a map: a bar with the number of the current stage, and that of the boss at its end.</summary>
public sealed class CurrentStageProgressBar : Node, IReadAsWhole
{
    public const float Length = 510;

    const float RoadY = -52;

    /// <summary>The nearest that the current stage comes to the boss, so that both numbers can be read.</summary>
    const float BeforeBoss = 44;
    const double Walking = .6;

    readonly Label txtName = new(Theme.Type.Note with { Size = 20 }) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(0, -15), Wraps = false };
    readonly Label _difficulty = new(Theme.Type.Note with { Size = 20, Colour = Colour.Lamp })
    {
        Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-36, -15), Align = Anchor.Right, Wraps = false, AutoSize = (Theme.Type.Smallest, 20),
        Size = new(180, 28),
    };
    readonly Label txtCurrentStage = new(Theme.Type.Body with { Weight = FontWeight.ExtraBold, Colour = Colour.OnFlame }) { Place = new(0, -3), Wraps = false };
    readonly Label txtBossStage = new(Theme.Type.Number(22)) { Wraps = false };
    readonly Picture _burnt = new(Colour.Flame) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(0, RoadY), Size = new(0, 7) };
    readonly Node currentStageGO = new() { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Size = new(38, 44) };
    readonly Node _boss = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(0, RoadY + 10), Size = new(54) };
    readonly Node _explained = new() { Anchor = Anchor.TopLeft };
    readonly LinkKeywordTooltipTrigger _meaning = LinkKeywordTooltipTrigger.OpeningBelow();
    int _min, _max;

    public CurrentStageProgressBar()
    {
        Size = new(Length, HeaderUIManager.Drop);
        Add(new Surface(static size => new RoadFace(size)) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(-3, RoadY), Size = new(Length, 13) });
        Add(txtName, _difficulty, _burnt, _boss.With(new Surface(static size => new BossFace(size)), txtBossStage));
        Add(currentStageGO.With(new Surface(static size => new FlameFace(size)), txtCurrentStage));
        // The boss stands beyond the end.
        _explained.Size = new(Length + _boss.Width / 2, HeaderUIManager.Drop);
        Add(_explained.With(_meaning));
    }

    public int Stage { get; private set; }

    /// <summary>While the header shows a task in its place, the road has no tooltip either.</summary>
    public bool IsReplaced { set => (Alpha, _explained.On) = (value ? 0 : 1, !value); }

    /// <summary>The character who waits at the end, to be explained with the road; 0 if it is not certain yet.</summary>
    public int Boss { get; set; }

    public void SetMapCampaign(string mapKey)
    {
        if (mapKey.Length > 0) SetName(Texts.CampaignMode(mapKey));
    }

    /// <summary>Shows the endless difficulty of the current stage.</summary>
    public void SetDiffLevel()
    {
        var level = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(WorldInformation.instance!.CurrentStage);
        _difficulty.Text = Gates.NameOf(level);
    }

    /// <summary>Shows the name, reduced in size if it would overlap the difficulty.</summary>
    public void SetName(string name)
    {
        txtName.Text = name;
        float room = Length + _difficulty.Place.X - _difficulty.TextSize.X - Space.Large;
        txtName.Scale = new(Math.Min(1, room / txtName.TextSize.X));
    }

    [UnusedByGame]
    public void SetLabelActive(bool isActive) => txtName.On = _difficulty.On = isActive;

    public void SetMap(int current, int min, int max)
    {
        _min = min;
        _max = max;
        txtBossStage.Text = $"{max}";
        SetStage(current);
        Tweens.Complete(this);
    }

    /// <summary>Hidden if the value is below 0. On the last stage only the boss is highlighted.</summary>
    public void SetStage(int current)
    {
        Stage = current;
        On = current >= 0;
        currentStageGO.On = current < _max;
        txtCurrentStage.Text = $"{current}";
        string goal = Texts.General("boss_stage_hint", _max);
        if (GameManager.CurrentGameMode == GameMode.Endless) goal = Texts.Compose($"{goal}\n{Texts.General("elite_stage_hint")}");
        if (Boss > 0)
            goal = Texts.Compose($"{goal}\n\n<b>{CharacterNameLocalizer.GetCharacterNameLocalized(Boss)}</b>\n{CharacterNameLocalizer.HabitOf(Boss)}");
        _meaning.InitData(TooltipData.Plain(Texts.General("stage_title", current), goal));
        Tweens.Kill(this);
        float share = _max > _min ? Math.Clamp((current - _min) / (float)(_max - _min), 0, 1) : 1;
        Tweens.To(this, static road => road._burnt.Width, static (road, x) => road.BurnTo(x), share * Length, Walking).Ease(Eases.InOutCubic);
        Tweens.Kill(_boss);
        _boss.Scale = Vector2.One;
        if (current == _max) _boss.TweenScale(1.2f, Walking).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
    }

    protected override void OnLanguageChanged() => SetName(txtName.Text);

    void BurnTo(float x) => (_burnt.Width, currentStageGO.Place) = (x, new(Math.Min(x, Length - BeforeBoss), RoadY + 4));

    sealed record RoadFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var bed = Outlines.Pill(Box);
            canvas.FillPath(bed, Colour.Ink);
            using var way = Outlines.Pill(SKRect.Inflate(Box, -3, -3.5f));
            canvas.FillPath(way, Colour.Haze.Fade(.6f));
        }
    }

    sealed record BossFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var mark = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 4);
            canvas.StrokePath(mark, Colour.Ink, 5);
            canvas.FillPath(mark, Brush.Ball(Middle.X, Middle.Y - 4, 30, Colour.Bad, Colour.Alarm.Deep));
            canvas.StrokePath(mark, Colour.Lamp, 2);
        }
    }

    sealed record FlameFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 34;

        public override void Paint(SKCanvas canvas)
        {
            using var flame = Outlines.Smooth([new(Middle.X, 0), new(Size.X, Size.Y * .6f), new(Middle.X, Size.Y), new(0, Size.Y * .6f)],
                [true, false, false, false]);
            canvas.DrawGlow(flame, Colour.Flame, 22, 1);
            canvas.FillPath(flame, Brush.Ball(Middle.X, Size.Y * .6f, 24, SKColors.White, Colour.Lamp, Colour.Flame));
            canvas.StrokePath(flame, Colour.Ink, 2.4f);
        }
    }
}
