using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>Accepts every report.</summary>
sealed class DummyTaskCondition(string key) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => true;
}

/// <summary>The number of heroes with the same class is only read from the counter, never reported.</summary>
sealed class CharacterUnlockSameClassCondition(string key) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => false;
}

/// <summary>Accepts the reports about the hero, card, currency or other thing that the task names.</summary>
sealed class SingleParamCondition(string key, int param) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => data is [var reported, ..] && reported == param;
}

/// <summary>Accepts the reports with both of the task's parameters.</summary>
sealed class DoubleParamCondition(string key, int param1, int param2) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => data is [var first, var second, ..] && first == param1 && second == param2;
}

/// <summary>Accepts the reports that reach the task's number.</summary>
sealed class AtleaseCondition(string key, int least) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => data is [var reported, ..] && reported >= least;
}

/// <summary>A task for banner -1 accepts summons of every banner.</summary>
sealed class SummonBannerCondition(string key, int idBanner) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => data is [var banner, ..] && (idBanner == -1 || banner == idBanner);
}

/// <summary>A report for challenge -1 counts for all challenges.</summary>
sealed class ChallengeLevelClearTimeCondition(string key, int idChallenge, int level) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => data is [var challenge, var cleared, ..] && (challenge == -1 || challenge == idChallenge) && cleared == level;
}

/// <summary>Accepts the reports from one mode.</summary>
sealed class GameModeCondition(string key, GameMode gameModeRequired) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data) => GameManager.CurrentGameMode == gameModeRequired;
}

/// <summary>Counts the dungeon maps that were completed at least once, and accepts reports when none is missing.</summary>
sealed class CompleteAllDungeonMapCondition(string key) : ITaskCondition
{
    public string GetDataKeyCollection() => key;

    public bool IsPassCondition(int[] data)
    {
        var maps = ConfigController.DungeonConfig.Map.Records;
        if (maps.Count == 0) return true;
        int completed = maps.Count(map => DataAPIController.GetValueCollection(key + map.mapId) > 0);
        DataAPIController.SetValueCollection(key, completed);
        return completed == maps.Count;
    }
}
