using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A tab that reports a value when it is selected. The owner adds it to a toggle group and positions it.</summary>
public class GenericToggle<T>(string caption, MaterialIconKind? icon = null) : StandardTextIconToggle(caption, icon) where T : struct
{
    bool _isInitialized;

    public event Action<T>? onToggleChange;

    public T Data { get; private set; }
    public bool IsActive => IsReady && _isInitialized;

    /// <summary>Only the first call has an effect.</summary>
    public void Init(T data)
    {
        if (!_isInitialized)
        {
            _isInitialized = true;
            Data = data;
            Changed = OnToggleChange;
        }
    }

    public void SetOn(bool isOn) => Force(isOn);

    protected virtual void OnToggleChange(bool isOn)
    {
        if (isOn) onToggleChange?.Invoke(Data);
    }
}
