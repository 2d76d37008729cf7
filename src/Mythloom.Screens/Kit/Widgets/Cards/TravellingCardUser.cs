using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>The hero of a run between battles.</summary>
sealed class TravellingCardUser : CardUser
{
    readonly Dictionary<string, float> _stats = DataAPIController.GetRefData<Dictionary<string, float>?>(DataPath.CHARACTER_SOUL_STAT) ?? [];

    readonly Dictionary<DamageElemental, int> _elements =
        DataAPIController.GetRefData<Dictionary<DamageElemental, int>?>(DataPath.PLAYER_RESISTANCES) ?? [];

    public override float Stat(StatType type) => _stats.GetValueOrDefault(type.ToKey());

    public override float Hit(float strength, DamageElemental element, DamageType type, int earlierHits) =>
        strength * OutputDamageManager.ElementFactor(element, _elements);
}
