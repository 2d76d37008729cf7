using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A series of questions supplied by the mode. Each is repeated until the answer is right. A resumed run begins with the first one again.</summary>
public sealed class SequenceQuestionStoryEvent : Encounter, IQuestionHandler
{
    public const string QUESTION_SAVE_KEY = "sequence_question_story";

    const string Table = GameConfig.DIALOGUE_LOCALIZE_TABLE;

    static readonly SequenceQuestionData NoQuestions = new(0, [], [], [], [], "");

    SequenceQuestionData _provider = NoQuestions;
    int _indexQuestion;

    public override StageEventType Type => StageEventType.SequenceQuestionStory;

    public string Key => QUESTION_SAVE_KEY;

    public bool IsRemoveable() => false;

    public override void SetData(EventEntry entry) => _provider = entry.Questions ?? NoQuestions;

    public override void InitEvent()
    {
        _indexQuestion = 0;
        Ui.UnlockStageEventView(null, Uncovering);
        Ask();
    }

    public void Handle(bool isRightAnswer)
    {
        string response = isRightAnswer ? _provider.RightAnswerResp[_indexQuestion++] : _provider.WrongAnswerResp;
        if (response.Length == 0) CloseDialogue(Ask);
        else DialogueEventBroadcaster.ShowDialogue(new CustomLocalizeDialogueProvider(new(Table, response), _provider.IdActor, false, Ask));
    }

    void Ask()
    {
        var (actor, questions, answers, right, _, _) = _provider;
        int next = _indexQuestion;
        if (next >= questions.Length) End();
        else DialogueEventBroadcaster.ShowDialogue(new QuestionDialogueProvider(this, actor, Table, questions[next], answers[next], right[next]));
    }
}
