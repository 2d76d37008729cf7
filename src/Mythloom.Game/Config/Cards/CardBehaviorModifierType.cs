namespace Mythloom.Game.Config;

/// <summary>The ways in which a card can change while it is in play.</summary>
public enum CardBehaviorModifierType
{
    ChangeManaCost = 1,
    MultiplyManaCost = 2,
    SetManaCost = 3,
    LightingCharge = 4,
    AddExecuter = 5,
    ChangeCardCostType = 6,
    AddexecuterTime = 7,
    ModifyCostUsingCounter = 8,
    AddCardEffect = 9,
    AddCardType = 10,
    HydroCharge = 11,
    RemoveCardEffect = 12,
    ChangeCardConsumeType = 13,
    UseArmorInsteadOfHealth = 100,
    LightingMaster = 101,
    DynamicCost = 102,
    Escalate = 103,
    DynamicValue = 104,
    ChangeManaCostByPercent = 1000,
    TransformIntoOther = 1001,
    ConditionalEffect = 1002,
}
