using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Applies the curses of the map and the difficulty, and counts the negative effects that the hero inflicts on the enemy.</summary>
public partial class CombatController
{
    int _totalNegativeEffectInEnemy;

    /// <param name="isReapplyCurse">True for a new phase of the enemy: only the effects on the enemy are applied again.</param>
    public void ApplyCursesToPlayerUnit(bool isReapplyCurse)
    {
        ApplyDiffCursesToPlayerUnit(isReapplyCurse);
        if (BattleHost.Mode.IsFinalMap()) ApplyBossCursesToPlayerUnit();
        else ApplyMapCursesToPlayerUnit(isReapplyCurse);
    }

    /// <summary>Counts the negative effects inflicted by the hero. The side is 0 if nothing was inflicted.</summary>
    public void AddNegativeEffectOnEnemy(int id, int stack, PassiveActiveEffect type, out int effectSide)
    {
        effectSide = 0;
        if (stack < 1) return;
        effectSide = (int)(type switch
        {
            PassiveActiveEffect.ActivePassive => ConfigController.ConfigPassiveData.GetRecordByKeySearch(id)?.effectSide,
            PassiveActiveEffect.ActiveBuff => ConfigController.ConfigBuffData.GetRecordByKeySearch(id)?.effectSide,
            _ => null,
        } ?? EffectSide.Neutral);
        if (effectSide == (int)EffectSide.Negative) _totalNegativeEffectInEnemy += stack;
        if (TurnOwner == TargetType.Self) QuestnAchievementController.instance.Register(KeyEvent.HarmInTurn, _totalNegativeEffectInEnemy);
    }

    void ApplyDiffCursesToPlayerUnit(bool isReapplyCurse)
    {
        var tier = DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER);
        foreach (int id in BattleHost.Mode.GetDiffCurseIndices())
        {
            if (ConfigController.ConfigMapCurse.GetRecordByKeySearch(id) is { } curse
                && (curse.enemyTierApply.Count == 0 || curse.enemyTierApply.Contains(tier)))
                ApplyMapPassiveRecordToPlayerUnit(curse, isReapplyCurse);
        }
    }

    void ApplyBossCursesToPlayerUnit()
    {
        foreach (int id in BattleHost.Mode.GetFinalBossCurseIndices())
        {
            if (ConfigController.ConfigMapCurse.GetRecordByKeySearch(id) is { } curse) ApplyMapPassiveRecordToPlayerUnit(curse, isReapplyCurse: false);
        }
    }

    void ApplyMapCursesToPlayerUnit(bool isReapplyCurse)
    {
        int loop = BattleHost.Mode.GetLoopLevel();
        foreach (int id in BattleHost.Mode.GetMapCurseIndices())
        {
            var curse = ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!;
            if (loop >= curse.loopToApply)
                ApplyMapPassiveRecordToPlayerUnit(ConfigController.ConfigMapCurse.GetRecordByKeySearch(curse.GetPassiveID(loop))!, isReapplyCurse);
        }
    }

    void ApplyMapPassiveRecordToPlayerUnit(ConfigMapPassiveRecord curse, bool isReapplyCurse)
    {
        EffectConditions conditions = new(playerUnit);
        foreach (var effect in curse.activeEffectData)
        {
            if (isReapplyCurse && effect.target != TargetType.Enemy || !conditions.Holds(effect.activeCondition)) continue;
            playerUnit.OnActiveEffect(effect, default, EffectSource.Cursed, 1);
        }
    }
}
