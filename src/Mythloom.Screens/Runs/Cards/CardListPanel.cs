using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A list of cards over a darkened screen, closed by a back button or Escape. It ignores clicks during its animations.</summary>
public abstract class CardListPanel : Node
{
    const float Rise = 40;

    readonly Node _sheet = new() { Fill = true };
    IDisposable? _escape;
    Tween? _motion;

    protected CardListPanel(int columns, float cardScale = CardPreviewContainer.UsualScale)
    {
        (Fill, On) = (true, false);
        Add(new PopupShade(.9f), _sheet);
        _sheet.Add(List = new CardPreviewContainer(columns, cardScale));
        _sheet.Add(Hint = new HintLabel
        {
            Anchor = Anchor.Bottom, Place = new(0, 34), Size = new(1140, 76), Align = Anchor.Centre, AutoSize = (20, 28),
        });
        _sheet.Add(BackButton = new TextButton("", icon: MaterialIconKind.ArrowLeft)
        {
            Name = "Leave list", Anchor = Anchor.BottomLeft, Place = new(60, 32), Size = new(230, 80), Clicked = OnBack,
        });
    }

    /// <summary>Whether it is open and not closing.</summary>
    public bool IsOpen { get; private set; }

    public CardPreviewContainer List { get; }

    /// <summary>The text at the foot, which tooltips leave free.</summary>
    protected Label Hint { get; }

    protected TextButton BackButton { get; }

    /// <summary>Parent of everything that fades in and out with the list.</summary>
    protected Node Sheet => _sheet;

    protected virtual bool TakesEscape => BackButton is { Active: true, Usable: true };

    /// <summary>Called by the back button and Escape.</summary>
    protected abstract void OnBack();

    /// <summary>Call this before filling the panel, because callbacks waiting for its last closing run first.</summary>
    protected void Open()
    {
        BackButton.Caption.Text = Texts.General("back");
        if (IsOpen) return;
        _motion?.Complete();
        IsOpen = true;
        On = true;
        Interactable = false;
        Order = Parent!.Children.Count - 1;
        ClickJudge.OnChanged(this);
        (Alpha, _sheet.Place) = (0, new(0, -Rise));
        AudioController.SPlayAudioCue("panel_open");
        _motion = Move(1, 0).OnCompleted(() => Interactable = true);
    }

    /// <summary>Does nothing if the panel is not open; the callback is then not called.</summary>
    protected void Close(Action? onClosed = null)
    {
        if (!IsOpen) return;
        _motion?.Kill();
        (IsOpen, Interactable) = (false, false);
        ClickJudge.OnChanged(this);
        TooltipSystem.HideOpen();
        AudioController.SPlayAudioCue("panel_close");
        _motion = Move(0, -Rise).OnCompleted(() =>
        {
            On = false;
            onClosed?.Invoke();
        });
    }

    protected override void OnEnabled() => _escape = EscapeHandler.AddHandler(() =>
    {
        if (TakesEscape) OnBack();
        return true;
    });

    protected override void OnDisabled() => _escape?.Dispose();

    Sequence Move(float alpha, float y) =>
        new Sequence(this).Then(this.TweenAlpha(alpha, Timing.Panel.Seconds)).Together(_sheet.TweenPlaceY(y, Timing.Panel.Seconds).Ease(Timing.Panel.Ease));

    sealed class HintLabel() : Label(Theme.Type.Strong with { Size = 28 }), IReadAsWhole;
}
