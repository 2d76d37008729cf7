using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>Stars of a rank in a column.</summary>
public sealed class VerticleStarsUI : StarRow
{
    public VerticleStarsUI(float radius = 15) : base(radius) => IsColumn = true;

    /// <param name="stars">Values below 1 change nothing.</param>
    public void Init(int stars)
    {
        if (stars > 0) Show(stars);
    }
}
