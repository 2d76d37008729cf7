namespace Mythloom.Game.Config;

/// <summary>Which cards a pack holds: those of a class, of a colour, or all.</summary>
public enum CardPackType
{
    Class = 0,
    Color = 1,
    All = 2,
}
