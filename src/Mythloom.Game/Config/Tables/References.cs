namespace Mythloom.Game.Config;

/// <summary>
/// Declares what a field refers to, so that one check can follow all references in the tables. Works for lists, items and nested records too. Empty texts refer
/// to nothing.
/// </summary>
public abstract class NamesAttribute : Attribute
{
    /// <summary>Numbers that stand for "none".</summary>
    [UnusedByGame]
    public int[] None { get; init; } = [];

    /// <summary>The number of a pair that is the reference. Both together are a card and its variant.</summary>
    [UnusedByGame]
    public PairPart Part { get; init; }
}

public enum PairPart { Both, First, Second }

/// <summary>
/// Keys of another table, or ids of weighted entries: <c>[Refers(typeof(ConfigCharacter), None = [-1])]</c>. Of several tables any may have the key.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class RefersAttribute(params Type[] tables) : NamesAttribute
{
    [UnusedByGame]
    public IReadOnlyList<Type> Tables => tables;

    /// <summary>A negative number refers to the same row, with the opposite meaning.</summary>
    [UnusedByGame]
    public bool CanBeNegated { get; init; }
}

/// <summary>Numbers that a cell may also name.</summary>
public abstract class NumbersAttribute : NamesAttribute
{
    /// <summary>The text of a cell with numbers in place of all names. An unknown name throws.</summary>
    public abstract string ToNumbers(string text);
}

/// <summary>Members of an enumeration: <c>[MembersOf(typeof(ItemType))]</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MembersOfAttribute(Type members) : NumbersAttribute
{
    [UnusedByGame]
    public Type Members => members;

    public override string ToNumbers(string text) => MemberNames.ToNumbers(members, text);
}

/// <summary>An entry of a string table, which can also be built from the value: <c>[TextKey("Character", "class_{0:00}_name")]</c>.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class TextKeyAttribute(string table, string pattern = "{0}") : NamesAttribute
{
    [UnusedByGame]
    public string Table => table;

    [UnusedByGame]
    public string Pattern => pattern;
}

/// <summary>The text of a quest, by its key or by its place in <see cref="LocalizeConfig.TASK_LOCALIZE_KEY"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class QuestTextAttribute : NumbersAttribute
{
    public override string ToNumbers(string text) => Array.IndexOf(LocalizeConfig.TASK_LOCALIZE_KEY, text) is >= 0 and var place
        ? $"{place}"
        : throw new FormatException($"no quest has the text \"{text}\"; the nearest is \"{MemberNames.Nearest(LocalizeConfig.TASK_LOCALIZE_KEY, text)}\"");
}

/// <summary>A picture: <c>[Picture("Sprites/MapBackground/{0}")]</c>.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class PictureAttribute(string pattern = "{0}") : NamesAttribute
{
    [UnusedByGame]
    public string Pattern => pattern;
}

/// <summary>A sound or a piece of music: <c>[Sound("Audio/BGM/{0}")]</c>.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class SoundAttribute(string pattern = "{0}") : NamesAttribute
{
    [UnusedByGame]
    public string Pattern => pattern;
}
