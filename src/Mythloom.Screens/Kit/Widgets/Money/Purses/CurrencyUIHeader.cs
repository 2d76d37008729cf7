using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>The player's amount of one currency at the top of a screen. It follows the save while it is shown, and its tooltip explains the currency.</summary>
public class CurrencyUIHeader : Counter
{
    /// <summary>Distance between neighbouring counters in a row.</summary>
    public const float Step = 268;

    /// <summary>Seconds for counting up the smallest change, and for <see cref="maxChangeValue"/> or more.</summary>
    const float ShortCount = .3f, LongCount = .8f;

    IDisposable? _listening;
    Tween? _counting;
    int _goalValue;
    bool _isBound, _isOnlyUpdateWhenDecrease;

    /// <summary>For a counter whose currency is set later.</summary>
    public CurrencyUIHeader(float? height = null) : base(null, height) { }

    /// <summary>Reads the save each time it is added to the stage.</summary>
    public CurrencyUIHeader(CurrencyType type, float? height = null) : this(height)
    {
        currencyType = type;
        _isBound = true;
        Name = type.ToString();
    }

    public CurrencyType currencyType { get; private set; }

    public InventoryAddess inventoryAddess { get; init; }

    /// <summary>Text of the general table around the amount, where it could be taken for a price.</summary>
    public string? Words { get; init; }

    /// <summary>Larger changes take no more time to count up.</summary>
    public float maxChangeValue { get; init; } = 100;

    /// <summary>The currently displayed amount.</summary>
    public int currentValue { get; private set; }

    public int SavedValue => DataAPIController.IsModelNull ? 0 : DataAPIController.GetData<int>(Purse, currencyType);

    /// <summary>The amount at which counting ends.</summary>
    protected int Goal => _goalValue;

    string Purse => inventoryAddess == InventoryAddess.Adventure ? DataPath.IN_RUN_CURRENCY_DATA : DataPath.DIC_CURRENCY_DATA;

    /// <param name="isOnlyUpdateWhenDecrease">Increases are left to the screen, which shows them when their coins have arrived.</param>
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

    /// <summary>Shows an amount that is independent of the save.</summary>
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

    /// <summary>Sets the target for <see cref="UpdateTextAmount"/>.</summary>
    public void OnUpdateNumber(int valueChange) => _goalValue = currentValue + valueChange;

    /// <param name="arriving">Seconds until the last coin arrives, with which the counting ends.</param>
    public void UpdateTextAmount(double arriving = 0)
    {
        // Coins arrive evenly. Counting that slows down would show the last amounts too early.
        if (arriving > 0) CountTo(_goalValue, Math.Max(ShortCount, arriving), ease: Eases.Linear);
        else CountTo(_goalValue, float.Lerp(ShortCount, LongCount, Math.Clamp(Math.Abs(_goalValue - currentValue) / maxChangeValue, 0, 1)));
    }

    /// <summary>Stops following the save.</summary>
    public void Dispose()
    {
        _isBound = false;
        _listening?.Dispose();
    }

    protected void CountTo(int goal, double seconds, double delay = 0, Ease? ease = null)
    {
        _counting?.Kill();
        _goalValue = goal;

        // Tweens the share instead of the amount, because a float is not exact for large amounts.
        int from = currentValue;
        _counting = Tweens.Number(0, 1, seconds, share => Write(from + (int)Math.Ceiling((double)(goal - from) * share))).Delay(delay).For(this)
            .Ease(ease ?? Eases.OutQuad).OnRealTime();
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

    /// <summary>The energy beside the most that regrows.</summary>
    internal static string EnergyText(int value) => $"{BigNumberVisualizer.ConvertCurrency(value)}/{ConfigController.ConfigPlayerStamina.maxStamina}";

    void Write(int value)
    {
        currentValue = value;
        string amount = currencyType == CurrencyType.Energy ? EnergyText(value) : BigNumberVisualizer.ConvertCurrency(value);
        Text = Words is null ? amount : Texts.General(Words, amount);
    }
}
