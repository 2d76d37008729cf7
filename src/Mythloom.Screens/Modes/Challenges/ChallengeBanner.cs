using Material.Icons;
using Mythloom.Game.Modes;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>Replaces the run's header during a challenge: the level's name and hint, the mission, and buttons to retry and for the settings.</summary>
public sealed class ChallengeBanner : Node
{
    const float Drop = 72, Line = -38, Away = 150;
    const double Leaving = .2;

    readonly GameplayChallengeMode _mode;
    readonly Label txtQuest = new(Theme.Type.Strong with { Size = 30 })
    {
        Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-230, Line), Size = new(560, 48), Align = Anchor.Right,
        Wraps = false, AutoSize = (Theme.Type.Smallest, 30),
    };

    public ChallengeBanner(GameplayChallengeMode mode)
    {
        (_mode, Fill) = (mode, true);
        Add(new Border(atTop: true, static width => new ValanceArt(width, Drop)));
        Add(new Label(Theme.Type.Carved(30), mode.levelRecord.Title) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(32, -22), Wraps = false });
        Add(new Label(Theme.Type.Body, mode.levelRecord.Hint)
        {
            Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(32, -53), Size = new(1080, 30), Align = Anchor.Left,
            Wraps = false, AutoSize = (Theme.Type.Smallest, 22),
        });
        Add(txtQuest, Command(MaterialIconKind.Restart, "Start again", -156, mode.OnRetry), Command(MaterialIconKind.Cog, "Options", -64, mode.OnClickOption));
        mode.MissionChanged += Refresh;
        Refresh();
    }

    static RoundButton Command(MaterialIconKind icon, string name, float x, Action clicked) =>
        new(icon, 30) { Name = name, Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(x, Line), Clicked = clicked };

    void Refresh()
    {
        txtQuest.Text = _mode.Mission.Text;
        if (!_mode.Mission.IsFinished) return;
        Interactable = false;
        this.TweenPlaceY(Away, Leaving).OnCompleted(() => On = false);
    }
}
