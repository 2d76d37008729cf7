using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A service of the blacksmith: picture, description and remaining uses.</summary>
sealed class BlackSmithTabElement : Button
{
    const double Turning = .15;

    const float Unlit = .3f;

    readonly Node content = new() { Fill = true };

    /// <summary>Everything but the description, which stays readable when the service is used up.</summary>
    readonly Node _lit = new() { Fill = true };
    readonly Picture _icon = new() { Place = new(0, 104), Size = new(256), Mode = PictureMode.Whole };
    readonly TitleRibbon _name = new("", 32) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = Vector2.Zero };
    readonly Label _rule = new(Theme.Type.OnPaper with { Size = 28 })
    {
        Place = new(0, -100), Size = new(370, 140), Align = Anchor.Centre, AutoSize = (20, 28),
    };

    readonly Label txtTime = new(Theme.Type.OnPaper with { Size = 46, Weight = FontWeight.ExtraBold }) { Place = new(0, -222), Wraps = false };

    public BlackSmithTabElement()
    {
        Size = new(440, 590);
        ClickSound = "press";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        body.Add(content).Add(_lit.With(new Surface(static size => new PaperFace(size)), _icon, _name, txtTime), _rule);
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.03f };
    }

    public void Init(BlackSmithData data)
    {
        string key = data.type == CardModifyGemState.Attach ? "attach_gem" : "remove_gem";
        Name = $"Smith service {data.type}";
        _name.Text = Texts.Adventure(key);
        _icon.Art = ResourceLoader.instance.GetEventIconAvatar(key);
        float breakChance = MathF.Round(100 * GameConfig.instance.RemoveGemBaseChance);
        _rule.Text = Texts.Adventure(key + "_des", breakChance);
        txtTime.Text = $"({data.remainUseTime}/{data.maxUseTime})";
        bool isUsable = data.remainUseTime > 0;
        (Interactable, _lit.Alpha, _rule.Colour) = (isUsable, isUsable ? 1 : Unlit, isUsable ? null : Colour.Text);
    }

    public void Reveal(double delay)
    {
        Tweens.Kill(content);
        content.Scale = new(0, 1);
        content.TweenScale(1, 2 * Turning).Ease(Timing.Panel.Ease).Delay(delay);
    }
}
