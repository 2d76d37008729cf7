namespace Mythloom.Screens.Hand;

/// <summary>The measures of an arc on which cards are held, in units of the canvas.</summary>
public sealed record HandBenderData
{
    /// <summary>Between the ends of the arc; with <see cref="isWidthRelativeToCurve"/> that of a hand of <see cref="maxCard"/>.</summary>
    public float maxWidth = 3000;

    /// <summary>Neighbours lie equally far apart, and a growing arc grows evenly.</summary>
    public bool isLinear;

    public bool isWidthRelativeToCurve;

    /// <summary>Share of the width for each number of cards, where the arc does not grow evenly.</summary>
    public Curve widthCurve = new(new(0, 1), new(1, 1));

    /// <summary>The arc's middle point rises by a step with each card, up to this height; the cards rise half as far.</summary>
    public float maxRelativeHeight = 1000;

    public float startYPos;

    /// <summary>How much cards lean near the middle and at the ends.</summary>
    public float rotationMinMag, rotationMaxMag;

    public float heightStep = 100;

    /// <summary>How the spread of a hand that is not linear grows.</summary>
    public float stepFactor, minStep, depth, depthFactor;

    /// <summary>The largest hand that these measures are for.</summary>
    public int maxCard = 4;

    public float GetWidth(int count) => !isWidthRelativeToCurve ? maxWidth : isLinear ? maxWidth * count / maxCard : maxWidth * widthCurve.At(count);
}
