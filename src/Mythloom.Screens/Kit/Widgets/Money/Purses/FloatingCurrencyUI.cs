using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>A gain on its way: a stream of coins from where it was won to the purse that takes it. It only shows; the purse is its owner's.</summary>
public sealed class FloatingCurrencyUI : Node
{
    const double Flight = .5;

    const float CoinSide = 64;

    Artwork? _coin;

    public FloatingCurrencyUI() => (Fill, Blocks) = (true, false);

    public CurrencyType type { get; private set; }

    public int maxFloatCurrency { get; init; } = 30;

    /// <summary>Seconds from one coin to the next.</summary>
    public double Interval { get; init; } = .05;

    /// <summary>How far the coins scatter before they make for the purse.</summary>
    public float Scatter { get; init; } = 50;

    /// <summary>Once for a gain, when its first coin arrives.</summary>
    public Action? onUpdateNumber { get; set; }

    /// <summary>For every coin that arrives.</summary>
    public Action? onBump { get; set; }

    public void Init(CurrencyType currency) => (type, _coin) = (currency, ResourceLoader.instance.GetCurrencySprite(currency));

    /// <param name="start">In pixels, as is the target.</param>
    /// <returns>The seconds until all have set out.</returns>
    public float InvokeWithAmount(int amount, Vector2 start, Vector2 target)
    {
        int count = Math.Min(amount, maxFloatCurrency);
        for (int i = 0; i < count; i++) Launch(FromScreen(start), FromScreen(target), i * Interval);
        Tweens.Call(Flight, () => onUpdateNumber?.Invoke()).For(this).OnRealTime();
        return (float)(count * Interval);
    }

    /// <summary>What is under way never arrives.</summary>
    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        DestroyChildren();
    }

    void Launch(Vector2 start, Vector2 target, double delay)
    {
        var aside = start + Scatter * (new Vector2(Chance.Looks.NextSingle(), Chance.Looks.NextSingle()) * 4 - new Vector2(2));
        var coin = Add(new Picture(_coin) { Size = new(CoinSide), Mode = PictureMode.Whole, LocalPlace = start, Alpha = 0 });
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
