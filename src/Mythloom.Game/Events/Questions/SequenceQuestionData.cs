namespace Mythloom.Game.Events;

/// <summary>Questions that follow each other, as entries of the dialogues' texts.</summary>
/// <param name="IdActor">Who asks.</param>
/// <param name="Question">One for each step.</param>
/// <param name="Anwser">The answers to choose from, for each question.</param>
/// <param name="RightAnswerIndex">The right one, for each question.</param>
/// <param name="RightAnswerResp">What is said to it, for each question.</param>
/// <param name="WrongAnswerResp">What is said to any other.</param>
public sealed record SequenceQuestionData(int IdActor, string[] Question, string[][] Anwser, int[] RightAnswerIndex, string[] RightAnswerResp,
    string WrongAnswerResp);
