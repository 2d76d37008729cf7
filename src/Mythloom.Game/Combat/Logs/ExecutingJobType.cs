namespace Mythloom.Game.Combat;

/// <summary>What an entry of the battle's log changes on the screen. The arguments are given in brackets.</summary>
public enum ExecutingJobType
{
    None = 0,

    /// <summary>(health lost)</summary>
    GetHit = 1,

    /// <summary>(the hit)</summary>
    ReceiveDamage = 2,

    /// <summary>(health gained)</summary>
    Heal = 3,

    /// <summary>(effect key)</summary>
    RemoveEffect = 4,

    /// <summary>(the effect, its new stack)</summary>
    SetEffectStack = 5,

    /// <summary>(change)</summary>
    AddMana = 6,

    /// <summary>(mana)</summary>
    SetMana = 7,

    /// <summary>(change)</summary>
    ChangeArmor = 8,

    /// <summary>(block)</summary>
    SetArmor = 9,

    /// <summary>(maximum health, health)</summary>
    SetMaxHealth = 10,

    /// <summary>(health)</summary>
    SetCurrentHealth = 11,

    /// <summary>(change)</summary>
    AddMaxMana = 12,

    /// <summary>(maximum mana)</summary>
    SetMaxMana = 13,

    /// <summary>(effect key)</summary>
    TransformEffect = 14,

    /// <summary>(health above the maximum)</summary>
    OverHealing = 15,

    /// <summary>(skill slot, cooldown in turns)</summary>
    SetSkillCooldown = 16,

    /// <summary>(whether it can be viewed)</summary>
    SetDrawPileState = 17,

    /// <summary>(earth essence)</summary>
    ChangeEarthEssense = 18,

    /// <summary>(maximum earth essence)</summary>
    SetMaxEarthEssense = 19,

    /// <summary>(the effect)</summary>
    UpdateEffectCooldown = 20,

    Dead = 21,
    ImmuneWithNegativeEffect = 22,

    /// <summary>(character id)</summary>
    SetForm = 23,

    /// <summary>(form id)</summary>
    SetSpecialForm = 24,

    ReturnToNormalForm = 25,

    /// <summary>(the effect)</summary>
    UpdateEffectIcon = 26,

    /// <summary>(the effect)</summary>
    SetActiveEffectIcon = 27,

    /// <summary>(skill slot)</summary>
    RefreshSkill = 28,

    /// <summary>(the card)</summary>
    ForcePlayCard = 29,
}
