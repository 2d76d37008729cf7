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

    /// <summary>The next enemy's Health may have any fraction, so that the nearest number is the best guess.</summary>
    public override float PointsOfHit(float strength, DamageType type) => MathF.Round(strength, MidpointRounding.AwayFromZero);

    public override float PointsOfBlock(float amount) => ShownPoints.Of(amount);

    public override float PointsOfHealing(float amount) => ShownPoints.Of(amount);
}
