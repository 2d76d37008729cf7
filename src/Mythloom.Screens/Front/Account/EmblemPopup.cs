using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Account;

/// <summary>The base of small popups with a large icon, a text and one button.</summary>
public abstract class EmblemPopup : PanelPopup
{
    /// <summary>Distance from the top of the panel to the space below the icon.</summary>
    protected const float ContentTop = 270;

    readonly string _action;

    /// <param name="room">Height between text and button for additional content of the popup.</param>
    protected EmblemPopup(string title, LocalText text, MaterialIconKind sign, SKColor dye, string action, float room = 0, bool isCall = true)
        : base(new(860, ContentTop + room + 134), title)
    {
        _action = action;
        Panel.Add(new Emblem(sign, dye, 176) { Anchor = Anchor.TopLeft, Place = new(56, -72) });
        Panel.Add(new LocalLabel(Theme.Type.Body with { Size = 25 }, text)
        {
            Anchor = Anchor.TopLeft, Place = new(266, -68), Size = new(540, 184), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 25),
        });
        Panel.Add(Action = new TextButton("", isCall) { Anchor = Anchor.Bottom, Place = new(0, 46), Size = new(400, 76) });
    }

    protected TextButton Action { get; }

    protected static LocalText General(string entry, params object?[] values) => new(GameConfig.GENERAL_LOCALIZE_TABLE, entry, values);

    protected override void WriteTexts()
    {
        base.WriteTexts();
        Action.Caption.Text = Texts.General(_action);
    }
}
