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
    const float Margin = 24, CoveredMargin = 6, Depth = 190;

    /// <summary>How much higher the counters stand above two types, which lie below each other on a covered card.</summary>
    const float AboveTwoTypes = 16;

    readonly Row _row;
    readonly Mark _lifeTime, _lightning, _hydro, _times;

    public CardMarks()
    {
        (Fill, Blocks) = (true, false);
        Add(_row = new Row { Anchor = Anchor.TopLeft, Pivot = new(1, 1), Align = Anchor.Centre });
        _lifeTime = AddMark(MaterialIconKind.TimerSand, Colour.Lamp);
        _lightning = AddMark(MaterialIconKind.LightningBolt, Colour.Gold);
        _hydro = AddMark(MaterialIconKind.Water, Colour.Mana);
        _times = AddMark(MaterialIconKind.Close, Colour.Text);
    }

    public static bool HasAny(CardBehaviorData card) => IsAgeing(card) || card.HydroChargeCount > 0 || card.cardExecutingInfo.executeTime > 1
        || card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID) > 0;

    /// <summary>Moves the counters to the lower right corner of the picture, as far as it is seen.</summary>
    public void Fit(CardLook look)
    {
        float rise = look.RulesRise + (look.HasTypesInLines ? AboveTwoTypes : 0);
        _row.Place = new(look.ShownWidth - (look.IsCovered ? CoveredMargin : Margin), rise - Depth);
    }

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
