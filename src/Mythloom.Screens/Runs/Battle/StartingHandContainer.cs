using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>Shows the first hand of a battle, which the player can keep or exchange once.</summary>
public sealed class StartingHandContainer : Node, IStartingHand
{
    /// <summary>Distance between two cards, and the available width. Larger hands use smaller cards.</summary>
    const float Step = 336, Room = 1720, CardHeight = -500;

    /// <summary>Distance of the explanation above the middle of the buttons.</summary>
    const float HintHeight = 76;

    /// <summary>Where the buttons and their explanation begin, above the lower edge, and how high they reach from there.</summary>
    const float LowestButton = 72, ButtonsHeight = 260;

    const double ArrivalInterval = .12, FlyTime = .4;

    readonly PopupShade _shade = new(.62f);
    readonly Node _sheet = new() { Anchor = Anchor.Bottom, Size = new(1920, 1080) };
    readonly Heading titleContainer;

    /// <summary>How a boss fights. Others have said it on the card by which they were chosen.</summary>
    readonly Label _habit = new(Theme.Type.Strong)
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -250), Size = new(1640, 40), Align = Anchor.Centre, Wraps = false,
        AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly Node contentCanvasGroup, btnContainer;
    readonly TextButton _hide, _show;
    readonly List<StartingHandElement> listCardPreview = [];
    List<CardBehaviorData> idCard = [];
    CombatStartPhase? parent;
    bool isShowing;

    public StartingHandContainer()
    {
        (Fill, On) = (true, false);
        Add(_shade);
        // Anchored at the lower edge like the units, so that the cards stay near them in a tall window.
        Add(_sheet);
        _sheet.Add(titleContainer = new Heading(Texts.General("first_hand")) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -178) });
        _sheet.Add(_habit);
        _sheet.Add(contentCanvasGroup = new Node { Fill = true });
        _sheet.Add(btnContainer = new Node { Anchor = Anchor.Top, Pivot = Anchor.Centre, Size = new(800, 100), Place = new(0, -848) });
        btnContainer.Add(new TextButton(Texts.General("redraw"), icon: MaterialIconKind.Refresh)
        {
            Size = new(330, 96), Place = new(-195, 0), Clicked = OnRedraw,
        });
        btnContainer.Add(new TextButton(Texts.General("keep"), isCall: true, MaterialIconKind.Check)
        {
            Size = new(350, 96), Place = new(185, 0), Clicked = OnKeep,
        });
        btnContainer.Add(new Tag(Texts.General("redraw_des"), size: 22) { Place = new(0, HintHeight) });
        _sheet.Add(_hide = HideButton("hide", MaterialIconKind.EyeOff));
        _sheet.Add(_show = HideButton("unhide", MaterialIconKind.Eye));
    }

    /// <summary>Whether the player can answer.</summary>
    public bool IsAsking => On && Interactable;

    /// <summary>What the player can hide to see the battle.</summary>
    Node[] Hideable => [contentCanvasGroup, _shade, titleContainer, _habit];

    /// <summary>Whether the cards are visible.</summary>
    public bool IsCovering => On && isShowing;

    public void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards)
    {
        this.parent = parent;
        idCard = cards;
        isShowing = true;
        On = true;
        Interactable = false;
        Alpha = 1;
        foreach (var node in Hideable)
        {
            Tweens.Kill(node);
            (node.On, node.Alpha) = (true, 1);
        }
        var enemy = CombatController.instance.enemyUnit;
        _habit.Text = CombatAwakePhase.IsAgainstBoss ? CharacterNameLocalizer.HabitOf(enemy.ID, enemy.idMonster) : "";
        _shade.Alpha = 0;
        _shade.TweenAlpha(1, .25);
        (btnContainer.Alpha, btnContainer.Place) = (0, new(0, -908));
        // The pointer may rest where a card arrives, whose tooltip opens before the buttons can be seen.
        QuietPlace.Take(this, new(Stage.CanvasSize.X / 2 - btnContainer.Width / 2, LowestButton), new(btnContainer.Width, ButtonsHeight));
        _hide.On = true;
        _hide.Alpha = 0;
        _show.On = false;
        titleContainer.Scale = new(.2f);
        titleContainer.Apart = 400;
        titleContainer.TweenScale(1, .4).Ease(Eases.OutBack);
        Tweens.To(titleContainer, static title => title.Apart, static (title, apart) => title.Apart = apart, 0, .5).Ease(Eases.OutCubic);
        OnSetup(cards);
    }

    public void Hide() => On = false;

    public void OnKeep()
    {
        if (!IsAsking) return;
        Interactable = false;
        List<(CardBehaviorData, Vector2)> kept = [.. idCard.Select((card, i) => (card, Layers.PixelsToWorld(listCardPreview[i].ScreenPlace)))];
        Hide();
        parent!.OnKeep(kept);
    }

    public void OnRedraw()
    {
        if (!IsAsking) return;
        Interactable = false;
        foreach (var (i, card) in idCard.Index())
        {
            var trail = CardTrailControl.Get();
            trail.ScreenPlace = listCardPreview[i].ScreenPlace;
            trail.MoveToAndDisable(card.id, PlayerDeckUI.PileInWorld(DeckIndex.InDrawPipe), true);
        }
        Hide();
        // Uses a timer of its own, so that the battle continues even if the animation is interrupted.
        Tweens.Call(FlyTime, parent!.OnRedraw).For(this);
    }

    protected override void OnDisabled() => QuietPlace.Leave(this);

    void OnSetup(List<CardBehaviorData> cards)
    {
        float step = Math.Min(Step, Room / Math.Max(1, cards.Count));
        foreach (var (i, element) in listCardPreview.Use(cards.Count, () => contentCanvasGroup.Add(new StartingHandElement())))
            element.SetData(cards[i], new((i - (cards.Count - 1) / 2f) * step, CardHeight), step / Step, (cards.Count - i - 1) * ArrivalInterval);
        Tweens.Call(.3 + Math.Max(0, cards.Count - 1) * ArrivalInterval, OnCompleteShowCard).For(this);
    }

    void OnCompleteShowCard()
    {
        if (!On) return;
        btnContainer.TweenPlaceY(-848, .25).Ease(Eases.OutCubic);
        btnContainer.TweenAlpha(1, .2);
        _hide.TweenAlpha(1, .2);
        Interactable = true;
    }

    void OnClickHideOrUnHide()
    {
        isShowing = !isShowing;
        (_hide.On, _show.On) = (isShowing, !isShowing);
        foreach (var node in Hideable)
        {
            Tweens.Kill(node);
            if (isShowing) node.On = true;
            node.TweenAlpha(isShowing ? 1 : 0, .3).OnCompleted(() => node.On = isShowing);
        }
    }

    TextButton HideButton(string entry, MaterialIconKind icon) => new(Texts.General(entry), icon: icon)
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Size = new(200, 60), Place = new(0, -978), Clicked = OnClickHideOrUnHide,
    };
}
