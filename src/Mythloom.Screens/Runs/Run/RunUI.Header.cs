/*
 * Passes the progress of a run on to the header and animates items that fly to it. RunUI.Init has
 * to run before InitHeader, because ShowHeader does nothing while the UI counts as disposed, which
 * is also its state after construction. Most setters hand their values straight to the progress
 * bars, the player info or the buttons. Found items and class coins share Fly, which moves a
 * picture through FlyingLayer to a target in the header.
 */
using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Information;

namespace Mythloom.Screens.Run;

// The header, and the animations of things that fly to it.
public sealed partial class RunUI
{
    /// <summary>
    /// Seconds for the two steps of Fly, .7 in all. ItemRise is also the length of the punch on
    /// arrival.
    /// </summary>
    const double ItemRise = .25, ItemFlight = .45;

    public HeaderUIManager HeaderUIManager { get; }

    HeaderButtonContainer Buttons => HeaderUIManager.buttonContainer;

    public void InitHeader()
    {
        HeaderUIManager.Init();
        ShowHeader();
    }

    public void ShowHeader()
    {
        // Keeps a late call from bringing the header back after Dispose has hidden it.
        if (_isDisposed) return;
        HeaderUIManager.On = true;
        HeaderUIManager.Refresh();
    }

    public void HideHeader() => HeaderUIManager.On = false;

    /// <summary>
    /// Without a start position the currency comes from the middle of the screen, for example (960,
    /// 540) on a stage of 1920 by 1080 pixels.
    /// </summary>
    public void SetCurrency(CurrencyType type, int value, Vector2? startPos = null) =>
        HeaderUIManager.SetCurrency(type, value, startPos ?? Stage.PixelSize / 2);

    /// <summary>Class coins have no counter of their own and fly to that of the gold.</summary>
    public void SetClassCurrency(int id, int value, Vector2? startPos = null) =>
        Fly(ResourceLoader.instance.GetClassCurrencySprite(id), startPos ?? Stage.PixelSize / 2, HeaderUIManager.CounterOf(CurrencyType.Gold)!);

    public void AddConsumableItem(Vector2 startPos, string picture)
    {
        // The same string is the name of the picture and the key looked up among the world items.
        // If a record is found, the item flies to the relic button, otherwise to the one for
        // consumables.
        bool isRelic = ConfigController.ConfigWorldItem.TryGetRecordByKeySearch(picture, out _);
        Fly(Pictures.Find(picture), startPos, isRelic ? Buttons.reclicBtn : Buttons.consumeBtn);
    }

    public void OnHpChanged(float value) => HeaderUIManager.playerInfo.OnHpChanged(value);

    public void SetMaxHP(float maxHp, float currentHp) => HeaderUIManager.playerInfo.SetMaxHP(maxHp, currentHp);

    public void ResetHPBar(float maxHp) => HeaderUIManager.playerInfo.ResetHP(maxHp);

    public void SetActiveStage(bool isActive) => HeaderUIManager.currentStageProgressBar.On = isActive;

    public void SetStage(int current)
    {
        HeaderUIManager.currentStageProgressBar.SetStage(current);
        HeaderUIManager.Refresh();
    }

    public void SetMap(int current, int min, int max)
    {
        // Worked out again on each call from the saved campaign. It is 0 outside the campaign,
        // without campaign data, for an unknown map, or if the map does not list exactly one boss.
        HeaderUIManager.currentStageProgressBar.Boss = CampaignBoss();
        HeaderUIManager.currentStageProgressBar.SetMap(current, min, max);
    }

    public void SetMapCampaign(string mapKey) => HeaderUIManager.currentStageProgressBar.SetMapCampaign(mapKey);

    public void SetDiffLevel() => HeaderUIManager.currentStageProgressBar.SetDiffLevel();

    public void SwitchProgressChallengeType(int currentTurn, bool isWin, int turnCheck, bool isRequiredToKillEnemy) =>
        HeaderUIManager.SwitchProgressChallengeType(currentTurn, isWin, turnCheck, isRequiredToKillEnemy);

    public void SetChallengeContentText(int currentTurn, bool isWin) => HeaderUIManager.challengeProgressBar.SetTurn(currentTurn, isWin);

    public void SwitchProgressNormalType() => HeaderUIManager.SwitchProgressNormalType();

    /// <summary>
    /// ShowBag and ShowQuestBoard turn this on just before they open their popups.
    /// </summary>
    public void SetBlockStateButtonContainer(bool isBlocking) => Buttons.IsBlocking = isBlocking;

    public void SetExpandButton(bool isExpand) => Buttons.OnClickExpand(isExpand);

    public void SetNotiNewConsumableItem(bool isActive) => Buttons.notiNewConsumableItem.On = isActive;

    public void SetNotiNewRelic(bool isActive) => Buttons.notiNewRelic.On = isActive;

    /// <summary>
    /// Hiding the buttons also closes the popups listed below, if they are open. Showing them
    /// leaves popups alone.
    /// </summary>
    public void ShowRelicNConsumeButton(bool isShow)
    {
        Buttons.ShowRelicNConsumeButton(isShow);
        if (isShow) return;
        // Closes popups that the player has opened during a battle that is now lost.
        foreach (var popup in new[] { PopupIndex.ShortInventoryPanel, PopupIndex.InventoryPanel, PopupIndex.PlayerInfomationPopup, PopupIndex.QuestBoard })
            if (PopupController.instance.IsActive(popup)) PopupController.instance.HidePopup(popup);
    }

    /// <summary>The character at the end of a campaign map. Other modes draw their bosses later.</summary>
    static int CampaignBoss() =>
        GameManager.CurrentGameMode == GameMode.Campaign && DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA) is { } run
        && ConfigController.ConfigCampaignMap.GetRecordByKeySearch(run.currentMapID)?.Monsters.bossCollection is [var boss]
            ? CharacterInfoUIElement.CharacterOf(boss.id).id : 0;

    /// <summary>Lets an item jump up where it was found and fly to its button in the header.</summary>
    void Fly(Artwork? picture, Vector2 from, Node keeper)
    {
        var thing = FlyingLayer.Add(new Picture(picture) { Size = new(96), Mode = PictureMode.Whole });
        thing.ScreenPlace = from;
        // The picture grows to 1.35 in .25 seconds, then flies for .45 seconds while it shrinks to
        // .5. Real time keeps it moving while the game is paused.
        new Sequence(thing)
            .Then(thing.TweenScale(1.35f, ItemRise).Ease(Eases.OutBack))
            .Then(thing.TweenScreenPlace(keeper.ScreenPlace, ItemFlight).Ease(Eases.InCubic))
            .Together(thing.TweenScale(.5f, ItemFlight))
            .OnRealTime()
            .OnCompleted(() =>
            {
                thing.Destroy();
                // Finishes a punch that is still running, so that items arriving in quick
                // succession do not start from a scale that is already distorted.
                Tweens.Complete(keeper);
                keeper.PunchScale(new(.25f), ItemRise, 1).OnRealTime();
                Sounds.Play("claim");
            });
    }
}
