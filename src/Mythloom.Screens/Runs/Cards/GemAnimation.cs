using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Plays the animation of inserting or removing a gem in the middle of the screen. The change itself was made and saved before.</summary>
sealed class GemAnimation : Node
{
    const float CardScale = 1.6f;
    readonly PopupShade actionClose = new(.92f) { Name = "Go on" };
    readonly CardContainerUI _card = new() { Scale = new(CardScale), RestingScale = CardScale, Blocks = false };
    readonly Picture placeHolderGem = new() { Place = CardFace.SocketPlace, Size = new(42), Mode = PictureMode.Whole };
    readonly Sparks particle = new(16) { Place = CardFace.SocketPlace, Size = new(380) };
    readonly CardMaskingObject _fire = new();
    readonly Label txtTapToContinue = new(Theme.Type.Strong with { Size = 28 }) { Anchor = Anchor.Bottom, Place = new(0, 130), Wraps = false };
    IDisposable? _escape;

    public GemAnimation()
    {
        (Fill, On) = (true, false);
        _card.Add(placeHolderGem, particle);
        Add(actionClose, _card, _fire, txtTapToContinue);
    }

    /// <param name="from">The card's previous position in pixels.</param>
    public void Attach(CardInHandData card, int gem, Vector2 from, Action onDone) => Begin(card, from)
        .Then(() =>
        {
            placeHolderGem.Art = ResourceLoader.instance.GetAttachmentGemSprite(gem);
            placeHolderGem.Scale = new(4);
            placeHolderGem.On = true;
        })
        .Interval(.2)
        .Then(placeHolderGem.TweenScale(1, .15).Ease(Eases.InCubic))
        .Then(() => Strike(new(card.id) { gems = [gem] }, "gem_attached"))
        .Then(_card.Shake(new(15), .4))
        .OnCompleted(() => WaitForClick(onDone));

    /// <summary>Plays the animation of a card that is destroyed because the gem did not fit.</summary>
    public void Burn(CardInHandData card, Vector2 from, Action onDone) => Begin(card, from).OnCompleted(() =>
    {
        FlashNoti.OnShow("attach_gem_fail");
        AudioController.SPlayAudioCue("card_remove");
        _fire.SetMask(_card, () => End(onDone));
    });

    public void Remove(CardInHandData card, CardModifyGemStatus status, Vector2 from, Action onDone) => Begin(card, from)
        .Then(_card.Shake(new(10), .8))
        .Then(() => Strike(new(card.id), status == CardModifyGemStatus.Success ? "gem" : "stone_breaks"))
        .Interval(.4)
        .OnCompleted(() =>
        {
            if (status == CardModifyGemStatus.Success)
            {
                // The popup shows the gem in the same place.
                _card.On = false;
                ConsumableRewardPopupParam gem = new([PlayerConsumableItem.AttachmentGem(card.GetGemID(), 1)], () => End(onDone));
                PopupController.instance.ShowPopup(gem);
                return;
            }
            FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "remove_gem_failed");
            WaitForClick(onDone);
        });

    /// <summary>Escape goes on as a click does.</summary>
    protected override void OnEnabled() => _escape = EscapeHandler.AddHandler(() =>
    {
        actionClose.Clicked?.Invoke();
        return true;
    });

    protected override void OnDisabled() => _escape?.Dispose();

    Sequence Begin(CardInHandData card, Vector2 from)
    {
        On = true;
        _card.On = true;
        placeHolderGem.On = false;
        txtTapToContinue.Text = "";
        (actionClose.Clicked, actionClose.Alpha) = (null, 0);
        _card.Init(card, true);
        _card.ScreenPlace = from;
        return new Sequence(this).Then(_card.TweenPlace(new(0, 40), .3).Ease(Eases.OutCubic)).Together(actionClose.TweenAlpha(1, Timing.Panel.Seconds));
    }

    void Strike(CardInHandData after, string sound)
    {
        placeHolderGem.On = false;
        _card.Init(after, true);
        particle.Burst();
        AudioController.SPlayAudioCue(sound);
    }

    void WaitForClick(Action onDone) => (txtTapToContinue.Text, actionClose.Clicked) = (Texts.General("click_to_go_on"), () => End(onDone));

    void End(Action onDone)
    {
        On = false;
        onDone();
    }
}
