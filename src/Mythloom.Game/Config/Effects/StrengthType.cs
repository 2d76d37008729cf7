namespace Mythloom.Game.Config;

/// <summary>Whether a strength is a share of a stat or a plain number.</summary>
public enum StrengthType
{
    Percent = 1,
    Flat = 2,
}
