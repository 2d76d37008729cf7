using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>A titled board over a veil that belongs to one screen and is not a managed popup. Escape and a press beside it close it.</summary>
abstract class InnerPanel : Node
{
    readonly PanelTweening _tween;
    IDisposable? _escape;

    /// <param name="title">An entry of the general texts.</param>
    protected InnerPanel(Vector2 size, string title)
    {
        (Fill, On) = (true, false);
        Add(new NightVeil { Clicked = OnVeil }, Board = new Panel(Texts.General(title), OnBack) { Anchor = Anchor.Centre, Size = size });
        _tween = new(this, Board);
    }

    protected Panel Board { get; }

    public virtual void OnBack() => Hide();

    public void Hide()
    {
        if (On) AudioController.SPlayAudioCue("panel_close");
        On = false;
    }

    /// <summary>It takes presses once it stands still, so that a double click on its opener does nothing here.</summary>
    protected void Open()
    {
        (On, Board.Blocks) = (true, false);
        TooltipSystem.HideOpen();
        AudioController.SPlayAudioCue("panel_open");
        _tween.OnShow(() => Board.Blocks = true);
    }

    protected void AddButtons(params ReadOnlySpan<Node> buttons) =>
        Board.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Spacing = Space.Wide }.With(buttons));

    protected override void OnEnabled() => _escape = GoingBack.Join(() =>
    {
        OnBack();
        return true;
    });

    protected override void OnDisabled() => _escape?.Dispose();

    void OnVeil()
    {
        if (Board.Blocks) OnBack();
    }
}
