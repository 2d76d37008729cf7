using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Thoth asks a question. The right answer earns his lesson, a wrong one two curses, and walking away one.</summary>
public sealed class BlessingOfKnowledgeEvent : SkillLessonEvent, IQuestionHandler
{
    const int Thoth = 14, AskAction = 0, StruckOut = 2, CursesIfWrong = 2;

    public override StageEventType Type => StageEventType.BlessingOfKnowledge;

    public string Key => "blessing_of_knowledge";

    static BlessingOfKnowledgeData Quiz => Saved.blessingOfKnowledgeData!;

    /// <summary>Logs which answer is right.</summary>
    [Command("world.blessing-of-knowledge-answer")]
    public static void GetAnswer()
    {
        var quiz = WorldInformation.instance is null ? null : Saved.blessingOfKnowledgeData;
        if (quiz is null) throw new InvalidOperationException("No question is being asked.");
        Log.Information($"{Array.IndexOf(quiz.idAnswer, 0)}");
    }

    public bool IsRemoveable() => !Quiz.isRemoved;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == AskAction) GoOn(Key);
        else if (index != IQuestionHandler.Hint) base.OnPerform(index, pos);
        else AdsController.instance.RequestAds(new(placementName: "removeWrongAnswer"), (result, _) => StrikeOutAnswers(result));
    }

    public void Handle(bool isRightAnswer)
    {
        if (isRightAnswer) Store(static record => record.blessingOfKnowledgeData!.listSkill = DrawNewSkills());
        else AddCurses(Enumerable.Repeat(ConfigCardData.ManaBurnID, CursesIfWrong));
        GoOn(isRightAnswer ? Lesson : "Wrong");
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.blessingOfKnowledgeData = new()
    {
        idQuestion = Chance.Range(1, GameConfig.instance.QuizAmount + 1), idAnswer = QuestionDialogueData.ShuffledIds(),
    };

    protected override void QuoteValues() => Quote("quiz-answer", new QuestionDialogueData(Quiz.idQuestion, 0).Response.Text);

    protected override void GoOn(string place)
    {
        if (place == Opening) Say(place, WalkAway);
        else if (place != Key) base.GoOn(place);
        else
        {
            RegisterEvent();
            DialogueEventBroadcaster.ShowDialogue(Question());
        }
    }

    QuestionDialogueProvider Question() => new(this, Thoth, GameConfig.ADVENTURE_LOCALIZE_TABLE, Quiz.idQuestion, Quiz.idAnswer);

    void WalkAway()
    {
        AddCurses([ConfigCardData.ManaBurnID]);
        Say("Flee");
    }

    void StrikeOutAnswers(AdsResultType result)
    {
        if (result != AdsResultType.SUCCESS || IsRunOver || Saved.currentDialogue != Key || !IsRemoveable()) return;
        var quiz = Quiz;
        var struck = Draw(quiz.idAnswer.Where(id => id != 0), StruckOut);
        (quiz.idAnswer, quiz.isRemoved) = (Array.ConvertAll(quiz.idAnswer, id => struck.Contains(id) ? -id : id), true);
        DataAPIController.SetData(quiz, DataPath.DATA_BLESSING_OF_KNOWLEDGE);
        Question().ShowAnswersOnly();
    }
}
