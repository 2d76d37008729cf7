using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>
/// The base of most popups: a titled panel over a darkened screen. It plays its own animations and accepts clicks only between them. Content is
/// added to <see cref="Panel"/>.
/// </summary>
public abstract class PanelPopup : BasePopup
{
    readonly PressShield _shield = new();
    readonly string? _title;
    bool _isOpen;

    /// <param name="size">Size of the panel in canvas units.</param>
    /// <param name="title">Key of a general text; null for a panel without a title.</param>
    /// <param name="canClose">Adds a close button.</param>
    /// <param name="closesBeside">A click outside the panel closes it as well.</param>
    /// <param name="titleSize">Font size of the title.</param>
    protected PanelPopup(Vector2 size, string? title = null, bool canClose = true, bool closesBeside = false, float titleSize = 36)
    {
        _title = title;
        Add(Shade = new PopupShade { Clicked = closesBeside ? Hide : null, IsHarmless = closesBeside });
        Add(Panel = new Panel(title == null ? null : "", canClose ? Hide : null, titleSize: titleSize) { Anchor = Anchor.Centre, Size = size });
        Add(_shield);
        Tween = new(this, Panel);
    }

    protected PopupShade Shade { get; }

    protected Panel Panel { get; }

    protected PanelTweening Tween { get; init; }

    public override void OnShowPopup()
    {
        _shield.On = true;
        Tween.OnShow(() => _shield.On = false, _isOpen);
        _isOpen = true;
    }

    public override void OnHidePopup(Action callback)
    {
        _shield.On = true;
        Tween.OnHide(() => CloseThen(callback));
    }

    /// <summary>Adds a row of buttons at the foot of the panel.</summary>
    protected void AddButtons(params ReadOnlySpan<Node> buttons) =>
        Panel.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Spacing = Space.Wide }.With(buttons));

    /// <summary>Adds the answers to a question. The one that agrees is on the left, as in every popup.</summary>
    protected void AddAnswers(Node agree, Node refuse) => AddButtons(agree, refuse);

    /// <summary>Sets all static texts. Called again when the language changes.</summary>
    protected virtual void WriteTexts()
    {
        if (_title != null) Panel.Title = Texts.General(_title);
    }

    protected override void OnEnabled()
    {
        WriteTexts();
        Texts.Changed += WriteTexts;
    }

    protected override void OnDisabled()
    {
        Texts.Changed -= WriteTexts;
        _isOpen = false;
    }

    /// <summary>Plays the closing animation and then the callback, which may show the popup again.</summary>
    protected void CloseThen(Action? callback)
    {
        On = false;
        callback?.Invoke();
    }
}
