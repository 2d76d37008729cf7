using Mythloom.Screens.Information;

namespace Mythloom.Spare;

/// <summary>A hero's passive, shown as an empty slot until it is unlocked.</summary>
public sealed class HeroPassiveElement : HeroSkillInfomation
{
    public override void Init(int id, int level, int unlockLevel, bool disableEmptySkillComponent)
    {
        base.Init(id, level, unlockLevel, disableEmptySkillComponent: false);
        if (level < unlockLevel) ShowEmpty();
    }
}
