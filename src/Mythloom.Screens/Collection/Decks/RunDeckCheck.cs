using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Decks;

/// <summary>Checks a hero's deck before a run, for all modes that allow custom decks.</summary>
public static class RunDeckCheck
{
    /// <summary>Returns whether the run can start. Otherwise a popup shows the reason and offers solutions; none of them starts the run.</summary>
    /// <param name="classesChanged">Called if a solution has changed the hero's classes.</param>
    public static bool Passes(int idHero, List<int>? bannedClasses, Action classesChanged, bool isEndless = false)
    {
        var readiness = HeroDecks.Check(idHero, bannedClasses ?? [], isEndless);
        if (readiness == DeckReadiness.Ready) return true;
        ButtonData changeDeck = new("change_deck_btn", ButtonType.Tier1, () => ChooseDeck(idHero, bannedClasses, isEndless));
        ButtonData confirm = new("confirm", ButtonType.CTA, readiness == DeckReadiness.ClassLocked ? OfferUnlock : SyncClasses);
        Message.Show(readiness == DeckReadiness.Unusable
            ? new("warning", "equip_error_deck_noti", changeDeck)
            : new("warning", "class_unmatch_noti", confirm, changeDeck));
        return false;

        void OfferUnlock() => PopupController.instance.ShowPopup(new UnlockClassPopupParam(DataCustomDeckAPI.GetHeroEquippedCustomDeckData(idHero).id, idHero,
            SyncClasses));

        void SyncClasses()
        {
            if (DataCustomDeckAPI.SyncEquippedClassWithCustomDeckClass(idHero)) classesChanged();
        }
    }

    public static void ChooseDeck(int idHero, List<int>? bannedClasses, bool isEndless) =>
        ViewController.instance.OnSwitchView(new SelectCustomDeckViewParam(idHero, bannedClasses, isEndless));
}
