using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A stat of a hero with its current value and that at the next level.</summary>
sealed class CharacterEnhancementStatInfo : Node
{
    readonly HeroStatInfomation _stat;
    readonly NextValue _next = new();
    readonly CharacterStatTrailEnhancement _trail = new() { Fill = true };

    public CharacterEnhancementStatInfo(float width, float height)
    {
        Size = new(width, height);
        Add(new Surface(static size => new Plate(size)), _trail, _stat = new(width - NextValue.Room, height) { Anchor = Anchor.Left }, _next);
    }

    /// <param name="isOn">Highlights a value well above the usual.</param>
    /// <param name="isMaxLevel">Hides the next value.</param>
    public void InitStat(StatType statType, float oldValue, float newValue, bool isOn, bool isMaxLevel)
    {
        // For armour, only the value of the next level is shown.
        bool isArmour = statType is StatType.PhysicalResistance or StatType.MagicalResistance;
        float value = isArmour ? newValue : oldValue;
        _stat.InitInCombat(statType, value, value, isOn);
        bool isHidden = isMaxLevel || isArmour || statType == StatType.Weight;
        _stat.Width = Width - (isMaxLevel ? Space.Medium : NextValue.Room);
        _next.Show(isHidden ? null : statType == StatType.MaxHP ? $"{ShownPoints.Of(newValue)}" : Texts.Compose($"{newValue:0.##}"));
    }

    public void ExplainStrength(Func<bool> isUsed) => _stat.ExplainStrength(isUsed);

    public void InitResistance(DamageElemental type, float value)
    {
        _stat.InitResistance(0, type, value);
        _stat.Width = Width - Space.Medium;
        _next.Show(null);
    }

    public void OnEnhance(double delay)
    {
        _trail.Show(delay);
        _stat.Pop(1.04f, delay);
    }
}
