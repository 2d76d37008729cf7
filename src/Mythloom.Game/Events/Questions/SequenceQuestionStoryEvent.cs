using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>
/// A series of questions supplied by the mode. Each is repeated until the answer is right; the record's field for the die counts the right answers.
/// </summary>
public sealed class SequenceQuestionStoryEvent : Encounter, IQuestionHandler
{
    public const string QUESTION_SAVE_KEY = "sequence_question_story";

    const string Right = "Right", Wrong = "Wrong", Table = GameConfig.DIALOGUE_LOCALIZE_TABLE;

    static readonly SequenceQuestionData NoQuestions = new(0, [], [], [], [], "");

    SequenceQuestionData _provider = NoQuestions;

    public override StageEventType Type => StageEventType.SequenceQuestionStory;

    public string Key => QUESTION_SAVE_KEY;

    static int Answered => Saved.rollingValue;

    public bool IsRemoveable() => false;

    public override void SetData(EventEntry entry) => _provider = entry.Questions ?? NoQuestions;

    public void Handle(bool isRightAnswer)
    {
        if (isRightAnswer) Store(static record => record.rollingValue++);
        GoOn(isRightAnswer ? Right : Wrong);
    }

    protected override void GoOn(string place)
    {
        if (place == Opening) Say(place, Ask);
        else if (place == Key) Ask();
        else
        {
            ComeBackTo(place);
            string? response = place == Right ? _provider.RightAnswerResp.ElementAtOrDefault(Answered - 1) : _provider.WrongAnswerResp;
            if (string.IsNullOrEmpty(response)) CloseDialogue(Ask);
            else DialogueEventBroadcaster.ShowDialogue(new CustomLocalizeDialogueProvider(new(Table, response), _provider.IdActor, false, Ask));
        }
    }

    void Ask()
    {
        var (actor, questions, answers, right, _, _) = _provider;
        int next = Answered;
        if (next >= questions.Length) End();
        else DialogueEventBroadcaster.ShowDialogue(new QuestionDialogueProvider(this, actor, Table, questions[next], answers[next], right[next]));
    }
}
