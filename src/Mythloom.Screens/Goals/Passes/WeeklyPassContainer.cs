/*
 * Builds a panel around a reward ribbon, with the points and a countdown above it and a claim-all
 * button below. The constructor only creates the widgets; Setup fills in the title, starts the
 * countdown and calls Show, which passes the current track to the label, ribbon and button. Claims
 * go to WeeklyPassAPI first, and the panel is redrawn from the track only if the call returns
 * true.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>The weekly pass next to the daily quests, with its points, rewards and the remaining time.</summary>
public sealed class WeeklyPassContainer : Panel
{
    const float HeadHeight = 150, FootHeight = 112;

    readonly Label _txtProgress = new(Theme.Type.Number(44, Colour.Lamp)) { Anchor = Anchor.Top, Place = new(0, -44), Wraps = false };
    readonly EventTimerCountdown _countdown = new(Theme.Type.Strong) { Anchor = Anchor.Top, Place = new(0, -108), Wraps = false };
    readonly PassRibbon _ribbon;
    readonly ClaimAllButton _claimAll;

    public WeeklyPassContainer() : base("")
    {
        // The ribbon gives up 150 + 112 = 262 units of height and moves by (112 - 150) / 2 = -19,
        // which leaves exactly 150 free above it and 112 below.
        Add(_ribbon = new(OnTryClaim, runsRight: false)
        {
            Name = "Weekly ribbon", Fill = true, SizeOffset = new(-Space.Huge, -HeadHeight - FootHeight), Place = new(0, (FootHeight - HeadHeight) / 2),
        });
        Add(_claimAll = new("Claim the week", OnTryClaimAll, isCall: false) { Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Height = 68 });
        Add(_txtProgress, _countdown);
        Add(new LocalizeHelpPopupTrigger("weekly_pass_des") { Name = "Help", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-12) });
    }

    /// <summary>Reads the week from the save and scrolls to the first reward that can be claimed.</summary>
    public void Setup()
    {
        Title = Texts.General("weekly_pass_title");
        _countdown.StartTime(0, (float)WeeklyPassAPI.SecondsLeft, Tinted.Text(Texts.General("reset_in"), Colour.Brass), null);
        Show(keepPlace: false);
    }

    /// <summary>Called when points were added or everything was claimed.</summary>
    public void UpdateProgress()
    {
        // The ribbon needs the new track before it looks for a claimable reward, and keeping its
        // place lets the slide start from where the player was.
        Show(keepPlace: true);
        _ribbon.JumpToClaimIndex(Timing.Slide.Seconds);
    }

    protected override void OnDisabled() => _countdown.StopTime();

    void OnTryClaim(int index, bool isPremium)
    {
        if (WeeklyPassAPI.OnClaimReward(index, isPremium)) Show(keepPlace: true);
    }

    void OnTryClaimAll()
    {
        if (WeeklyPassAPI.OnClaimAllReward(out _, out _, out _)) UpdateProgress();
    }

    void Show(bool keepPlace)
    {
        var track = WeeklyPassAPI.Track;
        _txtProgress.Text = Texts.Quest("quest_point", track.Level);
        _ribbon.Show(track, keepPlace);
        _claimAll.Show(track.HasClaimable);
    }
}
