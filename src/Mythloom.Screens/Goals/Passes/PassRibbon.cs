using Mythloom.Game.Quests;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>Shows a <see cref="PassTrack"/> with normal rewards in the first lane and premium rewards in the second.</summary>
sealed class PassRibbon : RewardTrack
{
    /// <param name="claim">Called with the row, and whether its premium reward was clicked.</param>
    public PassRibbon(Action<int, bool> claim, bool runsRight = true) : base(runsRight) => Claim = (row, lane) => claim(row, lane == 1);

    /// <summary>Adds a caption or a heading to the step of a row.</summary>
    public Func<int, TrackStep, TrackStep>? Decorate { get; set; }

    /// <param name="keepPlace">False scrolls to the first reward that can be claimed.</param>
    public void Show(PassTrack track, bool keepPlace)
    {
        TrackStep[] steps = [.. Enumerable.Range(0, track.Rows.Count).Select(StepOf)];
        if (keepPlace) Refresh(steps, track.Level);
        else Show(steps, track.Level);

        TrackStep StepOf(int row)
        {
            TrackStep step = new(track.Rows[row].level, RewardOf(row, false), RewardOf(row, true));
            return Decorate?.Invoke(row, step) ?? step;
        }

        TrackReward RewardOf(int row, bool isPremium) => new(track.RewardOf(row, isPremium), track.IsClaimed(row, isPremium));
    }
}
