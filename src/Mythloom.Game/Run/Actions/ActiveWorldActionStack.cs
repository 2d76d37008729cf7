using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>Something that passives or curses do to the run between two stages, in front of the player.</summary>
public interface IWorldAction
{
    /// <summary>Others stay and act again, between the next two stages too.</summary>
    bool IsDone => true;

    /// <summary>Calls back exactly once, when the player has seen it.</summary>
    void Do(Action callback);
}

/// <summary>The actions that wait for the end of the stage. They run one after another; one that comes while they run is run with them.</summary>
public sealed class ActiveWorldActionStack
{
    readonly List<IWorldAction> WorldActions = [];

    /// <summary>Who waits for the actions that run now.</summary>
    Action? _waiting;

    bool _isRunning;

    public void AppendAction(IWorldAction? action)
    {
        if (action is not null) WorldActions.Add(action);
    }

    public void RemoveAction(IWorldAction action) => WorldActions.Remove(action);

    public void RemoveCurse(int id) => WorldActions.RemoveAll(action => action is AddCardByConditionAction curse && curse.ID == id);

    public bool Any() => WorldActions.Count > 0;

    public void Do(Action? callback)
    {
        _waiting += callback;
        if (_isRunning) return;
        _isRunning = true;
        Next(0);
    }

    /// <summary>Removes what is done for good.</summary>
    public void Clear() => WorldActions.RemoveAll(action => action.IsDone);

    /// <summary>What the tables say: a kind, and its numbers.</summary>
    public static IWorldAction? GetAction(WorldActionType type, IReadOnlyList<float> param, string triggerDialogue = "")
    {
        int[] numbers = [.. param.Select(number => (int)number)];
        return type switch
        {
            WorldActionType.InsertCardToDeck => new InsertCardToDeck(numbers[0], numbers[1..], triggerDialogue),
            WorldActionType.AddAdditionalSkill => new AddAdditionalSkill(numbers[0]),
            WorldActionType.ActiveNPCModifier => new ActiveNPCModifierAction((NPCModifier)numbers[0], [.. param.Skip(1)]),
            WorldActionType.AddCardByCondition => new AddCardByConditionAction(numbers, triggerDialogue),
            WorldActionType.AddConsumableItem => new AddConsumableItemAction((UsableConsumableItemType)numbers[0], numbers[1]),
            WorldActionType.AddUniqueConsumableItem => new AddConsumableItemAction((UsableConsumableItemType)numbers[0], numbers[1], isCapped: true),
            _ => null,
        };
    }

    void Next(int place)
    {
        if (place < WorldActions.Count)
        {
            var action = WorldActions[place];
            // An action can take itself or others out of the list.
            action.Do(() => Next(WorldActions.IndexOf(action) is >= 0 and int at ? at + 1 : place));
            return;
        }
        Clear();
        var waiting = _waiting;
        (_waiting, _isRunning) = (null, false);
        waiting?.Invoke();
    }
}
