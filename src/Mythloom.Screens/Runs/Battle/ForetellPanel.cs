using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>Lets the player predict the type of the next card, and shows the result.</summary>
public sealed class ForetellPanel : Node
{
    const int COUNT = 4;

    const float Step = 300, CardScale = .85f, CardHeight = -470;

    static readonly (CardType Type, string Entry, MaterialIconKind Sign, Soul Dye)[] Choices =
    [
        (CardType.Attack, "ct_attack_key", MaterialIconKind.Sword, Soul.Red), (CardType.Defense, "ct_defense_key", MaterialIconKind.Shield, Soul.Blue),
        (CardType.Support, "ct_support_key", MaterialIconKind.Creation, Soul.Green), (CardType.All, "", MaterialIconKind.Help, Soul.Cursed),
    ];

    readonly ForetellChoice[] cards = new ForetellChoice[COUNT];
    readonly PopupShade _shade;
    readonly TextButton confirmButton, _cancel;
    readonly CardContainerUI card;
    readonly Seal rsTick;
    readonly Heading _title;
    int _currentSelected = -1;
    IForetell? _foretell;

    public ForetellPanel()
    {
        (Fill, On) = (true, false);
        Add(_shade = new PopupShade(.62f));
        Add(_title = new Heading(Texts.General("foretell_title")) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -178) });
        for (int i = 0; i < COUNT; i++)
        {
            int index = i;
            string name = Choices[i].Entry.Length > 0 ? Texts.Keyword(Choices[i].Entry) : Texts.General("foretell_none");
            cards[i] = Add(new ForetellChoice(name) { Name = $"Foretell {i}", Clicked = () => OnSelect(index) });
            cards[i].Add(new RoundButton(Choices[i].Sign, 70, Choices[i].Dye.Key) { Blocks = false });
        }
        Add(card = new CardContainerUI { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, CardHeight) });
        Add(rsTick = new Seal(46) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, CardHeight - 250) });
        Add(confirmButton = new TextButton(Texts.General("confirm"), isCall: true, MaterialIconKind.Check)
        {
            Anchor = Anchor.Top, Pivot = Anchor.Centre, Size = new(320, 96), Place = new(-170, -800), Clicked = OnClickConfirm,
        });
        Add(_cancel = new TextButton(Texts.General("back"), icon: MaterialIconKind.ArrowLeft)
        {
            Anchor = Anchor.Top, Pivot = Anchor.Centre, Size = new(260, 80), Place = new(170, -800), Clicked = OnClickCancel,
        });
    }

    public void Init(IForetell foretell)
    {
        (_foretell, _currentSelected) = (foretell, -1);
        foretell.Closed = Hide;
        On = true;
        Interactable = false;
        card.On = false;
        rsTick.On = false;
        confirmButton.On = false;
        _cancel.On = true;
        _title.On = true;
        // A picture that darkens at once would flash.
        _shade.Alpha = 0;
        _shade.TweenAlpha(1, .2);
        for (int i = 0; i < COUNT; i++)
        {
            cards[i].On = true;
            cards[i].Scale = new(CardScale);
            cards[i].Glow = false;
            cards[i].Place = new((i - (COUNT - 1) / 2f) * Step, CardHeight - 60);
            cards[i].TweenPlaceY(CardHeight, .2).Ease(Eases.OutCubic);
        }
        Tweens.Call(.3, () => Interactable = true).For(this);
    }

    public void OnSelect(int index)
    {
        if (!Interactable || index == _currentSelected) return;
        if (_currentSelected >= 0) Mark(cards[_currentSelected], false);
        Mark(cards[_currentSelected = index], true);
        confirmButton.On = true;
    }

    public void OnClickConfirm()
    {
        if (!Interactable || _currentSelected < 0) return;
        Interactable = false;
        var (isCorrect, revealed) = _foretell!.CheckResult(Choices[_currentSelected].Type);
        HideWithResult(isCorrect, revealed);
    }

    public void OnClickCancel()
    {
        if (Interactable) _foretell!.Cancel();
    }

    static void Mark(ForetellChoice choice, bool isMarked)
    {
        choice.Glow = isMarked;
        choice.TweenScale(isMarked ? CardScale * 1.05f : CardScale, .1);
    }

    void HideWithResult(bool isCorrect, CardBehaviorData revealed)
    {
        var chosen = cards[_currentSelected];
        foreach (var other in cards) other.On = other == chosen;
        (confirmButton.On, _cancel.On) = (false, false);
        var foretell = _foretell!;
        new Sequence(this)
            .Then(chosen.TweenPlaceX(0, .2))
            .Then(chosen.TweenScaleX(0, .15))
            .Then(() =>
            {
                chosen.On = false;
                card.InitCardInCombat(revealed);
                card.Darkness = CardDarkness.None;
                card.On = true;
                card.Scale = new(0, 1);
                card.Glow = isCorrect ? Colour.Good : Colour.Bad;
                rsTick.Kind = isCorrect ? SealKind.Done : SealKind.Failed;
                rsTick.On = true;
                rsTick.Scale = Vector2.Zero;
                AudioController.instance.PlayAudioCueSO(isCorrect ? "buff" : "debuff");
            })
            .Then(card.TweenScaleX(1, .15)).Together(rsTick.TweenScale(1, .15).Ease(Eases.OutBack))
            .Interval(1)
            .OnCompleted(() => foretell.Finish(isCorrect));
    }

    void Hide()
    {
        // The next card may still be being revealed.
        Tweens.Kill(this);
        On = false;
    }

    /// <summary>A face-down card labelled with a card type.</summary>
    sealed class ForetellChoice : Button
    {
        readonly CardFace _card;

        public ForetellChoice(string name)
        {
            Anchor = Anchor.Top;
            Pivot = Anchor.Centre;
            Size = CardFace.FullSize;
            (ClickSound, HoverSound) = ("card_lift", "SFX_HOVER_PAPER");
            Add(_card = new CardFace { Fill = true, Catches = false });
            Add(new Tag(name, 34) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 56) });
        }

        public bool Glow { set => _card.Glow = value ? Colour.Lamp : null; }
    }
}
