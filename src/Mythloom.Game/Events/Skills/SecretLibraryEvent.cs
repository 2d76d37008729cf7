using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>The hero learns one of three skills, or searches for usable items. The librarian may allow a second choice.</summary>
public sealed class SecretLibraryEvent : SkillOfferEvent
{
    const int Finds = 4;
    const string Explore = "Explore", Learned = "Learned";

    static readonly DialogueChoiceSO fullSkillOption = new(new(GameConfig.DIALOGUE_LOCALIZE_TABLE, "library_full_skills"), next: "SecretLibrary/Mastered");

    public override StageEventType Type => StageEventType.SecretLibrary;

    public override int RerollAmount => 1;

    public override bool IsAllowToReroll => !Saved.secretLibraryData.isRerolled;

    protected override string Stakes => Texts.Dialogue("library_stakes");

    static bool HasMasteredAll => SkillOffer.KnownSkills.Count == SkillOffer.Slots && !CanRaiseAny;

    static SecretLibraryNPCInformation Keeper
    {
        get => WorldInformation.GetNPCData<SecretLibraryNPCInformation>(NPC.SecretLibrary);
        set
        {
            WorldInformation.SetNPCData(NPC.SecretLibrary, value);
            WorldInformation.SaveNPCData();
        }
    }

    public override void OnPerform(int index, Vector2 pos)
    {
        if (!Keeper.HavingSecondChance) Keeper = Keeper with { IsTookConsumableItem = true };
        DataAPIController.SetData(Die(), DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        GoOn(Explore);
    }

    /// <summary>Called when the dialogue ends: starts the choice.</summary>
    public override void OnEndCallback()
    {
        UnregisterEvent();
        ComeBackTo(KEY_SKIP_DIALOGUE);
        DialogueUIController.instance.ChooseSkill(Offer(), this);
    }

    public override List<AdditionalSkillSelectionData> OnReroll()
    {
        DataAPIController.SetData(NewPool(isRerolled: true), DataPath.DATA_SECRET_LIBRARY_EVENT);
        return Offer();
    }

    protected override string OutcomeOf(Int2 dice) => FindsGreat(dice.x) ? Texts.Dialogue("library_great") : Texts.Dialogue("library_lesser", Finds);

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        WorldInformation.ResetNPCState(NPC.SecretLibrary);
        record.secretLibraryData = NewPool(isRerolled: false);
    }

    protected override void GoOn(string place)
    {
        if (place == KEY_SKIP_DIALOGUE) OnEndCallback();
        else if (place == EventDiceRoller.Rolling) ShowDie(Search);
        else if (place == Explore) Say(place, () => ShowDie(Search));
        else if (place == Opening && HasMasteredAll && !(Keeper.IsActivated && Keeper.IsTookConsumableItem)) GreetMaster();
        else Say(place, place == Learned ? End : null);
    }

    protected override void OnSelectSkill(bool isSkipped)
    {
        if (!isSkipped) QuestnAchievementController.instance.Add(TaskType.LearnSkill, 1, true);
        if (TryTake2ndChance()) return;
        if (isSkipped) End();
        else CloseViewAndGoOn(Learned);
    }

    static List<AdditionalSkillSelectionData> Offer() => SkillOffer.Of(Saved.secretLibraryData.lsCurrentSkillPool);

    static SecretLibraryEventData NewPool(bool isRerolled) => new() { lsCurrentSkillPool = RewardController.GetSkillReward(Offered), isRerolled = isRerolled };

    /// <summary>Only items that the hero has room for and can use.</summary>
    static List<ConfigConsumableItemRecord> Shelf(params ItemRarity[] rarities) => ConfigController.ConfigConsumableItem.Records.FindAll(thing =>
        rarities.Contains(thing.itemRarity) && !thing.isCharacterItem
        && (UsableConsumableItemType)thing.id is not UsableConsumableItemType.SkillTome and var kind && CanBeFound(kind));

    static bool FindsGreat(int pips) => pips is 1 or 6 && Shelf(ItemRarity.Legendary).Count > 0;

    void GreetMaster()
    {
        RegisterEvent();
        CustomEventDialogueProvider greeting = new(startDialogue, OnEndCallback, isSavedData: true);
        greeting.SetChoices([.. greeting.GetChoices(), fullSkillOption]);
        DialogueEventBroadcaster.ShowDialogue(greeting);
    }

    void Search()
    {
        bool isLegendary = FindsGreat(Saved.rollingValue);
        List<Item> found = [];
        for (int i = 0; i < (isLegendary ? 1 : Finds); i++)
        {
            var shelf = isLegendary ? Shelf(ItemRarity.Legendary) : Shelf(ItemRarity.Rare, ItemRarity.Epic);
            if (UtilitiesFunction.GetRandomElementOfList(shelf) is not { } thing)
            {
                FlashNoti.OnShow(GameConfig.DIALOGUE_LOCALIZE_TABLE, "gift_no_room");
                break;
            }
            WorldInformation.ChangeConsumableItem((UsableConsumableItemType)thing.id, 1, false);
            found.AddOrMergeAmount(Item.Consumable(thing.id, 1));
        }
        ForgetProgress();
        if (found.Count > 0) IRunView.Current.ShowRewards(found, InThisRun(End));
        else End();
    }

    bool TryTake2ndChance()
    {
        var keeper = Keeper;
        if (!keeper.IsHavingSecondChance()) return false;
        Keeper = keeper with { IsActivated = true };
        DataAPIController.SetData(NewPool(isRerolled: false), DataPath.DATA_SECRET_LIBRARY_EVENT);
        CloseViewAndGoOn(startDialogue!.name);
        return true;
    }
}
