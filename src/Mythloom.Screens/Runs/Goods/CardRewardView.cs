using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>Shows a few large cards from which the player takes one or several.</summary>
public sealed class CardRewardView : FadingView, IViewWith<CardOffer>
{
    const float CardsY = 10, ButtonY = -370, WidestRow = 1640;

    readonly Heading headerTitle = new() { Place = new(0, 385) };
    readonly Node _cards = new() { Place = new(0, CardsY) };
    readonly TextButton selectBtn, skipButton, backButton;
    readonly List<CardPreview> _selectionElement = [];
    CardOffer _offer = null!;

    public CardRewardView() : base(darkness: .5f)
    {
        openAudio = "shuffle";
        Add(headerTitle, _cards);
        Add(selectBtn = new TextButton("", isCall: true) { Name = "Take reward", Size = new(320, 96), Clicked = OnSelect });
        Add(backButton = new TextButton("", icon: MaterialIconKind.ArrowLeft)
        {
            Name = "Put reward back", Anchor = Anchor.BottomLeft, Place = new(40, 50), Size = new(220, 78), Clicked = () => _offer.Leave(_offer.OnBack!),
        });
        Add(skipButton = new TextButton("", icon: MaterialIconKind.SkipNext)
        {
            Name = "Skip reward", Anchor = Anchor.BottomRight, Place = new(-40, 50), Size = new(220, 78), Clicked = () => _offer.Leave(() => _offer.OnDone([])),
        });
    }

    public void OnSetup(CardOffer param)
    {
        _offer = param;
        (headerTitle.Text, selectBtn.Caption.Text) = (Texts.General(_offer.HeaderTitle, _offer.Count), Texts.General(_offer.SelectTitle));
        (backButton.Caption.Text, skipButton.Caption.Text) = (Texts.General("back"), Texts.General("skip"));
        selectBtn.On = false;
        backButton.On = _offer.OnBack != null;
        skipButton.On = _offer.IsSkipable;
        _selectionElement.Clear();
        _cards.DestroyChildren();
        int count = _offer.Cards.Count;
        float step = Math.Min(count < 3 ? 490 : 420, WidestRow / Math.Max(1, count));
        foreach (var (i, card) in _offer.Cards.Index())
        {
            var tile = _cards.Add(new CardPreview(step / 350) { Name = $"Reward card {i}", Place = new((i - (count - 1) / 2f) * step, -140), Alpha = 0 });
            tile.SetData(card);
            tile.Clicked = () => OnClickedOn(tile);
            tile.TweenPlaceY(0, Timing.DrawCard.Seconds * 1.5).Ease(Timing.DrawCard.Ease).Delay(i * Timing.CardInterval);
            tile.TweenAlpha(1, Timing.DrawCard.Seconds).Delay(i * Timing.CardInterval);
        }
    }

    /// <summary>A second click deselects the card. If only one card can be taken, a click on another one replaces it.</summary>
    void OnClickedOn(CardPreview tile)
    {
        if (!_selectionElement.Remove(tile))
        {
            if (_offer.Count == 1) _selectionElement.Clear();
            if (_selectionElement.Count < _offer.Count) _selectionElement.Add(tile);
            else FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "reach_max_card_can_be_selected");
        }
        foreach (var card in _cards.Children.Cast<CardPreview>()) card.IsMarked = _selectionElement.Contains(card);
        selectBtn.On = _selectionElement.Count == _offer.Count;
        if (!selectBtn.On) return;
        // Its explanations may lie where the button appears.
        tile.tooltip.Hide();
        Tweens.Kill(selectBtn);
        (selectBtn.Place, selectBtn.Alpha) = (new(_offer.Count == 1 ? tile.Place.X : 0, ButtonY + Space.Wide), 0);
        selectBtn.TweenPlaceY(ButtonY, Timing.Hover.Seconds);
        selectBtn.TweenAlpha(1, Timing.Hover.Seconds);
    }

    void OnSelect()
    {
        var taken = _selectionElement.ConvertAll(static tile => tile.data!);
        AudioController.SPlayAudioCue("claim");
        foreach (var tile in _selectionElement)
        {
            IRunView.Current.FlyCardFrom(tile.ScreenPlace, tile.data!);
            tile.On = false;
        }
        _offer.Leave(() => _offer.OnDone(taken));
    }
}
