namespace Mythloom.Tests.Balance;

/// <summary>How well a <see cref="Survey"/> is played.</summary>
public enum PlayStyle
{
    /// <summary>The <see cref="SensibleMind"/>, thinking of one card at a time.</summary>
    Hasty,

    /// <summary>The <see cref="SensibleMind"/>.</summary>
    Plain,

    /// <summary>The <see cref="ThoroughMind"/>, with skills, gems and the redraw.</summary>
    Thorough,
}
