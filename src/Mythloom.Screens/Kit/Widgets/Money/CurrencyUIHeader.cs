using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A purse at the top of a screen: how much the player holds of one currency. It follows the save while it is shown, and says what the
/// currency is for while the pointer rests on it.
/// </summary>
public class CurrencyUIHeader : Button
{
    /// <summary>From one purse to the next in a row of them.</summary>
    public const float Step = 268;

    const float PlusSide = 34;

    /// <summary>Seconds that it takes to count up to nothing, and to <see cref="maxChangeValue"/> or more.</summary>
    const float ShortCount = .3f, LongCount = .8f;

    readonly Picture currencyIcon = new() { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(30, 0), Size = new(42), Mode = PictureMode.Whole };
    readonly Label txtValue = new(Theme.Type.Body with { Size = 28, Weight = FontWeight.ExtraBold })
    {
        Anchor = Anchor.Centre, Size = new(124, 44), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 28),
    };
    readonly Node _plus = new() { Anchor = Anchor.Right, Place = new(-10, 0), Size = new(PlusSide) };
    readonly LinkKeywordTooltipTrigger _tooltip = LinkKeywordTooltipTrigger.Under();
    IDisposable? _listening;
    Tween? _counting;
    int _goalValue;
    bool _isBound, _isOnlyUpdateWhenDecrease;

    /// <summary>For a purse that is told its currency later.</summary>
    public CurrencyUIHeader()
    {
        Size = new(232, 50);
        Add(_tooltip, new Surface(static size => new CounterFace(size)), currencyIcon, txtValue, _plus.With(new Surface(static size => new PlusFace(size))));
        More = null;
    }

    /// <summary>Reads the save each time it comes on stage.</summary>
    public CurrencyUIHeader(CurrencyType type) : this() => (currencyType, _isBound, Name) = (type, true, type.ToString());

    public CurrencyType currencyType { get; private set; }

    public InventoryAddess inventoryAddess { get; init; }

    /// <summary>From this amount on, counting up takes no longer.</summary>
    public float maxChangeValue { get; init; } = 100;

    /// <summary>The amount that is shown now.</summary>
    public int currentValue { get; private set; }

    /// <summary>Where flying coins aim.</summary>
    public Node iconCurrency => currencyIcon;

    /// <summary>The way to more of it. Only with one the purse ends in a plus and can be pressed.</summary>
    public Action? More
    {
        get => Clicked;
        set
        {
            (Clicked, _plus.On, ClickSound) = (value, value != null, value == null ? null : "press");
            txtValue.Place = new(value == null ? 14 : 2, 0);
        }
    }

    public int SavedValue => DataAPIController.IsModelNull ? 0 : DataAPIController.GetData<int>(Purse, currencyType);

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
        if (Active) _listening = DataTrigger.RegisterValueChange($"{Purse}/{StringUtility.ToKey(currencyType)}", AutoSetNumber);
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

    public void UpdateTextAmount()
    {
        _counting?.Kill();
        // The share is tweened, not the amount: a float can't hold a large purse to the coin.
        int from = currentValue, to = _goalValue;
        float seconds = float.Lerp(ShortCount, LongCount, Math.Clamp(Math.Abs(to - from) / maxChangeValue, 0, 1));
        _counting = Tweens.Number(0, 1, seconds, share => Write(from + (int)Math.Ceiling((double)(to - from) * share))).For(this).OnRealTime();
    }

    /// <summary>A coin has fallen in.</summary>
    public void Bump()
    {
        Tweens.Kill(currencyIcon);
        currencyIcon.Scale = new Vector2(1.3f);
        currencyIcon.TweenScale(1, Timing.Hover.Seconds).OnRealTime();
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
        var currency = Item.Currency(currencyType, 0);
        currencyIcon.Art = Item.GetIcon(currency);
        _tooltip.InitData(Item.GetTooltip(currency));
        SetNumber(value);
    }

    void AutoSetNumber(object? saved)
    {
        if (saved is int value && (!_isOnlyUpdateWhenDecrease || value < Math.Max(currentValue, _goalValue))) SetNumber(value);
    }

    void Write(int value)
    {
        currentValue = value;
        txtValue.Text = currencyType == CurrencyType.Energy
            ? $"{value}/{ConfigController.ConfigPlayerStamina.maxStamina}"
            : BigNumberVisualizer.ConvertCurrency(value);
    }
}
