namespace Mythloom.Game.Config;

/// <summary>What a thing of a run's world is for. All but quest items are relics.</summary>
public enum WorldItemType
{
    QuestItem = 0,
    ActiveBattleBuff = 1,
    WorldBuff = 2,
}
