namespace Mythloom.Screens.Hand;

/// <summary>The dimensions of the arc on which the hand is arranged, in canvas units.</summary>
public sealed record HandBenderData
{
    /// <summary>Width of the arc; with <see cref="isWidthRelativeToCurve"/> that of a hand of <see cref="maxCard"/> cards.</summary>
    public float maxWidth = 3000;

    /// <summary>All neighbours have the same distance, and the width grows evenly with the number of cards.</summary>
    public bool isLinear;

    public bool isWidthRelativeToCurve;

    /// <summary>Share of the width by number of cards, if the arc does not grow evenly.</summary>
    public Curve widthCurve = new(new(0, 1), new(1, 1));

    /// <summary>The control point of the arc rises by a step per card, up to this height; the cards rise half as far.</summary>
    public float maxRelativeHeight = 1000;

    public float startYPos;

    /// <summary>Tilt of the cards near the middle and at the ends.</summary>
    public float rotationMinMag, rotationMaxMag;

    public float heightStep = 100;

    /// <summary>Parameters for the distances in a hand that is not linear.</summary>
    public float stepFactor, minStep, depth, depthFactor;

    /// <summary>Maximum number of cards for these dimensions.</summary>
    public int maxCard = 4;

    public float GetWidth(int count) => !isWidthRelativeToCurve ? maxWidth : isLinear ? maxWidth * count / maxCard : maxWidth * widthCurve.At(count);
}
