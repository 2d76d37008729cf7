using Material.Icons;

namespace Mythloom.Screens.Widgets;

/// <summary>A tab that reports a value when it is turned on. Its owner puts it into a group and lays it out.</summary>
public class GenericToggle<T>(string caption, MaterialIconKind? icon = null) : StandardTextIconToggle(caption, icon) where T : struct
{
    bool _isInitialized;

    public event Action<T>? onToggleChange;

    public T Data { get; private set; }
    public bool IsActive => IsReady && _isInitialized;

    /// <summary>Only the first call counts.</summary>
    public void Init(T data)
    {
        if (!_isInitialized) (_isInitialized, Data, Changed) = (true, data, OnToggleChange);
    }

    public void SetOn(bool isOn) => Force(isOn);

    protected virtual void OnToggleChange(bool isOn)
    {
        if (isOn) onToggleChange?.Invoke(Data);
    }
}
