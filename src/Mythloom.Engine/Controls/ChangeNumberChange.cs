using System.Globalization;

namespace Mythloom.Engine;

/// <summary>Hears of increases that a stepper refused.</summary>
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

    /// <summary>Shows the number, as the field does.</summary>
    public Label? MainText { get; init; }

    public TextField? Field
    {
        get;
        init
        {
            field = value;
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

    /// <summary>An increase does something: it changes the number, or its refusal is announced.</summary>
    protected bool TakesIncrease => _value < _most || _announcer != null;

    int Top => Math.Max(_most, _least);

    public void Init(int minValue, int maxValue, string prefix = "") => Init(minValue, minValue, maxValue, prefix);

    /// <summary>The present value is taken as it is; the next change brings it between the bounds.</summary>
    public void Init(int minValue, int currentValue, int maxValue, string prefix = "")
    {
        (_least, _value, _most, _prefix) = (minValue, currentValue, maxValue, prefix);
        Show();
    }

    /// <summary>With somebody to tell, an increase beyond the top is refused; otherwise it ends there.</summary>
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

    public void IncreaseToMax()
    {
        _value = Top;
        Show();
    }

    public void IncreaseToMin()
    {
        _value = _least;
        Show();
    }

    /// <summary>Takes what was typed; what is no number counts as the least.</summary>
    public void HandleInputFieldValue(string text)
    {
        // The field shows the prefix too, and few players will take it out before they press Enter.
        if (text.StartsWith(_prefix, StringComparison.Ordinal)) text = text[_prefix.Length..];
        _value = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? Math.Max(Math.Min(number, _most), _least) : _least;
        Show();
    }

    /// <summary>The number or its bounds were set: for the look.</summary>
    protected virtual void OnShown()
    {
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
