/*
 * Clicks through the hero panel of the campaign inside a small host view, then presses Start and
 * checks which hero the host receives.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Shell;

namespace Mythloom.Tests.Screens;

public sealed class HeroPanelTests
{
    [Fact]
    public void The_chosen_hero_starts_the_run()
    {
        using var game = new StartedGame();
        game.EnterHome();
        var host = ViewController.instance.overlayAnchorParent.Add(new Host());
        // The host is placed straight into the overlay, so the test itself tells the panel that it
        // is shown.
        host.Panel.OnShowView();
        game.Stage.Run(1);
        game.Stage.Picture("hero");
        game.Stage.Tap("Hero 19");
        game.Stage.Tap("Skills");
        game.Stage.Tap("Resistances");
        game.Stage.Tap("Favour");
        game.Stage.Tap("Widen");
        game.Stage.Hover("ClassSlot 0");
        game.Stage.Run(1);
        game.Stage.Picture("hero2");
        game.Stage.Tap("Start");
        // Exactly one entry: choosing the hero and opening the tabs must send nothing, and Start
        // must send the chosen hero once.
        Assert.Equal([19], host.Sent);
        Assert.Empty(game.Complaints);
    }

    /// <summary>
    /// Stands in for the view around the panel. It passes itself to the panel, which reports back
    /// through OnSelectCharacter, and answers with a fixed stage and level of 2.
    /// </summary>
    sealed class Host : BasePrepareGamemodeView
    {
        public Host() : base(GameMode.Campaign) => Add(Panel = new(this));

        public SelectHeroCampaignContainer Panel { get; }

        public List<int> Sent { get; } = [];

        public override int StartStage => 2;

        public override int GetCurrentRecommendedLevel(CharacterTier tier) => 2;

        public override void OnSelectCharacter(int id) => Sent.Add(id);
    }
}
