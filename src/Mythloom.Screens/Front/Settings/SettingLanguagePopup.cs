using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>The available languages with their native names.</summary>
public sealed class SettingLanguagePopup : PanelPopup
{
    const float RowWidth = 300, RowHeight = 60, Head = 82, Foot = 56;
    const int Columns = 2;

    readonly List<(string Code, Choice Row)> _rows = [];

    public SettingLanguagePopup() : base(new(760, 300), "language", closesBeside: true)
    {
        var group = new ToggleGroup();
        var list = Panel.Add(new Grid(new(RowWidth, RowHeight)) { Anchor = Anchor.Top, Place = new(0, -Head), Columns = Columns, Spacing = new(Space.Medium) });
        foreach (string code in GameSettingConfig.OfferedLanguages)
        {
            var row = list.Add(new Choice { Group = group });
            row.Caption.Style = row.Caption.Style with { Language = code };
            row.Changed = isOn =>
            {
                if (!isOn) return;
                SetLanguage(code);
                TickSpoken();
            };
            _rows.Add((code, row));
        }
        int lines = (_rows.Count + Columns - 1) / Columns;
        Panel.Height = Head + lines * (RowHeight + Space.Medium) - Space.Medium + Foot;
    }

    public override void OnSetup(IPopupParam? param)
    {
        // Only now, because it opens the fonts of all languages. A name can't be written if these are damaged.
        foreach (var (code, row) in _rows) row.Caption.Text = Fonts.CanWrite(code) ? GameSettingConfig.ListSupportedLanguage[code] : code;
        TickSpoken();
    }

    /// <summary>Keeps the present language if the fonts of the other one are missing or damaged, and says so.</summary>
    public static void SetLanguage(string code)
    {
        if (!Fonts.CanWrite(code))
        {
            FlashNoti.OnShow("language_font_damaged");
            return;
        }
        Preferences.SetText(GameSettingConfig.LANGUAGE_INDEX, code);
        Texts.Language = code;
    }

    void TickSpoken()
    {
        foreach (var (code, row) in _rows)
            if (code == Texts.Language) row.SetSilently(true);
    }
}
