using System.Globalization;

namespace Mythloom.Engine;

/// <summary>Is notified when a stepper refuses an increase.</summary>
public interface INumberChanger
{
    void OnFailToIncreaseNumber(int value);
}

/// <summary>
/// A whole number between bounds, changed by buttons or typed. It reports whenever it shows its number: at the start, and also after a
/// press that changed nothing.
/// </summary>
public class ChangeNumberChange : Node
{
    int _value, _least, _most;
    string _prefix = "";
    INumberChanger? _announcer;

    public Action<int>? UpdateValueEvent { get; set; }

    /// <summary>
    /// Called after each typed letter with the number that would count now. A press on a button ends the typing, so a price beside the field has to be right
    /// before.
    /// </summary>
    public Action<int>? Typing { get; set; }

    /// <summary>Shows the number, as the field does.</summary>
    public Label? MainText { get; init; }

    public TextField? Field
    {
        get;
        init
        {
            field = value;
            value?.Changed = text => Typing?.Invoke(Read(text));
            value?.Ended = HandleInputFieldValue;
        }
    }

    public int Value => _value;

    public int MaxValue
    {
        get => _most;
        set
        {
            if (_most == value) return;
            _most = Math.Max(value, _least);
            _value = Math.Min(_value, _most);
            Show();
        }
    }

    protected int MinValue => _least;

    /// <summary>Whether an increase has an effect: it changes the number, or its refusal is announced.</summary>
    protected bool TakesIncrease => _value < _most || _announcer != null;

    int Top => Math.Max(_most, _least);

    public void Init(int minValue, int maxValue, string prefix = "") => Init(minValue, minValue, maxValue, prefix);

    /// <summary>The current value is not limited here; the next change brings it between the bounds.</summary>
    public void Init(int minValue, int currentValue, int maxValue, string prefix = "")
    {
        _least = minValue;
        _value = currentValue;
        _most = maxValue;
        _prefix = prefix;
        Show();
    }

    /// <summary>With an announcer, an increase beyond the maximum is refused and announced; without one it stops at the maximum.</summary>
    public void SetAnnouncer(INumberChanger? announcer) => _announcer = announcer;

    public void PlusValue(int value)
    {
        long wanted = (long)_value + value;
        if (value > 0 && _announcer != null && wanted > Top)
        {
            _announcer.OnFailToIncreaseNumber(int.CreateSaturating(wanted));
            return;
        }
        _value = (int)(value < 0 ? Math.Max(wanted, _least) : Math.Min(wanted, Top));
        Show();
    }

    [UnusedByGame]
    public void IncreaseToMax()
    {
        _value = Top;
        Show();
    }

    [UnusedByGame]
    public void IncreaseToMin()
    {
        _value = _least;
        Show();
    }

    /// <summary>Takes typed text. Anything but a number counts as the minimum.</summary>
    public void HandleInputFieldValue(string text)
    {
        _value = Read(text);
        Show();
    }

    /// <summary>The number or its bounds were set. Override to update the display.</summary>
    protected virtual void OnShown() { }

    int Read(string text)
    {
        // The field also shows the prefix, which few players remove before they press Enter.
        if (text.StartsWith(_prefix, StringComparison.Ordinal)) text = text[_prefix.Length..];
        bool isNumber = long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number);
        return isNumber ? (int)Math.Max(Math.Min(number, _most), _least) : _least;
    }

    void Show()
    {
        string text = _prefix + _value.ToString(CultureInfo.InvariantCulture);
        MainText?.Text = text;
        Field?.Text = text;
        OnShown();
        UpdateValueEvent?.Invoke(_value);
    }
}
