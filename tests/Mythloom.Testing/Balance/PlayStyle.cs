namespace Mythloom.Tests.Balance;

/// <summary>How well the simulated player of a <see cref="Survey"/> plays.</summary>
public enum PlayStyle
{
    /// <summary>The <see cref="SensibleMind"/>, planning only one card ahead.</summary>
    Hasty,

    /// <summary>The <see cref="SensibleMind"/>.</summary>
    Plain,

    /// <summary>The <see cref="ThoroughMind"/>, with skills, gems and the redraw.</summary>
    Thorough,
}
