using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>First phase of a battle: both units register their passives, skills and effects.</summary>
public class CombatAwakePhase : CombatPhase
{
    /// <summary>Whether the saved battle begins with the warning of a boss.</summary>
    public static bool IsBossAhead => IsAgainstBoss && DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE) == PhaseType.AwakePhase;

    public static bool IsAgainstBoss => DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) == EnemyTier.Boss;

    public override void OnEnter()
    {
        parent.FightOnTemporarySave();
        parent.StartRoutine(Awake());
    }

    IEnumerator<Wait> Awake()
    {
        parent.SetSeed(parent.NewSeed(), isSave: true);
        if (IsAgainstBoss)
        {
            bool isWarned = false;
            parent.Shown.Banner.ShowBossWarning(() => isWarned = true);
            if (!isWarned) yield return Wait.Until(() => isWarned);
            parent.Shown.Banner.HideBossWarning();
        }
        // The hand has just been built.
        if (Stage.IsSeen) yield return Wait.NextFrame;
        parent.enemyUnit.InitCharacterPassive();
        parent.playerUnit.InitCharacterPassive();
        parent.ApplyCursesToPlayerUnit(isReapplyCurse: false);
        bool isSeen = false;
        parent.BlockJob(() => isSeen = true);
        if (!isSeen) yield return Wait.Until(() => isSeen);
        AudioController.instance.PlaySFX(parent.Shown.StartBattleAudio);
        parent.Shown.Banner.OnStartBattle(parent.InThisBattle(() => parent.GoToStartPhase()));
    }
}
