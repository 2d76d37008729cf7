namespace Mythloom.Game.Config;

/// <summary>How the enemies of one tier appear in a dungeon.</summary>
public readonly record struct ConfigDungeonMonster(EnemyTier Tier, int Star, int ActionTierId)
{
    public const int DEFAULT_SPEED = -1;

    /// <summary>Reads "tier~star~actions"; the tier by name in any letter case, or by number.</summary>
    public static ConfigDungeonMonster FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(Enum.Parse<EnemyTier>(parts.Text(0), ignoreCase: true), parts.Whole(1), parts.Whole(2));
    }
}

/// <summary>An entry that can't be read is skipped, and the later ones move up.</summary>
public class DungeonMonsterJsonConverter : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report)
    {
        List<ConfigDungeonMonster> monsters = [];
        foreach (string entry in text.Split(';'))
        {
            try
            {
                monsters.Add(ConfigDungeonMonster.FromString(entry));
            }
            catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
            {
                report($"Invalid dungeon monster data: {entry}");
            }
        }
        return monsters;
    }

    protected override string Write(object value) =>
        string.Join(';', ((IEnumerable<ConfigDungeonMonster>)value).Select(monster => $"{monster.Tier}~{monster.Star}~{monster.ActionTierId}"));
}
