namespace Mythloom.Game.Run;

/// <summary>Something that a passive or a curse does to the run between two stages, visible to the player.</summary>
public interface IWorldAction
{
    /// <summary>An action that isn't done stays in the list and runs again between the next two stages.</summary>
    bool IsDone => true;

    /// <summary>Calls back exactly once, after the player has seen it.</summary>
    void Do(Action callback);
}

/// <summary>The actions that run at the end of a stage, one after another. Actions added meanwhile run in the same pass.</summary>
public sealed class ActiveWorldActionStack
{
    readonly List<IWorldAction> WorldActions = [];

    /// <summary>The callbacks to run after the current actions.</summary>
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

    /// <summary>Removes the actions that are done for good.</summary>
    public void Clear() => WorldActions.RemoveAll(action => action.IsDone);

    /// <summary>Creates an action from its kind and parameters in the tables.</summary>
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
            // An action may remove itself or others from the list.
            action.Do(() => Next(WorldActions.IndexOf(action) is >= 0 and int at ? at + 1 : place));
            return;
        }
        Clear();
        var waiting = _waiting;
        (_waiting, _isRunning) = (null, false);
        waiting?.Invoke();
    }
}
