namespace Mythloom.Game.Config;

/// <summary>What a gem does to the card it is set into.</summary>
public enum ModifierGemType
{
    AddCardEffect = 1,
    RemoveCardEffect = 2,
    ChangeCardConsumeType = 3,
    AddCost = 4,
    MultiplyCost = 5,
    ChangeCostType = 6,
    AddCombo = 7,
    ChangeComboType = 8,
    AddExecuter = 9,
    AddExecuterTime = 10,
    AddExecuterTimeWhenPlay = 11,
}
