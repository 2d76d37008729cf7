using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A gatekeeper asks one riddle. A wrong answer starts a battle that has no reward.</summary>
public sealed class QuestionStoryEvent : Encounter, IQuestionHandler
{
    public const string QUESTION_SAVE_KEY = "question_story";

    /// <summary>The enemy if the map names none.</summary>
    const int DefaultMonster = 601;

    const string Wrong = "Wrong";

    public override StageEventType Type => StageEventType.QuestionStory;

    public string Key => QUESTION_SAVE_KEY;

    public bool IsRemoveable() => false;

    public void Handle(bool isRightAnswer)
    {
        if (isRightAnswer) QuestnAchievementController.instance.TriggerNonDC(TaskType.RightAnswerQuestion, 1);
        GoOn(isRightAnswer ? "Right" : Wrong);
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        record.idChallenge = setup.SpecialId > 0 ? setup.SpecialId : DefaultMonster;
        record.blessingOfKnowledgeData = new() { idAnswer = QuestionDialogueData.ShuffledIds() };
    }

    protected override void GoOn(string place)
    {
        if (place == Key) Ask();
        else Say(place, place == Opening ? Ask : place == Wrong ? FightGuard : null);
    }

    protected override EventBattle CreateBattle() => new(() => GoOnAfterBattle("Victory")) { ReportsDefeated = false };

    void Ask()
    {
        var quiz = Saved.blessingOfKnowledgeData!;
        int asker = startDialogue!.DialogueLines[0].actorId;
        DialogueEventBroadcaster.ShowDialogue(new QuestionDialogueProvider(this, asker, GameConfig.DIALOGUE_LOCALIZE_TABLE, quiz.idQuestion, quiz.idAnswer));
    }

    void FightGuard()
    {
        EventBattle.Prepare(static () => MonsterGenerator.CreateNewMonster(EnemyTier.Monster, Saved.idChallenge, isHasTreasure: false, selfTurn: true));
        Fight();
    }
}
