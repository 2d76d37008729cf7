using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The status on the endless tile: the icon of the highest difficulty reached, and the best stage in it.</summary>
sealed class EndlessRecordBadge : Node
{
    readonly EndlessDifficultyIcon _endlessDifficultyIcon = new(104) { Anchor = Anchor.Top };
    readonly Tag txtScore = new(size: 22, icon: MaterialIconKind.Trophy) { Anchor = Anchor.Bottom };

    public EndlessRecordBadge()
    {
        Anchor = Anchor.TopRight;
        Place = new(-Space.Huge, -Space.Huge);
        Size = new(200, 166);
        Blocks = false;
        Add(_endlessDifficultyIcon, txtScore);
    }

    protected override void OnStart() => new EndlessButtonMotion(_endlessDifficultyIcon).Init();

    public void Refresh()
    {
        int best = EndlessEntry.BestStage;
        On = Gates.Endless.IsOpen;
        txtScore.Text = Texts.General("endless_best_stage", (best - 1) % DataEndlessModeAPI.STAGE_EACH_DIFF + 1);
        _endlessDifficultyIcon.Setup(ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(best));
    }
}
