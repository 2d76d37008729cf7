using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using static System.FormattableString;

namespace Mythloom.Screens.Run;

/// <summary>A stat in the level-up popup: it slides in with the old value, followed by an arrow and the new value.</summary>
sealed class HeroLevelUpStatElement : Node
{
    const float FirstRow = -90, RowStep = -65, Rise = 30;

    const double Sliding = .2, Fading = .1, RowInterval = .15;

    readonly Picture icon = new() { Size = new(48), Place = new(-140, 0), Mode = PictureMode.Whole };
    readonly Label txtOld = new(Theme.Type.Number(30)) { Place = new(-55, 0) }, txtNew = new(Theme.Type.Number(30, Colour.Good));
    readonly Icon _arrow = new(MaterialIconKind.ArrowRightBold, 32, Colour.Lamp);
    readonly Action _revealed;
    Tween? sequence;

    public HeroLevelUpStatElement(Action revealed)
    {
        (Anchor, _revealed) = (Anchor.Top, revealed);
        Add(icon, txtOld, _arrow, txtNew);
    }

    public void Show(StatType type, float oldValue, float newvalue, int index)
    {
        sequence?.Kill();
        icon.Art = ResourceLoader.instance.GetElementalStatSprite(type, false);
        (txtOld.Text, txtNew.Text) = type == StatType.MaxHP
            ? (Invariant($"{oldValue:0}"), Invariant($"{newvalue:0}"))
            : (Texts.Compose($"x{oldValue:0.##}"), Texts.Compose($"{newvalue:0.##}"));
        float rest = FirstRow + index * RowStep;
        Place = Place with { Y = rest - Rise };
        _arrow.Place = new(-30, -3);
        txtNew.Place = new(95, -25);
        Alpha = _arrow.Alpha = txtNew.Alpha = 0;
        sequence = new Sequence(this)
            .Then(this.TweenPlaceY(rest, Sliding)).Together(this.TweenAlpha(1, Fading))
            .Then(_arrow.TweenPlaceX(22, Sliding)).Together(_arrow.TweenAlpha(1, Fading))
            .Then(txtNew.TweenPlaceY(0, Sliding)).Together(txtNew.TweenAlpha(1, Fading))
            .Delay(index * RowInterval).OnCompleted(_revealed);
    }
}
