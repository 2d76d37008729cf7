using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A purse at the top of a screen: how much the player holds of one currency. It follows the save while it is shown, and says what the
/// currency is for while the pointer rests on it.
/// </summary>
public class CurrencyUIHeader : Counter
{
    /// <summary>From one purse to the next in a row of them.</summary>
    public const float Step = 268;

    /// <summary>Seconds that it takes to count up to nothing, and to <see cref="maxChangeValue"/> or more.</summary>
    const float ShortCount = .3f, LongCount = .8f;

    IDisposable? _listening;
    Tween? _counting;
    int _goalValue;
    bool _isBound, _isOnlyUpdateWhenDecrease;

    /// <summary>For a purse that is told its currency later.</summary>
    public CurrencyUIHeader(float? height = null) : base(null, height)
    {
    }

    /// <summary>Reads the save each time it comes on stage.</summary>
    public CurrencyUIHeader(CurrencyType type) : this() => (currencyType, _isBound, Name) = (type, true, type.ToString());

    public CurrencyType currencyType { get; private set; }

    public InventoryAddess inventoryAddess { get; init; }

    /// <summary>From this amount on, counting up takes no longer.</summary>
    public float maxChangeValue { get; init; } = 100;

    /// <summary>The amount that is shown now.</summary>
    public int currentValue { get; private set; }

    public int SavedValue => DataAPIController.IsModelNull ? 0 : DataAPIController.GetData<int>(Purse, currencyType);

    /// <summary>The amount that is being counted to.</summary>
    protected int Goal => _goalValue;

    string Purse => inventoryAddess == InventoryAddess.Adventure ? DataPath.IN_RUN_CURRENCY_DATA : DataPath.DIC_CURRENCY_DATA;

    /// <param name="isOnlyUpdateWhenDecrease">Gains are left to the screen, which shows them when their coins have arrived.</param>
    public void Init(CurrencyType type, bool isOnlyUpdateWhenDecrease = false)
    {
        (currencyType, _isOnlyUpdateWhenDecrease) = (type, isOnlyUpdateWhenDecrease);
        Init();
    }

    public void Init()
    {
        _isBound = true;
        Show(SavedValue);
        if (Active) _listening = DataTrigger.RegisterValueChange($"{Purse}/{StringUtility.ToKey(currencyType)}", _ => AutoSetNumber(SavedValue));
    }

    /// <summary>Shows an amount that doesn't follow the save.</summary>
    public void TemporaryInit(CurrencyType type, int value)
    {
        (currencyType, _isBound) = (type, false);
        Show(value);
    }

    public void SetNumber(int value)
    {
        _counting?.Kill();
        Write(_goalValue = value);
    }

    /// <summary>Says how far <see cref="UpdateTextAmount"/> is to count.</summary>
    public void OnUpdateNumber(int valueChange) => _goalValue = currentValue + valueChange;

    public void UpdateTextAmount() =>
        CountTo(_goalValue, float.Lerp(ShortCount, LongCount, Math.Clamp(Math.Abs(_goalValue - currentValue) / maxChangeValue, 0, 1)));

    /// <summary>No longer follows the save.</summary>
    public void Dispose()
    {
        _isBound = false;
        _listening?.Dispose();
    }

    protected void CountTo(int goal, double seconds, double delay = 0)
    {
        _counting?.Kill();
        _goalValue = goal;

        // The share is tweened, not the amount: a float can't hold a large purse to the coin.
        int from = currentValue;
        _counting = Tweens.Number(0, 1, seconds, share => Write(from + (int)Math.Ceiling((double)(goal - from) * share))).Delay(delay).For(this).OnRealTime();
    }

    protected virtual void AutoSetNumber(int saved)
    {
        if (!_isOnlyUpdateWhenDecrease || saved < Math.Max(currentValue, _goalValue)) SetNumber(saved);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_isBound) Init();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _listening?.Dispose();
    }

    void Show(int value)
    {
        _listening?.Dispose();
        ShowKind(Item.Currency(currencyType, 0));
        SetNumber(value);
    }

    void Write(int value)
    {
        currentValue = value;
        Text = currencyType == CurrencyType.Energy
            ? $"{value}/{ConfigController.ConfigPlayerStamina.maxStamina}"
            : BigNumberVisualizer.ConvertCurrency(value);
    }
}
