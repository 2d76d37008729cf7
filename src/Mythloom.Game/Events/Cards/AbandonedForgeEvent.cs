using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// Two gems as loot, or three tries at setting any gem, each of which may destroy the card. The record holds the tries left as its die, whether
/// the next one succeeds, and the loot that is not taken yet.
/// </summary>
public sealed class AbandonedForgeEvent : Encounter, ICardModifyGemManager, ITreasureContainer
{
    public const int MAX_ATTEMPT = 3;

    const int ForgeAction = 1, LootAction = 2, LootGems = 2;
    const float SuccessChance = .6f;
    const string Forge = "Forge", Cold = "Cold", Loot = "Loot";

    public override StageEventType Type => StageEventType.AbandonedForge;

    public ICostUIDriven Cost => CurrencyCost.Free;

    public bool IsUseGemWithInventory => false;

    /// <summary>Whether the latest attempt failed and destroys the card.</summary>
    public bool IsRemoveCardIfAttachFail { get; private set; }

    public string Warning => Texts.General("forge_warning", Saved.rollingValue, MathF.Round(100 * (1 - SuccessChance)));

    public bool IsSelectReward => false;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == ForgeAction) GoOn(Forge);
        else if (index == LootAction) CloseDialogueAndGoOn(Loot);
        else DialogueEventBroadcaster.ForceEndDialogue();
    }

    public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        IsRemoveCardIfAttachFail = !Saved.isRerolled;
        status = IsRemoveCardIfAttachFail ? CardModifyGemStatus.Failed : CardModifyGemStatus.Success;
        Store(static record => (record.isRerolled, record.currentDialogue) = (RollSuccess(), --record.rollingValue > 0 ? Forge : Cold));
        if (IsRemoveCardIfAttachFail)
        {
            DataAdventureAPI.RemoveCardToAdventureDeck(card);
            AddCurses([ConfigCardData.HellFireID]);
        }
        else
        {
            DataAdventureAPI.AttachingGem(gemId, card);
            WorldInformation.OnAddGem(1);
            QuestnAchievementController.instance.AddNonDC(TaskType.AttachGemUsingAbandonedForge, 1);
        }
        return false;
    }

    public void OnReturn() => End();

    public void OnAutoReturn()
    {
        if (Saved.rollingValue > 0) OpenForge();
        else GoOn(Cold);
    }

    public bool IsAllowToSelectMore(List<OpenRewardData> rewards) => rewards.Exists(reward => !reward.isCollected);

    public void OnSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack)
    {
        var left = Saved.arrayEventData.ToList();
        if (!left.Remove(((PlayerConsumableItem)data.data).id)) return;
        Store(record => record.arrayEventData = [.. left]);
        TreasureContainer.GlobalSelectReward(data, pos, callback, onBack);
    }

    public void OnSelectReward(List<OpenRewardData> datas, List<Vector2> pos, int index)
    {
        foreach (var (place, reward) in datas.Index().Where(entry => !entry.Item.isCollected))
            OnSelectReward(reward, pos.ElementAtOrDefault(place), null, null);
        End();
    }

    public void OnFinishSelectReward() => End();

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        (record.rollingValue, record.isRerolled) = (MAX_ATTEMPT, RollSuccess());
        record.arrayEventData = [.. RewardController.instance!.GetUniqueAttachmentGemReward(LootGems).Select(gem => gem.id).Where(id => id > 0)];
    }

    protected override void QuoteValues() => Quote("forge-attempts", Saved.rollingValue);

    protected override void GoOn(string place)
    {
        if (place != Loot) Say(place, place == Forge ? OpenForge : null);
        else if (Saved.arrayEventData.Length == 0) End();
        else ShowTreasureView();
    }

    static bool RollSuccess() => Chance.Value <= SuccessChance;

    static OpenRewardData AsReward(int gem) => new(TreasureType.ConsumableItem, PlayerConsumableItem.AttachmentGem(gem, 1));

    void ShowTreasureView() => IRunView.Current.OpenTreasure([.. Saved.arrayEventData.Select(AsReward)], this, isShowAnim: true);

    void OpenForge() => Ui.ShowCardModifyGem(
        GemService.CardsFor(ConfigController.ConfigCardModifierGem.Records.ConvertAll(gem => gem.id)),
        BlackSmithData.OneTimeAttach(), this, isShowGemValue: false);
}
