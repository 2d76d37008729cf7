using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>One answer to a question.</summary>
/// <param name="id">0 for the right answer, negative for one that was removed.</param>
public sealed class QuestionDialogueData(string key, string table, int id) : IDialogueChoice
{
    public QuestionDialogueData(int question, int id, string table = GameConfig.ADVENTURE_LOCALIZE_TABLE)
        : this($"quiz_{question}_answer_{Math.Abs(id)}", table, id) { }

    public LocalText Response { get; } = new(table, key);

    public bool isRightAnswer => id == 0;

    public bool IsLocked => id < 0;

    /// <summary>The ids of four answers in random order.</summary>
    public static int[] ShuffledIds() => [.. Enumerable.Range(0, 4).OrderBy(_ => Chance.Value)];

    public void SetChoice(LocalLabel label) => label.Source = Response;
}
