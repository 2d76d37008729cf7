namespace Mythloom.Game.Config;

/// <summary>The field holds the numbers of an effect whose kind stands in an earlier field of the record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NumbersOfAttribute(string kind) : Attribute
{
    public string Kind => kind;
}
