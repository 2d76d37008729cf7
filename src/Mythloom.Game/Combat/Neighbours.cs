// The smallest forms of what the rooms beside the battle bring. Whoever writes such a type takes its line out of here.

namespace Mythloom.Game.Combat
{
    // Core.
    public class OutputDamageManager;
    public class InputDamageManager;
    public class UnitArmorManager;
    public class UnitPassiveManager;
    public class UnitHealthManager;
    public class UnitTurnManager;
    public class UnitExecuterManager;
    public class PlayerComboManager;
    public class PlayerUnitSkillManager;
    public class EnemyDeckDataManager;
    public class CombatUnitManager;
    public class UnitFeedbackJobManager;
    public class ComboTriggerMileStone;
    public class DamageModifier : StatModifier;
    public enum ExecutingJobType;
    public enum RollDiceResult;
    public interface ILogData;
    public class HandLogData;

    public class ExecutingLogData
    {
        public struct Log;
    }

    public interface IConverter<T>;
    public interface IConverter<TTo, TFrom>;
    public interface IBonus;
}
