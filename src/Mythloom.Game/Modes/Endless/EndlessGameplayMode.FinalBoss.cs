using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The way to the final boss, and its words.</summary>
public sealed partial class EndlessGameplayMode
{
    /// <summary>Those that have not been shown since the run was entered.</summary>
    public List<MultipleLineDialogueData> BossDialogues { get; private set; } = [];

    /// <summary>No earlier run has come as far as the final boss.</summary>
    public static bool IsFirstMeeting => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE) < LoopLength - 1;

    /// <summary>Goes to the last campfire, from the goal node or through the secret gate.</summary>
    public void GoStraightToFinalBoss()
    {
        if (IsOver) return;

        MoveTo(World.CurrentWorldMap!.nodes[^1][0]);
        JumpTo(LoopBase + LoopLength);
        MapID = GoalStage = FinalMap;
        StoreMap();
        InitFinalMap();
        GoTo(GameplayState.PrepareForFinalBoss);
    }

    /// <summary>The campfire's gift is taken; a run that is resumed goes on to the boss.</summary>
    public void OnFinishPreparingForEndlessBoss()
    {
        currentState = endlessFinishPrepareForFinalBossState;
        SetPhase(currentStateEmum = GameplayState.FinishPrepareForFinalBoss);
    }

    public void GoFightFinalBoss()
    {
        var phases = Difficulty.mapBossPhases;
        SetPhase(currentStateEmum = GameplayState.FightingFinalBoss);
        EventBattle.Prepare(() => MonsterGenerator.CreateEndlessModeFinalBoss([.. phases]));
        var words = IsFirstMeeting ? FixDialogueLoader.instance.FirstTimeMeetingBoss : TakeBossDialogue();
        LetBossSpeak(words, phases[0], () => GotoState(endlessFightingFinalBossState));
    }

    /// <summary>Null when all have been shown.</summary>
    public MultipleLineDialogueData? TakeBossDialogue()
    {
        var dialogue = UtilitiesFunction.GetRandomElementOfList(BossDialogues);
        if (dialogue is not null) BossDialogues.Remove(dialogue);
        return dialogue;
    }

    /// <param name="monster">The phase of the boss that speaks.</param>
    public void LetBossSpeak(MultipleLineDialogueData? dialogue, int monster, Action then) =>
        MultpleLineDialogueReader.Show(dialogue, ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster)!.idCharacter, InThisRun(then));

    void InitFinalMap()
    {
        Provider.MapDataController.InitFinalMap(Difficulty);
        Ui.InitMonsterPassive(Difficulty.bossMapCursed, 0);
        Ui.SetActiveStage(false);
    }
}
