namespace Mythloom.Game.Events;

/// <summary>Questions that follow each other, as entries of the dialogues' texts.</summary>
/// <param name="IdActor">The speaker.</param>
/// <param name="Question">The questions in order.</param>
/// <param name="Anwser">For each question, the answers to choose from.</param>
/// <param name="RightAnswerIndex">For each question, the index of the right answer.</param>
/// <param name="RightAnswerResp">For each question, the reply to the right answer.</param>
/// <param name="WrongAnswerResp">For each question, the reply to a wrong answer.</param>
public sealed record SequenceQuestionData(int IdActor, string[] Question, string[][] Anwser, int[] RightAnswerIndex, string[] RightAnswerResp,
    string WrongAnswerResp);
