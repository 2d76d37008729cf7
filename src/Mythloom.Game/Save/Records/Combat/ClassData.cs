namespace Mythloom.Game.Save;

/// <summary>One skill slot of a hero in a run.</summary>
public sealed class ClassData : SaveRecord<ClassData>
{
    public const int NOT_AVAILABLE_ID = -1;

    public int id = NOT_AVAILABLE_ID;

    /// <summary>Turns until the skill can be used again.</summary>
    public int cooldown;

    public int level;

    public ClassData() { }

    public ClassData(int id) => this.id = id;

    /// <summary>A slot without a skill.</summary>
    public static ClassData NotAvailable => new();
}
