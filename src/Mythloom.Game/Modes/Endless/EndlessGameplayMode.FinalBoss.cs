using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The last campfire, and the dialogues of the final boss.</summary>
public sealed partial class EndlessGameplayMode
{
    /// <summary>The dialogues that were not shown since the run was entered.</summary>
    public List<MultipleLineDialogueData> BossDialogues { get; private set; } = [];

    /// <summary>True if no earlier run has reached the final boss by the whole road.</summary>
    public static bool IsFirstMeeting => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE) < LoopLength - 1;

    /// <summary>Continues at the last campfire, either from the goal node or through the secret gate.</summary>
    public void GoStraightToFinalBoss()
    {
        if (IsOver) return;

        var goal = World.CurrentWorldMap!.nodes[^1][0];
        MoveTo(goal);
        JumpTo(FirstStageOf(goal));
        MapID = GoalStage = FinalMap;
        StoreMap();
        InitFinalMap();
        GoTo(GameplayState.PrepareForFinalBoss);
    }

    /// <summary>Called when the choice at the campfire was made. A run resumed after that continues with the boss.</summary>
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
        // A defeat after the secret gate leaves no record of stage 59, but the boss has introduced itself.
        bool isStranger = IsFirstMeeting && !KeyEventFlags.IsSet(KeyEvent.FinalBossMet);
        ShowBossDialogue(isStranger ? FixDialogueLoader.instance.FirstTimeMeetingBoss : TakeBossDialogue(), phases[0], () =>
        {
            KeyEventFlags.Set(KeyEvent.FinalBossMet, true);
            GotoState(endlessFightingFinalBossState);
        });
    }

    /// <summary>Null if all were shown.</summary>
    public MultipleLineDialogueData? TakeBossDialogue()
    {
        var dialogue = UtilitiesFunction.GetRandomElementOfList(BossDialogues);
        if (dialogue is not null) BossDialogues.Remove(dialogue);
        return dialogue;
    }

    /// <param name="monster">The monster of the boss's current phase, who speaks.</param>
    public void ShowBossDialogue(MultipleLineDialogueData? dialogue, int monster, Action then) =>
        MultpleLineDialogueReader.Show(dialogue, ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster)!.idCharacter, InThisRun(then));

    void InitFinalMap()
    {
        Provider.MapDataController.InitFinalMap(Difficulty);
        Ui.InitMonsterPassive(GetFinalBossCurseIndices(), 0);
        Ui.SetActiveStage(false);
    }
}
