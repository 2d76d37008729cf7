using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>
/// The usual popup: a titled board over the night. It comes and goes by itself, and takes presses only while it stands still. What it shows
/// goes into <see cref="Panel"/>.
/// </summary>
public abstract class PanelPopup : BasePopup
{
    readonly PressShield _shield = new();
    readonly string? _title;

    /// <param name="size">Of the board, in units of the canvas.</param>
    /// <param name="title">An entry of the general texts; none for a board without a ribbon.</param>
    /// <param name="canClose">Gives it a button that closes it.</param>
    /// <param name="closesBeside">A press on the night closes it as well.</param>
    /// <param name="titleSize">Of the letters on the ribbon.</param>
    protected PanelPopup(Vector2 size, string? title = null, bool canClose = true, bool closesBeside = false, float titleSize = 36)
    {
        _title = title;
        Add(Veil = new NightVeil { Clicked = closesBeside ? Hide : null });
        Add(Panel = new Panel(title == null ? null : "", canClose ? Hide : null, titleSize: titleSize) { Anchor = Anchor.Centre, Size = size });
        Add(_shield);
        Tween = new(this, Panel);
    }

    protected Node Veil { get; }

    protected Panel Panel { get; }

    protected PanelTweening Tween { get; init; }

    public override void OnShowPopup()
    {
        _shield.On = true;
        Tween.OnShow(() => _shield.On = false);
    }

    public override void OnHidePopup(Action callback)
    {
        _shield.On = true;
        Tween.OnHide(() => Leave(callback));
    }

    /// <summary>Writes all texts that stay, again after a change of language.</summary>
    protected virtual void WriteTexts()
    {
        if (_title != null) Panel.Title = Texts.General(_title);
    }

    protected override void OnEnabled()
    {
        WriteTexts();
        Texts.Changed += WriteTexts;
    }

    protected override void OnDisabled() => Texts.Changed -= WriteTexts;

    /// <summary>The panel is gone. Whoever hears of it may show it again at once.</summary>
    protected void Leave(Action? callback)
    {
        On = false;
        callback?.Invoke();
    }
}
