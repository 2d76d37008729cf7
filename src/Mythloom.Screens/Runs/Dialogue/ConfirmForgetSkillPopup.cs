using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Asks for confirmation before a skill or passive is replaced, and shows both.</summary>
public sealed class ConfirmForgetSkillPopup : PanelPopup
{
    const float Apart = 250, PlainHeight = 500, WordsHeight = 150;

    readonly Side _old = new(-Apart), _new = new(Apart);
    readonly Label _description = new(Theme.Type.Strong with { Size = 26 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 140), Size = new(880, 76), Align = Anchor.Centre,
    };

    readonly TextButton _cancel, _confirm;
    ConfirmForgetSkillPopupParam data = null!;

    public ConfirmForgetSkillPopup() : base(new(1000, PlainHeight), "confirm", canClose: false, closesBeside: true)
    {
        Panel.Add(_old, _new, _description, new Icon(MaterialIconKind.ArrowRightBold, 80, Colour.Lamp) { Anchor = Anchor.Top, Place = new(0, -126) });
        AddAnswers(_confirm = new TextButton("", isCall: true) { Name = "ConfirmForget", Clicked = OnConfirm },
            _cancel = new TextButton("") { Clicked = Hide });
    }

    public override void OnSetup(IPopupParam? param)
    {
        (data, onClose) = ((ConfirmForgetSkillPopupParam)param!, null);
        _old.Show(data.oldSkill, data.oldBorderSkill, data.OldMeaning);
        _new.Show(data.newSkill, data.newBorderSkill, data.NewMeaning);
        Panel.Height = PlainHeight + ((data.OldMeaning ?? data.NewMeaning) is null ? 0 : WordsHeight);
        _description.Text = Texts.General(data.des);
        (_cancel.Caption.Text, _confirm.Caption.Text) = (Texts.General(data.cancelTitle), Texts.General(data.confirmTitle));
    }

    public void OnConfirm()
    {
        onClose = data.onConfirm;
        Hide();
    }

    protected override void Release() => (data, onClose) = (null!, null);

    sealed class Side : Node
    {
        const float Diameter = 136, BorderScale = 1.55f, TextWidth = 400;

        readonly Picture _border = new() { Size = new(Diameter * BorderScale), Mode = PictureMode.Whole };
        readonly Picture _picture = new() { Size = new(Diameter), Mode = PictureMode.Whole };
        readonly Label _name = new(Theme.Type.Heading) { Place = new(0, -122), Size = new(TextWidth, 44), Align = Anchor.Centre, Wraps = false };
        readonly Label _rule = new(Theme.Type.Body)
        {
            Place = new(0, -202), Size = new(TextWidth, 104), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 22),
        };

        public Side(float x)
        {
            Anchor = Anchor.Top;
            Size = default;
            Place = new(x, -166);
            Add(_border, _picture, _name, _rule);
        }

        public void Show(Artwork? picture, Artwork? border, TooltipData? meaning)
        {
            _picture.Art = picture;
            _border.Art = border;
            _border.On = border != null;
            (_name.Text, _rule.Text) = (meaning?.HeaderText ?? "", meaning?.ContentText ?? "");
        }
    }
}
