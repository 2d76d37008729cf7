using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>Input for any whole number. Invalid text leaves the value unchanged.</summary>
public sealed class ValueIntInput : QuantityStepper
{
    public ValueIntInput(int initValue = 10)
    {
        Field!.Ended = OnChangeValue;
        Init(int.MinValue, initValue, int.MaxValue);
    }

    public event Action<int>? OnCheckEvent;

    public void OnChangeValue(string text) => Init(int.MinValue, int.TryParse(text, out int typed) ? typed : Value, int.MaxValue);

    public void OnTest() => OnCheckEvent?.Invoke(Value);
}
