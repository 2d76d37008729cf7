using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>What the expeditions' tile says: the time until everybody is back, and a dot for heroes who are.</summary>
sealed class ExpeditionTileStatus : Node
{
    readonly TimerCountdown _countdown = new(Theme.Type.Strong with { Size = 18 })
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 26), Size = new(206, 28), Align = Anchor.Centre, Wraps = false,
        AutoSize = (Theme.Type.Smallest, 18),
    };

    public ExpeditionTileStatus()
    {
        (Fill, Blocks) = (true, false);
        Add(_countdown, new Node { Anchor = Anchor.TopRight, Place = new(-12) }.With(new NotiObject([NotiType.AutomodeFinish]).With(new Badge())));
    }

    protected override void OnEnabled()
    {
        Refresh();
        ResourceLoader.ReadAhead([], AutoModeDataAPI.GetHeroAvailablePerDiff().SelectMany(group => group.Heroes).Select(DataAPIController.GetEquippedSkinId));
    }

    protected override void OnDisabled() => _countdown.StopTime();

    void Refresh()
    {
        ExpeditionBadge.Raise();
        if (AutoModeDataAPI.SecondsToFinish is > 0 and var left) _countdown.StartTime(0, (float)left, Texts.General("total_time"), " ", Refresh);
        else _countdown.Text = Texts.General(AutoModeDataAPI.Data.runs.Count > 0 ? "expedition_all_back" : "no_run_in_queue_des");
    }
}
