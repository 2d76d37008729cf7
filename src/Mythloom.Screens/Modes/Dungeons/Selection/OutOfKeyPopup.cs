using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Explains where to get keys when the player selects an empty slot without having one.</summary>
sealed class OutOfKeyPopup : InnerPopup
{
    readonly Label _message = new(Theme.Type.Body with { Size = 26 })
    {
        Place = new(0, -50), Size = new(680, 130), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly TextButton _confirm;

    public OutOfKeyPopup() : base(new(800, 540), "dungeon_out_of_key_title")
    {
        Panel.Add(new Emblem(MaterialIconKind.KeyRemove, Colour.Haze, 170) { Place = new(0, 116) }, _message);
        AddButtons(_confirm = new("", isCall: true) { Clicked = Hide });
    }

    public void Show() => Open();

    protected override void WriteTexts()
    {
        base.WriteTexts();
        (_message.Text, _confirm.Caption.Text) = (Texts.General("dungeon_out_of_key_des"), Texts.General("confirm"));
    }
}
