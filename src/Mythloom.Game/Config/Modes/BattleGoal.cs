namespace Mythloom.Game.Config;

/// <summary>How a scored battle can end, apart from a death.</summary>
public sealed class BattleGoal(BattleGoal.FinishBattleConditionType kind, int value)
{
    public enum FinishBattleConditionType
    {
        KillOrDie = 0,
        RunOutOfRound = 1,
        RunOutOfCards = 2,
    }

    const int Unset = int.MinValue;

    public BattleGoal() : this(FinishBattleConditionType.KillOrDie, Unset) { }

    /// <summary>Reads "kind:count"; the kind by name or number. An unknown kind means an ordinary battle.</summary>
    public BattleGoal(string text) : this(FinishBattleConditionType.KillOrDie, Unset)
    {
        string[] parts = text.Split(':');
        if (!int.TryParse(parts[0], out int number) && !MemberNames.TryFind(typeof(FinishBattleConditionType), parts[0], out number)) return;
        if (!Enum.IsDefined((FinishBattleConditionType)number)) return;
        Type = (FinishBattleConditionType)number;
        if (Type == FinishBattleConditionType.KillOrDie || parts.Length < 2) return;
        Value = int.TryParse(parts[1], out int count) ? count : 0;
    }

    public FinishBattleConditionType Type { get; } = kind;

    /// <summary>The number of rounds or cards. A value below 1 is never reached.</summary>
    public int Value { get; } = value;
}

public class JsonConverterGoal : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(BattleGoal);

    protected override object Read(string text, Type type, Action<string> report)
    {
        // Nobody would notice a misspelt goal in the game, where the battle becomes an ordinary one.
        if (text.Length > 0) _ = MemberNames.Read(typeof(BattleGoal.FinishBattleConditionType), text.Split(':')[0]);
        return new BattleGoal(text);
    }
}
