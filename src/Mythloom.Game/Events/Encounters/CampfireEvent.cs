using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>The hero rests, or sets a gem into a card for free.</summary>
public sealed class CampfireEvent : Encounter, ICardModifyGemManager
{
    const int Rest = 0;
    const string Plain = "Start", GemSet = "GemSet";

    public override StageEventType Type => StageEventType.Campfire;

    public ICostUIDriven Cost => CurrencyCost.Free;

    protected override string Opening => !IsStory ? Plain
        : DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) == 1 ? "FirstMap" : "Story";

    public override void OnEndCallback()
    {
        AudioController.instance.ContinuePlayPreviousAudio();
        base.OnEndCallback();
    }

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == Rest) Heal();
        else OfferGems(this);
    }

    public static void Heal()
    {
        DataAdventureAPI.ChangeHP(Settings.campfireHealPercent, EffectType.Percent, TargetType.Self);
        AudioController.SPlayAudioCue("heal");
    }

    /// <summary>Closes the dialogue and lets the player set one gem. The list can be empty.</summary>
    public static void OfferGems(ICardModifyGemManager manager)
    {
        DialogueUIController.instance.CloseUIDialogue(() =>
        {
            DialogueEventBroadcaster.EndDialogue();
            Ui.ShowCardModifyGem(GemService.CardsForOwnedGems(), BlackSmithData.OneTimeAttach(), manager, isShowGemValue: true);
        });
    }

    public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        GemService.SetOwnedGem(gemId, card);
        ComeBackTo(GemSet);
        status = CardModifyGemStatus.Success;
        return false;
    }

    /// <summary>Who sets no gem returns to the plain campfire, also in the story version.</summary>
    public void OnReturn() => Say(Plain);

    public void OnAutoReturn() => Say(GemSet);

    protected override void GoOn(string place)
    {
        AudioController.instance.PlayMusicTrackInterrupt("ember");
        Say(place);
    }
}
