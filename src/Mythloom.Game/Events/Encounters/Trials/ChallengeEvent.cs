using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>An event around one puzzle battle, which pays a relic.</summary>
public abstract class ChallengeEvent : Encounter
{
    const int FallbackLevel = 101, InRun = 1;
    const string MirrorWorldItem = "i_eternal_tezcat_artifact", Won = "Solved";

    /// <summary>True if the run was left during a battle that has no winner yet.</summary>
    protected static bool IsLeftUndecided =>
        Saved.currentDialogue == StageEventDataPlayer.Fighting && DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE) != PhaseType.GameOver;

    static ConfigChallangeLevelRecord Level => ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(Saved.idChallenge)
        ?? ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(FallbackLevel)!;

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.idChallenge = setup.SpecialId;

    protected override void GoOn(string place) => Say(place, place == Won ? () => EndWithRelic(MirrorWorldItem, 1) : null);

    protected override EventBattle CreateBattle() => new ChallengeBattle(Level, OnSolved, OnFailChallenge) { ReportsDefeated = false };

    /// <summary>Starts the puzzle from its beginning.</summary>
    protected void Attempt()
    {
        DataAPIController.SetData(DataChallengeModeAPI.CreateCombatData(Level), DataPath.COMBAT_DATA);
        Fight();
    }

    protected abstract void OnFailChallenge();

    void OnSolved()
    {
        QuestnAchievementController.instance.AddNonDC(TaskType.WinChallengeBattle, 1, InRun);
        GoOnAfterBattle(Won);
    }
}
