using System.Numerics;

namespace Mythloom.Game.Events;

/// <summary>How a stage speaks with the player. As it stands here nobody speaks, and every dialogue is over at once.</summary>
public interface IStageTalk
{
    static IStageTalk Current { get; set; } = new Silence();

    /// <param name="dialogue">None is over at once.</param>
    /// <param name="onFinish">Runs exactly once, when the dialogue has closed.</param>
    /// <param name="isSaved">A run that is left meanwhile comes back to it.</param>
    void Show(DialogueDataSO? dialogue, Action? onFinish, bool isSaved) => onFinish?.Invoke();

    /// <summary>From now on this one hears what the player chooses, and nobody else.</summary>
    void Listen(Action<int, Vector2> perform)
    {
    }

    void StopListening(Action<int, Vector2> perform)
    {
    }

    /// <summary>The run is left: whatever is open closes, and nobody hears of it.</summary>
    void ForceClose()
    {
    }

    sealed class Silence : IStageTalk;
}
