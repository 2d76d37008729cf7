/*
 * Raises events on one PassiveConditionEventChannel and lets listeners note in _heard who was told
 * and at which step, as "guid@step". Listen registers a listener through its own Init, and its
 * answer may raise further events or remove another listener. The last test needs no channel and
 * checks how a CharacterStat combines its modifiers.
 */
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Combat;

/// <summary>The channel that reports the events of a battle to the passives of one side.</summary>
public sealed class TriggerTests
{
    readonly PassiveConditionEventChannel _channel = new();
    readonly List<string> _heard = [];

    [Fact]
    public void The_most_important_listener_is_asked_first_and_each_once_in_a_step_whatever_reaches_it()
    {
        // Listener 1 can be reached in two ways by CardAdded, yet hears it once. CardDrawn with
        // the same id 5 is the same step and stays unheard. A new id or miniStep counts as new,
        // which adds two entries each time and makes six.
        _channel.RegisterEvent(PassiveConditionType.CardAdded, Listen(1, 3, PassiveConditionType.CardAddedOrDrawn));
        Listen(2, 7, PassiveConditionType.CardAddedOrDrawn);
        Raise(PassiveConditionType.CardAdded, new() { id = 5 });
        Raise(PassiveConditionType.CardDrawn, new() { id = 5 });
        Assert.Equal(["2@1", "1@1"], _heard);

        Raise(PassiveConditionType.CardDrawn, new() { id = 6 });
        Raise(PassiveConditionType.CardDrawn, new() { id = 6, miniStep = 1 });
        Assert.Equal(6, _heard.Count);
        // Joined together, the numbers of these two steps are the same.
        Raise(PassiveConditionType.CardDrawn, new() { sourceUid = 1, id = 23 });
        Raise(PassiveConditionType.CardDrawn, new() { sourceUid = 12, id = 3 });
        Assert.Equal(10, _heard.Count);
    }

    [Fact]
    public void Reactions_to_reactions_come_to_an_end()
    {
        // Every listener raises the step it was given, and its number grows on the way. The chain
        // ends below MAX_STEP, and a step of STOP reaches nobody from the start.
        for (uint i = 1; i <= 20; i++) Listen(i, 0, PassiveConditionType.Healing, step => Raise(PassiveConditionType.Healing, step));
        Raise(PassiveConditionType.Healing, new() { id = 1 });
        Assert.Equal(ExecuteStepData.MAX_STEP - 1, _heard.Max(call => int.Parse(call.Split('@')[1])));
        _heard.Clear();
        Raise(PassiveConditionType.Healing, ExecuteStepData.STOP);
        Assert.Empty(_heard);
    }

    [Fact]
    public void Whoever_leaves_while_others_are_told_still_hears_of_it()
    {
        var second = Listen(2, 1, PassiveConditionType.StartEnemyTurn);
        Listen(1, 5, PassiveConditionType.StartTurn, _ => second.UnregisterEvent());
        // StartTurn raised for the enemy also reaches those who wait for StartEnemyTurn. In the
        // first round listener 2 is removed before its turn but still hears; in the second it is
        // gone. The ids differ so that the second round is not taken for a repetition.
        for (uint id = 1; id <= 2; id++) _channel.RaiseEvent(PassiveConditionType.StartTurn, new() { id = id }, TargetType.Enemy);
        Assert.Equal(["1@1", "2@1", "1@1"], _heard);
        Assert.Equal(1, _channel.GetListenerByType(PassiveConditionType.StartTurn));
    }

    [Theory]
    [InlineData(39.5f, 10, "BaseAddition 5", "BasePercent 0.5", "FinalAddition 3", "FinalMultiplier 2")]
    [InlineData(15, 10, "BasePercent 0.2", "BasePercent 0.3")]
    [InlineData(60, 10, "FinalMultiplier 2", "FinalMultiplier 3")]
    [InlineData(4, 10, "Set 4", "BaseAddition 5")]
    [InlineData(7, 7)]
    public void A_stat_folds_its_changes_in_a_fixed_order(float expected, float baseValue, params string[] changes)
    {
        // Percentages are summed before they apply: 10 with 0.2 and 0.3 gives 15, not 15.6. Set
        // wins over an addition, so 4 stays 4.
        CharacterStat stat = new(baseValue);
        foreach (string change in changes)
        {
            string[] parts = change.Split(' ');
            // The text of the change is also its key, by which it is removed below. Removing a key
            // that is not there returns false.
            stat.AddModifier(new(float.Parse(parts[1]), Enum.Parse<StatModType>(parts[0]), 1, StatModLifeTimeType.None, change, null));
        }
        Assert.Equal(expected, stat.Value, 0.001f);
        foreach (string change in changes) Assert.True(stat.RemoveModifiersFromKey(change));
        Assert.Equal(baseValue, stat.Value);
        Assert.False(stat.RemoveModifiersFromKey("gone"));
    }

    void Raise(PassiveConditionType type, ExecuteStepData step) => _channel.RaiseEvent(type, step, 1f);

    PassiveCondition Listen(uint guid, byte priority, PassiveConditionType type, Action<ExecuteStepData>? answer = null)
    {
        PassiveCondition listener = new(TargetType.Self);
        listener.Init(guid, new() { passiveCondition = type, priority = priority }, _channel, (step, _) =>
        {
            // The call is noted before the answer runs, so a listener stands ahead of those
            // reached by its own reaction.
            _heard.Add($"{guid}@{step.step}");
            answer?.Invoke(step);
        });
        return listener;
    }
}
