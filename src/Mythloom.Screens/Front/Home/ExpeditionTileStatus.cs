using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The status on the expedition tile: the time until all heroes are back, and a dot for those who already are.</summary>
sealed class ExpeditionTileStatus : TileStatus
{
    readonly TimerCountdown _countdown = FootLine(static style => new TimerCountdown(style));

    public ExpeditionTileStatus() =>
        Add(_countdown, new Node { Anchor = Anchor.TopRight, Place = new(-12) }.With(NewsMark.Of(NotiType.AutomodeFinish)));

    protected override void OnEnabled()
    {
        Refresh();
        var heroes = AutoModeDataAPI.GetHeroAvailablePerDiff().SelectMany(group => group.Heroes);
        ResourceLoader.ReadAhead([], heroes.Select(DataAPIController.GetEquippedSkinId)).Forget();
    }

    protected override void OnDisabled() => _countdown.StopTime();

    void Refresh()
    {
        ExpeditionBadge.Raise();
        if (AutoModeDataAPI.SecondsToFinish is > 0 and var left) _countdown.StartTime(0, (float)left, Texts.General("total_time"), ": ", Refresh);
        else _countdown.Text = AutoModeDataAPI.Data.runs.Count > 0 ? "" : Texts.Compose($"{Texts.General("total_time")}: -- -- --");
    }
}
