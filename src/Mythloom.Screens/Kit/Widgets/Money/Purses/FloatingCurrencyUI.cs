using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>An animation of coins that fly from where they were won to a counter. It does not change any amounts.</summary>
public sealed class FloatingCurrencyUI : Node
{
    const double Flight = .5;

    const float CoinSide = 64;

    /// <summary>The size of the dark outline behind each coin, relative to the coin. Pale coins would be lost in a bright sky.</summary>
    const float OutlineScale = 1.16f;

    Artwork? _coin;
    Action<Picture>? onStart;

    public FloatingCurrencyUI() => (Fill, Blocks) = (true, false);

    public CurrencyType type { get; private set; }

    public int maxFloatCurrency { get; init; } = 30;

    /// <summary>Seconds between two coins.</summary>
    public double Interval { get; init; } = .05;

    /// <summary>How far the coins spread before they fly to the counter.</summary>
    public float Scatter { get; init; } = 50;

    /// <summary>Called once when the first coin arrives.</summary>
    public Action? onUpdateNumber { get; set; }

    /// <summary>Called for each coin that arrives.</summary>
    public Action? onBump { get; set; }

    public Action? onDispose { get; set; }

    /// <summary>Maps the gain, in multiples of the maximum number of coins, to the share of that maximum that is animated.</summary>
    public Curve clampChart { get; init; } = new(new(0, .2f, Leaving: .2f), new(10, 1));

    /// <summary>Seconds from the arrival of the first coin of the latest gain to that of its last one.</summary>
    public double ArrivalSeconds { get; private set; }

    public void Init(CurrencyType currency)
    {
        type = currency;
        _coin = ResourceLoader.instance.GetCurrencySprite(currency);
        onStart = null;
    }

    /// <param name="onStart">Sets the look of each coin.</param>
    public void InitWithOnStart(Action<Picture> onStart) => this.onStart = onStart;

    /// <summary>Starts at the centre of the node, with a wide spread.</summary>
    [UnusedByGame]
    public float Invoke(int amount, Vector2 target) => Launch(ChartedCount(amount), ScreenPlace, target, () => 2 * RandomDirection());

    [UnusedByGame]
    public float Invoke(int amount, Vector2 start, Vector2 target) => Launch(ChartedCount(amount), start, target, RandomDirection);

    /// <summary>The coins spread by whole steps within the given ranges.</summary>
    [UnusedByGame]
    public float Invoke(int amount, Vector2 start, Vector2 target, int xRange, int yRange) =>
        Launch(ChartedCount(amount), start, target, () => new(Chance.Looks.Next(-xRange, xRange), Chance.Looks.Next(-yRange, yRange)));

    /// <summary>One coin per unit, up to the maximum.</summary>
    /// <param name="start">In pixels, like the target.</param>
    /// <returns>Seconds until the last coin starts.</returns>
    public float InvokeWithAmount(int amount, Vector2 start, Vector2 target) => Launch(Math.Min(amount, maxFloatCurrency), start, target, RandomDirection);

    /// <summary>Removes all coins that are still moving.</summary>
    public void Dispose()
    {
        Stop();
        onDispose?.Invoke();
    }

    protected override void OnDisabled() => Stop();

    static Vector2 RandomDirection() => new Vector2(Chance.Looks.NextSingle(), Chance.Looks.NextSingle()) * 2 - Vector2.One;

    void Stop()
    {
        Tweens.Kill(this);
        DestroyChildren();
    }

    float ChartedCount(int amount) => maxFloatCurrency > 0 ? clampChart.At(amount / maxFloatCurrency) * maxFloatCurrency : 0;

    /// <param name="offset">Direction in which a coin spreads, in units of <see cref="Scatter"/>.</param>
    float Launch(float count, Vector2 start, Vector2 target, Func<Vector2> offset)
    {
        ArrivalSeconds = Math.Max(0, Math.Ceiling(count) - 1) * Interval;
        // Doubled, because a curve only reaches halfway to its control point.
        for (int i = 0; i < count; i++) Fly(FromScreen(start), FromScreen(start) + 2 * Scatter * offset(), FromScreen(target), i * Interval);
        Tweens.Call(Flight, () => onUpdateNumber?.Invoke()).For(this).OnRealTime();
        return (float)(count * Interval);
    }

    void Fly(Vector2 start, Vector2 aside, Vector2 target, double delay)
    {
        var coin = Add(new Node { LocalPlace = start, Alpha = 0 });
        var picture = coin.Add(new Picture(_coin) { Size = new(CoinSide), Mode = PictureMode.Whole });
        onStart?.Invoke(picture);
        coin.Insert(new Picture(picture.Art) { Size = picture.Size, Mode = PictureMode.Whole, Colour = Colour.Ink, Scale = new(OutlineScale) }, 0);
        Tweens.Number(0, 1, Flight, share =>
        {
            coin.Alpha = 1;
            coin.LocalPlace = Vector2.Lerp(Vector2.Lerp(start, aside, share), Vector2.Lerp(aside, target, share), share);
        }).Ease(Eases.InSine).Delay(delay).For(coin).OnRealTime().OnCompleted(() =>
        {
            coin.Destroy();
            onBump?.Invoke();
        });
    }
}
