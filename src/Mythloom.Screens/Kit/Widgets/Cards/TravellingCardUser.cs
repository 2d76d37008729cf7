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

    public override float PointsOfHit(float strength, DamageType type) => ShownPoints.Strength(strength);

    public override float PointsOfBlock(float amount) => ShownPoints.Strength(amount);

    public override float PointsOfHealing(float amount) => ShownPoints.Strength(amount);
}
