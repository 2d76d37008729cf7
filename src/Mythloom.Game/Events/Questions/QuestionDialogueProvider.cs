using System.Numerics;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A question with its answers. Tells the handler whether the chosen answer is right.</summary>
public sealed class QuestionDialogueProvider(IQuestionHandler handler, int actorID, LocalText question, QuestionDialogueData[] choices, Action? onFinish)
    : EventDialogueProvider(
        new() { DialogueLines = [new() { actorId = actorID, Side = DialogueTalkingSide.Right, dialogueLines = [question] }] }, onFinish, false)
{
    /// <summary>A numbered question of a table of texts.</summary>
    public QuestionDialogueProvider(IQuestionHandler handler, int actorID, string table, int number, int[] answers, Action? onFinish = null)
        : this(handler, actorID, new LocalText(table, $"quiz_{number}"), Array.ConvertAll(answers, id => new QuestionDialogueData(number, id, table)), onFinish)
    {
    }

    /// <summary>A question whose texts have keys of their own.</summary>
    public QuestionDialogueProvider(IQuestionHandler handler, int actorID, string table, string key, string[] answers, int right, Action? onFinish = null)
        : this(handler, actorID, new LocalText(table, key),
            [.. answers.Select((answer, i) => new QuestionDialogueData(answer, table, i == right ? 0 : 1))], onFinish)
    {
    }

    public bool IsRemoveable() => handler.IsRemoveable();

    [UnusedByGame]
    public QuestionDialogueData[] GetRawChoice() => choices;

    /// <summary>Replaces the question on the screen without writing its line again.</summary>
    public void ShowAnswersOnly()
    {
        DialogueEventBroadcaster.ReRegisteringProvider(this);
        ShowDialogueChoice();
    }

    public override void ProcessDialogueData()
    {
        base.ProcessDialogueData();
        DataAPIController.SetData(handler.Key, DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);
    }

    public override List<IDialogueChoice> GetChoices() => [.. choices];

    public override int GetChoiceCount() => choices.Length;

    public override void MakeDialogueChoice(IDialogueChoice choice, Vector2 pos)
    {
        if (choice is QuestionDialogueData { IsLocked: false } answer) handler.Handle(answer.isRightAnswer);
        else DialogueEventBroadcaster.RestorePerformAction();
    }
}
