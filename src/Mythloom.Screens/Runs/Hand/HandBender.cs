using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Hand;

/// <summary>Bends the hand into an arc: where each card lies, how it leans, and how it makes room for a raised neighbour.</summary>
public sealed class HandBender
{
    /// <summary>A card that makes room goes no further left, where the draw pile lies.</summary>
    const float LeftLimit = -660;

    /// <summary>Where the ends of a large hand lie. Beyond the right one, a raised card would cover the end of the turn.</summary>
    const float LeftEnd = -686, RightEnd = 560;

    /// <summary>Up to seven cards lie side by side.</summary>
    public HandBenderData data1 = new()
    {
        maxWidth = 7 * 208, isLinear = true, isWidthRelativeToCurve = true, maxCard = 7, heightStep = 7, rotationMinMag = .08f, rotationMaxMag = .14f,
    };

    /// <summary>Larger hands fill the room between the two piles; of eight cards only the margins overlap.</summary>
    public HandBenderData data2 = new() { maxWidth = 1496, isLinear = true, heightStep = 4, rotationMinMag = .06f, rotationMaxMag = .1f };

    HandBenderData _dataParam;
    int _numberOfPoints = 20;
    float _centre;
    Vector2 _start, _middle, _end;

    public HandBender() => _dataParam = data1;

    /// <summary>Of the present arc.</summary>
    public float width { get; private set; }

    /// <summary>Of one step between neighbours, as a share of the arc.</summary>
    float Step =>
        _numberOfPoints == 1 ? .5f : _dataParam.isLinear ? 1f / _numberOfPoints : 2 * CalculateMaxStep(_numberOfPoints, _dataParam) / (_numberOfPoints - 1);

    float First => .5f - Step * (_numberOfPoints - 1) / 2;

    /// <summary>Where so many cards lie, from left to right.</summary>
    public List<Vector2> CalculatePos(int count)
    {
        _numberOfPoints = count;
        _dataParam = count <= data1.maxCard ? data1 : data2;
        width = MathF.Min(_dataParam.GetWidth(count), (RightEnd - LeftEnd) * count / Math.Max(count - 1, 1));
        float rise = MathF.Min(_dataParam.heightStep * (count - 1), _dataParam.maxRelativeHeight);
        // The ends sink rather than that the middle rises: above the hand stand souls and effects.
        float ends = _dataParam.startYPos - rise / 2;
        float last = width * (First + Step * (count - 1) - .5f);
        _centre = MathF.Min(0, RightEnd - last);
        _start = new(_centre - width / 2, ends);
        _middle = new(_centre, ends + rise);
        _end = new(_centre + width / 2, ends);
        return [.. Enumerable.Range(0, count).Select(i => PointAt(First + Step * i))];
    }

    /// <summary>Where a card goes while another is raised.</summary>
    /// <param name="currentIndex">Its own place in the hand.</param>
    /// <param name="diff">How many places right of the raised card it lies.</param>
    public Vector2 GetPointByFactor(int currentIndex, int diff)
    {
        float aside = UIGameConfig.instance.cardFleetFactor[Math.Clamp(Math.Abs(diff) - 1, 0, 2)];
        return PointAt(First + Step * currentIndex + (diff < 0 ? -aside : aside));
    }

    /// <summary>
    /// Where a card lies while another is raised. The nearest make room on both sides; those to the right keep clear of it, because they have
    /// their price in the left corner.
    /// </summary>
    public Vector2 GetPointBeside(int currentIndex, int raised)
    {
        const int reach = 3;
        const float clearance = 280, leastStep = 46;
        int diff = currentIndex - raised;
        var point = diff == 0 || Math.Abs(diff) > reach ? PointAt(First + Step * currentIndex) : GetPointByFactor(currentIndex, diff);
        if (diff <= 0) return point with { X = MathF.Max(point.X, MathF.Min(PointAt(First).X, LeftLimit)) };
        return point with { X = MathF.Max(point.X, PointAt(First + Step * raised).X + clearance + (diff - 1) * leastStep) };
    }

    /// <summary>Where the upper edge of a card points that lies there.</summary>
    public Vector2 GetRotation(float x)
    {
        float share = width > 0 ? (x - _centre) / width : 0;
        return new(share * float.Lerp(_dataParam.rotationMinMag, _dataParam.rotationMaxMag, MathF.Abs(share)), 1);
    }

    static float CalculateMaxStep(int count, HandBenderData data) =>
        MathF.Min(.5f, data.minStep + MathF.Tan(data.depth * data.stepFactor * (count - 1) / (data.depthFactor + count)));

    Vector2 PointAt(float share)
    {
        float rest = 1 - share;
        return rest * rest * _start + 2 * share * rest * _middle + share * share * _end;
    }
}
