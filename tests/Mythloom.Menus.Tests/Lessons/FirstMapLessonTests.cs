using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Config;
using static Mythloom.Game.Save.DataTutorials;

namespace Mythloom.Tests.Screens;

public sealed class FirstMapLessonTests
{
    /// <summary>A curse without a cost that cannot be played.</summary>
    const int Snag = 6001;

    [Fact]
    public void What_first_occurs_on_the_first_map_is_explained_there_and_never_to_somebody_who_has_won_it()
    {
        using var on = Tutorials.SwitchOn(KEY_FIRST_CHOICE, KEY_SOULS, KEY_FREE_CARD);
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun(map: 1, hero: 17);
        for (int i = 0; i < 6; i++) DataAdventureAPI.AddCardToAdventureDeck(new(new Int2(Snag, 0)));
        List<int> litCards = [];
        Pupil pupil = new(game) { AtStep = Look };
        pupil.Follow();
        BeginBattle();
        pupil.Follow();
        for (int turn = 0; turn < 6 && !TutorialManager.CheckFinishedState(KEY_FREE_CARD); turn++)
        {
            game.Stage.Run(1);
            game.Stage.Tap(Texts.General("end_turn"));
            game.Stage.Run(9);
            if (TutorialManager.IsTutorialRunning) pupil.Follow();
        }
        Assert.Equal(["first_choice", "souls_card", "souls_flame", "free_card"], pupil.Steps);
        Assert.Equal(2, litCards.Count);
        Assert.DoesNotContain(Snag, litCards);

        game.LeaveRun();
        foreach (string lesson in (string[])[KEY_FIRST_CHOICE, KEY_SOULS])
            DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, lesson);
        DataCampaignModeAPI.OnFinishMap(1, 17);
        game.BeginRun(map: 1, hero: 17);
        game.Stage.Run(3);
        BeginBattle();
        game.Stage.Run(6);
        Assert.False(TutorialManager.IsTutorialRunning);
        Assert.Empty(game.Complaints);

        void Look(string key)
        {
            game.Stage.Picture($"lesson-{key}");
            if (TutorialOverlayDemo.Open?.Lit is CardContainer card) litCards.Add(card.cardData.id.x);
            if (TutorialOverlayDemo.Open?.Lit is not StageEventSelectionUIContainer offer) return;
            // The words speak of the sign on top of the offer.
            var sign = InSight.Seen<Picture>(offer).MaxBy(static picture => picture.ScreenPlace.Y)!;
            Assert.True(sign.ScreenCorners.TopLeft.Y <= InSight.Seen<Tag>(TutorialOverlayDemo.Open).Single().ScreenCorners.BottomLeft.Y);
        }

        void BeginBattle()
        {
            game.Stage.Run(1);
            game.Stage.Tap("Choose offer");
            game.Stage.RunUntil(static () => InSight.Words().Contains(Texts.General("keep")));
            game.Stage.Run(1);
            game.Stage.Picture("first-hand");
            game.Stage.Tap(Texts.General("keep"));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_pile_opens_only_if_it_is_clicked_itself(bool isClicked)
    {
        using var on = Tutorials.SwitchOn(KEY_FIRST_PILE);
        using StartedGame game = new();
        game.BeginAtChoice();
        var battle = game.BeginBattle();
        game.Stage.RunUntil(static () => Pupil.Shown == "first_pile");
        game.Stage.Picture("lesson-first_pile");
        game.Stage.Tap(isClicked ? RandomPlay.Sight.MiddleOf(battle.Pile(DeckIndex.InDrawPipe)!) : new(960, 700));
        game.Stage.Run(1);
        Assert.False(TutorialManager.IsTutorialRunning);
        Assert.Equal(isClicked, InSight.Seen<CardListPanel>().Any());
    }
}
