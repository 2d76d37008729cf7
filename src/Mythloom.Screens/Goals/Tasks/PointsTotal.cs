/*
 * Shows a point total that either jumps to a value through Show or counts up through Gain. Gain
 * raises the goal at once and sends icons flying to the sign; their callback, UpdateTextAmount,
 * then runs the number up to the goal.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>A total of quest points with its icon. Gains fly to it and are counted up when they arrive.</summary>
sealed class PointsTotal : Node
{
    const float SignSide = 76;

    readonly Label _number = new(Theme.Type.Number(64, Colour.Lamp)) { Wraps = false };
    readonly Picture _sign;
    readonly FloatingCurrencyUI _flying = new() { maxFloatCurrency = 10 };
    /// <summary>
    /// The number on show and the total it is heading for. They differ while icons fly or the count
    /// runs.
    /// </summary>
    int _currentPoint, _goalPoint;

    /// <param name="caption">Key of a general text.</param>
    public PointsTotal(CurrencyType points, string caption)
    {
        Size = new(280, 110);
        _sign = new(ResourceLoader.instance.GetCurrencyItemSprite(points)) { Size = new(SignSide), Mode = PictureMode.Whole };
        Add(new Row { Anchor = Anchor.Top, Align = Anchor.Centre, Spacing = Space.Small }.With(_sign, _number));
        Add(new LocalLabel(Theme.Type.Note with { Size = 20 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, caption)) { Anchor = Anchor.Bottom, Wraps = false });
        Add(_flying);
        _flying.Init(points);
        _flying.onUpdateNumber = UpdateTextAmount;
    }

    public void Show(int points)
    {
        // Stops a running count first, as it would overwrite the new number in its next step.
        Tweens.Kill(this);
        Write(_goalPoint = points);
    }

    /// <param name="start">Start of the animation in pixels.</param>
    public void Gain(Vector2 start, int amount)
    {
        _goalPoint += amount;
        _flying.InvokeWithAmount(amount, start, _sign.ScreenPlace);
    }

    void UpdateTextAmount()
    {
        Tweens.Kill(this);
        // Continues from the number shown, so overlapping gains never make it drop. Rounding up
        // shows 31 for 30.2 and still ends exactly on the goal.
        Tweens.Number(_currentPoint, _goalPoint, Timing.RiseNumber.Seconds, points => Write((int)MathF.Ceiling(points))).For(this).OnRealTime();
        _sign.Pop();
    }

    void Write(int points) => (_currentPoint, _number.Text) = (points, $"{points}");
}
