using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The quests of all owned heroes that can be played.</summary>
public sealed class HeroQuestController
{
    /// <summary>Under "K_" + hero id.</summary>
    readonly Dictionary<string, HeroQuestStack> questStacks = [];

    public static HeroQuestController instance { get; } = new();

    /// <summary>Called after a save was loaded.</summary>
    public void Load()
    {
        Unload();
        ServiceSession.Of<QuestRoom.QuestUnloader>();
        foreach (var (key, data) in DataAPIController.GetData<Dictionary<string, HeroQuestData>>(DataPath.HERO_QUEST_DATA))
            if (ConfigCharacter.IsAllowToPlay(int.Parse(StringUtility.GetKey(key)))) CreateQuest(key, data);
    }

    /// <summary>Writes the progress of all heroes to the save.</summary>
    public void Save()
    {
        var saved = DataAPIController.GetData<Dictionary<string, HeroQuestData>>(DataPath.HERO_QUEST_DATA);
        foreach (var (key, stack) in questStacks) saved[key] = stack.Data.Clone();
        DataAPIController.SetData(saved, DataPath.HERO_QUEST_DATA);
    }

    internal void Unload()
    {
        foreach (var stack in questStacks.Values) stack.Dispose();
        questStacks.Clear();
    }

    /// <summary>Null for a hero that is not owned or can't be played.</summary>
    public HeroQuestStack? GetHeroStack(int idCharacter) => questStacks.GetValueOrDefault(StringUtility.ToKey(idCharacter));

    /// <summary>Marks a reward as claimed. The caller grants it.</summary>
    public void ClaimReward(int index, int idCharacter)
    {
        var data = questStacks[StringUtility.ToKey(idCharacter)].Data;
        data.rewardCompleted[index] = true;
        DataAPIController.SetData(data.Clone(), DataPath.HERO_QUEST_DATA, idCharacter);
    }

    /// <summary>Called when the player gets a new hero.</summary>
    public void OnNewHeroAdded(int id)
    {
        if (!ConfigCharacter.IsAllowToPlay(id) || ConfigController.ConfigCharacter.GetRecordByKeySearch(id) is not { } hero) return;
        var data = HeroQuestData.Of(hero);
        DataAPIController.SetData(data.Clone(), DataPath.HERO_QUEST_DATA, id);
        CreateQuest(StringUtility.ToKey(id), data);
    }

    /// <param name="key">"K_" + hero id.</param>
    public void CreateQuest(string key, HeroQuestData data)
    {
        if (questStacks.Remove(key, out var before)) before.Dispose();
        (questStacks[key] = new()).Load(data);
    }
}
