using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>A difficulty in the list, shown as a part of a tapestry: completely woven after a victory, partly while unlocked, bare while locked.</summary>
sealed class EndlessDifficutlyElement : CellView
{
    /// <summary>Distance between two tapestries.</summary>
    const float Gap = 50;

    /// <summary>Woven share of an unlocked difficulty before the first stage and at the last one.</summary>
    const float Begun = .72f, Nearly = .88f;

    static readonly Vector2 BandSize = new(860, 175);

    readonly Button _band = new() { Size = BandSize, ClickSound = "tab", HoverSound = "hover" };
    readonly Surface _face = new(static size => new TapestryBandFace(size, 0, 0, 1, 0, true));
    readonly Node _light = new() { Fill = true, SizeOffset = new(Space.Medium), Blocks = false };
    readonly EndlessDifficultyIcon _icon = new(104) { Anchor = Anchor.Left, Place = new(44, 8) };
    readonly Label _name = Line(28, Theme.Type.Carved(42)), _enhancement = Line(-28, Theme.Type.Strong);
    readonly Seal _seal = new(30) { Anchor = Anchor.TopRight, Place = new(-40, -16) };

    /// <summary>Shown in the space above the first tapestry.</summary>
    readonly Label _introduction = new LocalLabel(Theme.Type.Strong with { Size = 30 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "endless_introduction"))
    {
        Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, Space.Huge), Size = new(780, 200), Align = Anchor.Centre, AutoSize = (18, 30),
    };

    /// <summary>Shown in the space below the last tapestry.</summary>
    readonly Surface _weights = new(static size => new LoomWeightsFace(size, 0, 0))
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Top, Size = new(BandSize.X - 40, 330), Place = new(0, Gap - Space.Small),
    };

    public EndlessDifficutlyElement(Action<int> select)
    {
        _band.Clicked = () => select(DataIndex);
        Add(_weights, _introduction, _band.With(_face, _icon, _name, _enhancement, _seal, _light.With(new Surface(static size => new ChosenFace(size)))));
    }

    public bool IsCentred { set => _light.On = value; }

    public static float HeightOf(int diffIndex) => BandSize.Y + GapAbove(diffIndex) + GapBelow(diffIndex);

    public static TapestryBandFace FaceOf(int diffIndex)
    {
        var diffLevel = EndlessEntry.Difficulties[diffIndex];
        bool isLocked = diffIndex > EndlessEntry.HighestOpen;
        float reached = (EndlessEntry.BestStage - EndlessEntry.FirstStageOf(diffIndex) + 1f) / DataEndlessModeAPI.STAGE_EACH_DIFF;
        float woven = EndlessEntry.ClearCount(diffIndex) > 0 ? 1 : isLocked ? 0 : float.Lerp(Begun, Nearly, Math.Clamp(reached, 0, 1));
        return new(BandSize, diffLevel.idDiffGroup - 1, diffLevel.levelDiffInGroup - 1, BandsOf(diffIndex), woven, isLocked);
    }

    public void Init(int diffIndex)
    {
        var diffLevel = EndlessEntry.Difficulties[diffIndex];
        var face = FaceOf(diffIndex);
        bool isLocked = face.IsLocked, isWon = face.Woven >= 1;
        _face.Show(_ => face);
        (_band.Name, _band.Place) = ($"Difficulty {diffIndex}", new(0, (GapBelow(diffIndex) - GapAbove(diffIndex)) / 2));
        (_seal.On, _seal.Kind) = (isWon || isLocked, isWon ? SealKind.Done : SealKind.Locked);
        _introduction.On = diffIndex == 0;
        _weights.On = diffIndex == EndlessEntry.Difficulties.Count - 1;
        if (_weights.On) _weights.Show(static size => new LoomWeightsFace(size, EndlessEntry.Difficulties.Count, WonDifficulties()));
        _icon.Setup(diffLevel);
        _icon.Alpha = _name.Alpha = _enhancement.Alpha = isLocked ? .55f : 1;
        (_name.Text, _enhancement.Text) = (Gates.NameOf(diffLevel), Texts.General("endless_diff_enhanced", EndlessGameplayMode.FirstEnemyLevelOf(diffLevel)));
    }

    static int WonDifficulties() =>
        Enumerable.Range(0, EndlessEntry.Difficulties.Count).Where(static diff => EndlessEntry.ClearCount(diff) > 0).Sum(static diff => 1 << diff);

    static int BandsOf(int diffIndex) => EndlessEntry.Difficulties.Count(other => other.idDiffGroup == EndlessEntry.Difficulties[diffIndex].idDiffGroup);

    static float GapAbove(int diffIndex) => EndlessEntry.Difficulties[diffIndex].levelDiffInGroup == 1 ? Gap : 0;

    static float GapBelow(int diffIndex) => EndlessEntry.Difficulties[diffIndex].levelDiffInGroup == BandsOf(diffIndex) ? Gap : 0;

    static Label Line(float y, TextStyle style) => new(style)
    {
        Anchor = Anchor.Left, Place = new(168, y), Size = new(290, 56), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, style.Size),
    };

    sealed record ChosenFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 60;

        public override void Paint(SKCanvas canvas)
        {
            using var frame = Outlines.Plate(SKRect.Inflate(Box, 0, -10), CornerRadius.Button);
            canvas.Save();
            canvas.ClipPath(frame, SKClipOperation.Difference, true);
            canvas.DrawGlow(frame, Colour.Lamp, 22, .9f);
            canvas.Restore();
            canvas.DrawMetal(frame, Metals.Gold, 5);
            using var pointer = Outlines.Smooth(
                [new(Size.X + 8, Middle.Y - 26), new(Size.X + 46, Middle.Y), new(Size.X + 8, Middle.Y + 26)], [true, true, true]);
            canvas.StrokePath(pointer, Colour.Ink, 5);
            canvas.FillPath(pointer, Colour.Lamp);
        }
    }
}
