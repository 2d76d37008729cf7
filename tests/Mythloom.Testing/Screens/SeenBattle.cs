using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Screens;

/// <summary>One battle with its whole screen, controlled by method calls or by pointer: a hero, a monster and a seed.</summary>
public sealed class SeenBattle : IDisposable
{
    public SeenBattle(int hero = 17, int mainClass = 101, string place = "coast_noon")
    {
        Arena = new(hero, mainClass, () =>
        {
            var stage = Layers.Canvas(LayerOrder.Stage).Add(new BattleStage { Scenery = place });
            View = Layers.Canvas(LayerOrder.RunViews).Add(new CombatView(stage));
            return (View.Shown, MayPlay);
        });
        Battle = View.Join(Arena.Battle);
        PopupController.PopupCollection = new() { { PopupIndex.IngameCardInfoPopup, static () => new CardPopup() } };
    }

    public Arena Arena { get; }

    public CombatView View { get; private set; } = null!;

    public CombatController Battle { get; }

    public Headless Player => Arena.Player;

    /// <summary>If false, the first hand is kept automatically.</summary>
    public bool IsChoosingHand { get; set; }

    /// <summary>Plays the leftmost card that can be played. Returns whether there was one.</summary>
    public bool PlayFirst()
    {
        var hand = View.playerDeck;
        int index = hand.listCard.FindIndex(card => HandRules.IsHasEnoughMana(card.cardData) && HandRules.IsAllowToPlay(Arena.Hero, card.cardData));
        return Arena.IsWon is null && index >= 0 && hand.ExecuteCurrentCardIndex(index);
    }

    /// <summary>Picks the first cards that a card or skill asks for.</summary>
    public static void Answer(PlayerDeckControllerNew hand, Headless player)
    {
        var picker = hand.modifyCardContainer;
        // A card can ask for several others, and some cards cannot be selected.
        if (picker.listCard.Count == 0)
        {
            for (int place = 0; place < hand.listCard.Count && !picker.ConfirmButton.On;)
            {
                int picked = picker.listCard.Count;
                hand.TryPushCardIntoModifyStateByIndex(place);
                if (picker.listCard.Count == picked) place++;
                player.Run(.3);
            }
        }
        player.Run(.3);
        if (picker.ConfirmButton.On) picker.ConfirmButton.Clicked!();
        else picker.listCard[0].ModifyState.OnClick();
    }

    public void Dispose() => Arena.Dispose();

    bool MayPlay()
    {
        if (View.StartingHand.IsAsking)
        {
            if (IsChoosingHand) return true;
            View.StartingHand.OnKeep();
        }
        return View.playerDeck is { IsPlayable: true, isExecuting: false };
    }

    sealed class CardPopup : BasePopup;
}
