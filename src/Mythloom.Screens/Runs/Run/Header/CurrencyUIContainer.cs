using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>One of the run's purses. Its number follows the save; coins fly in where somebody says where they come from.</summary>
public sealed class CurrencyUIContainer : Counter
{
    /// <summary>A gain is counted while its coins arrive.</summary>
    const double Flight = .45, Counting = .5, Paying = .25;

    readonly CurrencyType currencyType;
    readonly FloatingCurrencyUI floatingCoinManager;
    IDisposable? _following;
    Tween? _counting;
    int _goal, _announced;

    public CurrencyUIContainer(CurrencyType type, FloatingCurrencyUI coins) : base(ResourceLoader.instance.GetCurrencySprite(type))
    {
        (currencyType, floatingCoinManager, Name) = (type, coins, $"Run {type}");
        coins.Init(type);
        coins.onBump = Bump;
        Add(LinkKeywordTooltipTrigger.Under()).InitData(Item.GetTooltip(Item.Currency(type, 0)));
    }

    /// <summary>The amount that is shown now.</summary>
    public int currentValue { get; private set; }

    int Saved => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, currencyType);

    public void Init()
    {
        Write(_goal = _announced = Saved);
        _following = DataTrigger.RegisterValueChange($"{DataPath.IN_RUN_CURRENCY_DATA}/{StringUtility.ToKey(currencyType)}", _ => Follow());
    }

    public void Dispose() => _following?.Dispose();

    public void Follow() => CountTo(Saved);

    /// <param name="value">The new total.</param>
    /// <param name="start">In pixels.</param>
    public void SetNumber(int value, Vector2 start)
    {
        if (value > _announced && Active) floatingCoinManager.InvokeWithAmount(value - _announced, start, ToScreen(new(Height / 2 - Width * Pivot.X, 0)));
        _announced = value;
        CountTo(value);
    }

    void CountTo(int goal)
    {
        if (goal == _goal) return;
        (_goal, _announced) = (goal, Math.Min(_announced, goal));
        _counting?.Kill();
        int from = currentValue;
        _counting = Tweens.Number(0, 1, goal > from ? Counting : Paying, share => Write(from + (int)Math.Round((double)(goal - from) * share)))
            .Delay(goal > from ? Flight : 0).For(this).OnRealTime();
    }

    void Write(int value) => (currentValue, Text) = (value, BigNumberVisualizer.ConvertCurrency(value));

    void Bump()
    {
        Scale = new(1.12f);
        this.TweenScale(1, Theme.Timing.Hover.Seconds).OnRealTime();
        AudioController.instance.PlayAudioCueSO(currencyType == CurrencyType.Diamonds ? "gem" : "coin");
    }
}
