using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>A button for something temporary. It is lit while active, with its name or the remaining time below.</summary>
sealed class OfferMedal : Node
{
    readonly RoundButton _lit, _unlit;
    readonly Label _caption;
    readonly TimerCountdown _countdown = new(Theme.Type.Number(20, Colour.Lamp)) { Wraps = false };

    /// <param name="entry">Key of a general text; also the name of the button.</param>
    /// <param name="dot">Placed at the upper right.</param>
    public OfferMedal(string entry, MaterialIconKind sign, SKColor dye, float radius, Action clicked, Node dot)
    {
        Size = new(2 * radius);
        Add(_lit = new(sign, radius, dye) { Name = entry, Clicked = clicked }, _unlit = new(sign, radius) { Name = entry, Clicked = clicked });
        Add(Words = new Column { Anchor = Anchor.Bottom, Pivot = Anchor.Top, Align = Anchor.Centre, Blocks = false }.With(
            _caption = new LocalLabel(Theme.Type.Number(20, Colour.Text), new(GameConfig.GENERAL_LOCALIZE_TABLE, entry))
            {
                Size = new(160, 28), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 20),
            }, _countdown));
        Add(new Node { Size = default, Place = new(radius * .75f) }.With(dot));
    }

    /// <summary>Name and countdown, for owners that display them elsewhere.</summary>
    public Node Words { get; }

    /// <param name="seconds">Shows a countdown if above 0.</param>
    public void Show(bool isLit, float seconds)
    {
        _lit.On = isLit;
        _unlit.On = !isLit;
        _caption.Colour = isLit ? Colour.Text : Colour.Muted;
        _countdown.On = seconds > 0;
        _countdown.StopTime();
        if (seconds <= 0) return;
        _countdown.StartTime(seconds, seconds, "", "", null);
        _countdown.ForceUpdateTime(seconds);
    }

    public void Show(TimedOffer offer) => Show(offer.IsRunning, offer.IsRunning ? offer.SecondsLeft : 0);

    protected override void OnDisabled() => _countdown.StopTime();
}
