using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Hand;

/// <summary>Arranges the hand in an arc: position and angle of each card, and how cards make room for a raised neighbour.</summary>
public sealed class HandBender
{
    /// <summary>Distance of the leftmost card that makes room from the edge of the window. The draw pile is there.</summary>
    const float LeftRoom = 300;

    /// <summary>
    /// Distances of a large hand's first and last card from the edges of the window. Further to the right, a raised card would cover the button that ends the
    /// turn.
    /// </summary>
    const float FirstRoom = 274, LastRoom = 400;

    /// <summary>Width of a card in the hand without its margins.</summary>
    const float CardWidth = 208;

    /// <summary>For up to seven cards, which do not overlap.</summary>
    public HandBenderData data1 = new()
    {
        maxWidth = 7 * CardWidth, isLinear = true, isWidthRelativeToCurve = true, maxCard = 7, heightStep = 4.5f, rotationMinMag = .08f, rotationMaxMag = .14f,
    };

    /// <summary>For larger hands, which use the whole space between the piles. With eight cards, only their margins overlap.</summary>
    public HandBenderData data2 = new()
    {
        maxWidth = 12 * CardWidth, isLinear = true, isWidthRelativeToCurve = true, maxCard = 12, heightStep = 2.3f, rotationMinMag = .06f, rotationMaxMag = .1f,
    };

    HandBenderData _dataParam;
    int _numberOfPoints = 20;
    float _centre;
    Vector2 _start, _middle, _end;

    public HandBender() => _dataParam = data1;

    /// <summary>Half the width of the window in canvas units.</summary>
    public float HalfWindow { get; set; } = 960;

    /// <summary>Width of the current arc.</summary>
    public float width { get; private set; }

    /// <summary>Distance between neighbours as a share of the arc's width.</summary>
    float Step =>
        _numberOfPoints == 1 ? .5f : _dataParam.isLinear ? 1f / _numberOfPoints : 2 * CalculateMaxStep(_numberOfPoints, _dataParam) / (_numberOfPoints - 1);

    float First => .5f - Step * (_numberOfPoints - 1) / 2;

    /// <summary>The positions of this many cards from left to right.</summary>
    public List<Vector2> CalculatePos(int count)
    {
        _numberOfPoints = count;
        _dataParam = count <= data1.maxCard ? data1 : data2;
        float rightEnd = HalfWindow - LastRoom;
        width = MathF.Min(_dataParam.GetWidth(count), (rightEnd + HalfWindow - FirstRoom) * count / Math.Max(count - 1, 1));
        float rise = MathF.Min(_dataParam.heightStep * (count - 1), _dataParam.maxRelativeHeight);
        // Lowers the ends instead of raising the middle, because souls and effects are displayed above the hand.
        float ends = _dataParam.startYPos - rise / 2;
        float last = width * (First + Step * (count - 1) - .5f);
        _centre = MathF.Min(0, rightEnd - last);
        _start = new(_centre - width / 2, ends);
        _middle = new(_centre, ends + rise);
        _end = new(_centre + width / 2, ends);
        return [.. Enumerable.Range(0, count).Select(i => GetPoint(First + Step * i))];
    }

    /// <summary>The position of a card while another one is raised.</summary>
    /// <param name="currentIndex">Index of the card in the hand.</param>
    /// <param name="diff">Difference between its index and that of the raised card.</param>
    public Vector2 GetPointByFactor(int currentIndex, int diff)
    {
        float aside = UIGameConfig.instance.cardFleetFactor[Math.Clamp(Math.Abs(diff) - 1, 0, 2)];
        return GetPoint(First + Step * currentIndex + (diff < 0 ? -aside : aside));
    }

    /// <summary>
    /// The position of a card while another one is raised. The cards on each side of it move outwards a little and share the remaining space evenly, so that
    /// as much as possible of each stays visible, and always the cost in its left corner.
    /// </summary>
    /// <param name="currentIndex">Index of the card in the hand.</param>
    /// <param name="raised">Index of the raised card.</param>
    /// <param name="aside">How far the raised card has moved sideways.</param>
    public Vector2 GetPointBeside(int currentIndex, int raised, float aside)
    {
        // Distances from the raised card at which a card begins where the raised one begins, and where it ends.
        const float sameStart = -66, nextToIt = 286, outwards = 60, leastStep = 46;
        int last = _numberOfPoints - 1, diff = currentIndex - raised;
        var point = GetPoint(First + Step * currentIndex);
        float middle = GetPoint(First + Step * raised).X + aside;
        if (diff < 0)
        {
            float first = GetPoint(First).X, start = MathF.Max(first - outwards, MathF.Min(first, LeftRoom - HalfWindow));
            return point with { X = float.Lerp(start, middle + sameStart, (float)currentIndex / raised) };
        }
        if (diff == 0) return point;
        float next = middle + nextToIt, end = GetPoint(First + Step * last).X + outwards;
        return point with { X = MathF.Max(point.X, next + (diff - 1) * MathF.Max(leastStep, (end - next) / Math.Max(last - raised - 1, 1))) };
    }

    /// <summary>The direction of a card's upper edge at this position.</summary>
    public Vector2 GetRotation(float x)
    {
        float share = width > 0 ? (x - _centre) / width : 0;
        return new(share * float.Lerp(_dataParam.rotationMinMag, _dataParam.rotationMaxMag, MathF.Abs(share)), 1);
    }

    static float CalculateMaxStep(int count, HandBenderData data) =>
        MathF.Min(.5f, data.minStep + MathF.Tan(data.depth * data.stepFactor * (count - 1) / (data.depthFactor + count)));

    Vector2 GetPoint(float share)
    {
        float rest = 1 - share;
        return rest * rest * _start + 2 * share * rest * _middle + share * share * _end;
    }
}
