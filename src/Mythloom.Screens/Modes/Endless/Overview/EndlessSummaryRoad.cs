/*
 * Shows how far a finished run came within its difficulty. The constructor places one seal per
 * layer along the bar, and Setup marks each seal from the result and lets the bar grow to the
 * stage reached.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The difficulty of a finished run, and the progress through its 60 stages with a mark for each boss.</summary>
sealed class EndlessSummaryRoad : Node
{
    const float Left = 150, Length = 880, RoadY = -98;
    const double Walking = 1.1;

    readonly EndlessDifficultyIcon _medal = new(112) { Anchor = Anchor.TopLeft, Place = new(4, -2) };
    readonly Label _stage = new(Theme.Type.Carved(42)) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(Left, -30), Wraps = false };
    readonly Bar _way = new(Colour.Flame) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(Left, RoadY), Size = new(Length, 26) };
    readonly List<Seal> _bosses = [];

    public EndlessSummaryRoad()
    {
        Size = new(1070, 140);
        Add(_medal, _stage, _way);
        // The seals split the bar evenly, and the last and larger one sits at its end, at 150 +
        // 880 = 1030.
        for (int boss = 1; boss <= MapGeneration.GoalLayer; boss++)
        {
            _bosses.Add(Add(new Seal(boss == MapGeneration.GoalLayer ? 34 : 24)
            {
                Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(Left + Length * boss / MapGeneration.GoalLayer, RoadY),
            }));
        }
    }

    public void Setup(EndlessModeOverViewData data)
    {
        var difficulty = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(data.stage);
        // The stage where a run ended counts as passed only after a win: a run that ends at stage
        // 12 without one has passed 11.
        int stage = EndlessGameplayMode.LocalStageOf(data.stage), passed = data.gameResult == GameEndResult.Win ? stage : stage - 1;
        _medal.Setup(difficulty);
        _stage.Text = Texts.Adventure("run_stage", Gates.NameOf(difficulty), stage);
        foreach (var (i, seal) in _bosses.Index())
        {
            int at = (i + 1) * MapGeneration.StagesPerLayer;
            // A boss on the final stage is Done after a win, Failed after a loss and still Open
            // after any other result.
            seal.Kind = at <= passed ? SealKind.Done : at == stage && data.gameResult == GameEndResult.Lose ? SealKind.Failed : SealKind.Open;
        }
        // Stops a walk from an earlier Setup, which would otherwise keep writing to the bar after
        // the reset.
        Tweens.Kill(_way);
        _way.Value = 0;
        // Uses the stage reached and not the stages passed, so with 60 stages a loss at stage 30
        // still fills half. The cast avoids whole-number division.
        Tweens.Number(0, (float)stage / DataEndlessModeAPI.STAGE_EACH_DIFF, Walking, share => _way.Value = share).Ease(Eases.OutCubic).For(_way);
    }
}
