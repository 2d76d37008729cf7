using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A button whose style, caption and action are set at runtime.</summary>
public sealed class AutoButton : Node
{
    TextButton? _button;
    ButtonType _type;
    LocalText? _title;

    public AutoButton() => Size = new(260, 76);

    /// <summary>What the button is called, whatever its caption says. To be set after each call of Init.</summary>
    public string ButtonName { set => _button!.Name = value; }

    [UnusedByGame]
    public void Init(string title, Action? onClick) => Init(ButtonType.Tier1, title, onClick);

    /// <param name="type">The style of the button, from inconspicuous to prominent.</param>
    /// <param name="titleLocalize">Key of a general text.</param>
    /// <param name="onClick">Replaces the previous click action.</param>
    public void Init(ButtonType type, string titleLocalize, Action? onClick)
    {
        var button = Prepare(type, onClick);
        _title = new(GameConfig.GENERAL_LOCALIZE_TABLE, titleLocalize);
        if (Active) _title.Changed += Write;
        else button.Caption.Text = _title.Text;
    }

    /// <summary>As <see cref="Init(ButtonType, string, Action?)"/>, but with the caption itself instead of a text key.</summary>
    public void InitNonLocalize(ButtonType type, string titleLocalize, Action? onClick) => Prepare(type, onClick).Caption.Text = titleLocalize;

    public void Init(ButtonData data, Action? onClick)
    {
        if (data.titleLocalizeType == TooltipData.TooltipType.Text) Init(data.buttonType, data.title, onClick);
        else InitNonLocalize(data.buttonType, data.title, onClick);
    }

    protected override void OnEnabled() => _title?.Changed += Write;

    protected override void OnDisabled() => _title?.Changed -= Write;

    TextButton Prepare(ButtonType type, Action? onClick)
    {
        if (Active) _title?.Changed -= Write;
        _title = null;
        if (_button == null || _type != type)
        {
            _button?.Destroy();
            _type = type;
            _button = Add(new TextButton("", type == ButtonType.CTA, type == ButtonType.WatchAds ? MaterialIconKind.Gift : null) { Fill = true });
        }
        _button.Clicked = onClick;
        return _button;
    }

    void Write(string title) => _button!.Caption.Text = title;
}
