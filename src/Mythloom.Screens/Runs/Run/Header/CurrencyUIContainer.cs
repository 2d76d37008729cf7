using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>A currency counter of the run. Gains with a start position are animated with flying coins and counted up as they arrive.</summary>
public sealed class CurrencyUIContainer : CurrencyUIHeader
{
    const double Flight = .45, Counting = .5, Paying = .25;

    readonly CurrencyType _type;
    readonly FloatingCurrencyUI floatingCoinManager;

    /// <summary>The total for which coins have already been animated.</summary>
    int _announced;

    public CurrencyUIContainer(CurrencyType type, FloatingCurrencyUI coins) : base(height: 44)
    {
        _type = type;
        floatingCoinManager = coins;
        Name = $"Run {type}";
        inventoryAddess = InventoryAddess.Adventure;
        coins.Init(type);
        coins.onBump = () =>
        {
            Bump();
            AudioController.instance.PlayAudioCueSO(type == CurrencyType.Diamonds ? "gem" : "coin");
        };
    }

    public new void Init()
    {
        Init(_type);
        _announced = currentValue;
    }

    public void Follow() => AutoSetNumber(SavedValue);

    /// <param name="value">The new total.</param>
    /// <param name="start">In pixels.</param>
    public void SetNumber(int value, Vector2 start)
    {
        if (value > _announced && Active) floatingCoinManager.InvokeWithAmount(value - _announced, start, iconCurrency.ScreenPlace);
        _announced = value;
        AutoSetNumber(value);
    }

    protected override void AutoSetNumber(int saved)
    {
        _announced = Math.Min(_announced, saved);
        if (saved == Goal) return;
        if (saved > currentValue) CountTo(saved, Counting, Flight);
        else CountTo(saved, Paying);
    }
}
