using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Tests.Config;

namespace Mythloom.Tests.Screens;

public sealed class BookLessonTests
{
    const int Enkidu = 18, Bull = 201, RaisedBull = 2012;

    [Fact]
    public void Books_that_suffice_for_a_class_are_named_after_a_run_and_explained_before_the_next_one()
    {
        using var on = Tutorials.SwitchOn(DataTutorials.KEY_RAISE_CLASS);
        using StartedGame game = new();
        game.EnterHome();
        PointerPlayer player = new(game);
        player.PlayUntil(() => PointerPlayer.Run != null);
        Assert.False(TutorialManager.IsTutorialRunning);

        game.Stage.RunUntil(() => BaseGameplayMode.instance is CampaignGameplayMode);
        game.Stage.Run(3);
        DataInventoryAPI.AddItem(Item.ClassShard(Bull, 20));
        BaseGameplayMode.instance!.OnLose();
        player.PlayUntil(() => PointerPlayer.IsAtResult);
        game.Stage.Run(8);
        game.Stage.Picture("result-with-books");
        Assert.Contains(Texts.CampaignMode("result_books_line", "Bull", "Enkidu"), InSight.Words());

        player.PlayUntil(static () => TutorialManager.IsTutorialRunning);
        Pupil pupil = new(game, isRestless: true) { AtStep = key => game.Stage.Picture($"lesson-{key}") };
        pupil.Follow();
        Assert.Equal(["books_slot", "books_raise"], pupil.Steps);
        Assert.Equal(RaisedBull, OwnedHeroes.Find(Enkidu)!.MainClass);
        Assert.Empty(game.Complaints);
    }
}
