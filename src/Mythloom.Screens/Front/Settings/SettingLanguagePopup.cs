using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>The available languages with their native names.</summary>
public sealed class SettingLanguagePopup : PanelPopup
{
    const float RowHeight = 60, MostHeight = 606;

    readonly List<(string Code, Choice Row)> _rows = [];

    public SettingLanguagePopup() : base(new(640, 300), "language", closesBeside: true)
    {
        var group = new ToggleGroup();
        var list = new Column { Stretches = true, Spacing = Space.Medium };
        foreach (string code in GameSettingConfig.OfferedLanguages)
        {
            var row = list.Add(new Choice { Height = RowHeight, Group = group });
            row.Caption.Style = row.Caption.Style with { Language = code };
            row.Caption.Text = GameSettingConfig.ListSupportedLanguage[code];
            row.Changed = isOn =>
            {
                if (!isOn) return;
                SetLanguage(code);
                TickSpoken();
            };
            _rows.Add((code, row));
        }
        float height = Math.Min(MostHeight, _rows.Count * (RowHeight + Space.Medium) - Space.Medium);
        Panel.Height = height + 150;
        Panel.Add(new ScrollArea(list) { Anchor = Anchor.Top, Place = new(0, -82), Size = new(500, height) });
    }

    public override void OnSetup(IPopupParam? param) => TickSpoken();

    /// <summary>Keeps the present language if the fonts of the other one are missing or damaged.</summary>
    public static void SetLanguage(string code)
    {
        if (!Fonts.CanWrite(code)) return;
        Preferences.SetText(GameSettingConfig.LANGUAGE_INDEX, code);
        Texts.Language = code;
    }

    void TickSpoken()
    {
        foreach (var (code, row) in _rows)
            if (code == Texts.Language) row.SetSilently(true);
    }
}
