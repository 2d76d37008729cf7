using System.Globalization;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Counters on the picture of a card: turns waited, charges, and the number of repetitions.</summary>
sealed class CardMarks : Node
{
    readonly Row _row;
    readonly Mark _lifeTime, _lightning, _hydro, _times;

    public CardMarks()
    {
        (Fill, Blocks) = (true, false);
        Add(_row = new Row { Anchor = Anchor.TopRight, Place = new(-24, -190), Align = Anchor.Centre });
        _lifeTime = AddMark(MaterialIconKind.TimerSand, Colour.Lamp);
        _lightning = AddMark(MaterialIconKind.LightningBolt, Colour.Gold);
        _hydro = AddMark(MaterialIconKind.Water, Colour.Mana);
        _times = AddMark(MaterialIconKind.Close, Colour.Text);
    }

    public static bool HasAny(CardBehaviorData card) => IsAgeing(card) || card.HydroChargeCount > 0 || card.cardExecutingInfo.executeTime > 1
        || card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID) > 0;

    public void Show(CardBehaviorData card)
    {
        On = true;
        _lifeTime.Show(IsAgeing(card) ? card.lifeTime : -1, leastShown: 0);
        _lightning.Show(card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), leastShown: 1);
        _hydro.Show(card.HydroChargeCount, leastShown: 1);
        _times.Show(card.cardExecutingInfo.executeTime, leastShown: 2);
    }

    static bool IsAgeing(CardBehaviorData card) => card.owner is not null && card.CardEffects.Contains(CardEffect.UsingCardLifeTime);

    Mark AddMark(MaterialIconKind sign, SKColor colour) => new(
        _row.Add(new Icon(sign, 32, colour) { On = false }), _row.Add(new Label(Theme.Type.Number(30)) { Wraps = false, On = false }));

    readonly record struct Mark(Icon Sign, Label Number)
    {
        public void Show(int number, int leastShown)
        {
            Sign.On = Number.On = number >= leastShown;
            if (Number.On) Number.Text = number.ToString(CultureInfo.InvariantCulture);
        }
    }
}
