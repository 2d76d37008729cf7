using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Gives the run a quest with its description, and names the events that follow when it ends.</summary>
public sealed class RecieveQuestActionSO(SpecialEventQuestAction quest) : SpecialEventBranchActionSO, IWorldQuestGiver
{
    public readonly SpecialEventQuestAction questData = quest;

    /// <summary>An entry of the table "Quest".</summary>
    public string localizeKey = "";

    public SpecialEventDataSO? successBranch, failBranch;

    public string? IconName { get; set; }

    public Artwork? iconQuest => IconName is null ? null : Pictures.Find(IconName);

    public override IEnumerable<SpecialEventDataSO> FollowUps => Present(successBranch, failBranch);

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleQuest(questData.GetQuestData(Key));

    public string GetLocalizeText(int timer) => Describe(timer, "").Replace("  ", " ").Trim();

    public string GetProgressLocalizeText(float progress, int timer) => Describe(timer, $"({progress}/{questData.GoalValue})");

    public override string ToString() => $"Recieve quest {questData}";

    /// <summary>A race has no name of its own, so the quest's text contains it.</summary>
    string Describe(int timer, string progress) => questData.TaskType switch
    {
        WorldTaskType.DefeatEnemyID => Texts.Quest(localizeKey, Texts.Character($"character_name_{questData.Paramaters[0]:00}"), timer, "", progress),
        WorldTaskType.CollectWorldItem =>
            Texts.Quest(localizeKey, questData.GoalValue, SpecialEventCollection.GetQuestItem(questData.Paramaters[0])?.Name, timer, progress),
        WorldTaskType.DefeatEnemyRace => Texts.Quest(localizeKey, questData.GoalValue, "", timer, progress),
        _ => "",
    };
}

/// <summary>Removes the quests that one action gave.</summary>
public sealed class ReturnWorldQuestActionSO(string key) : SpecialEventBranchActionSO
{
    public readonly string worldQuest = key;

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.ReturnWorldQuest(worldQuest);
}
