namespace Mythloom.Game.Config;

/// <summary>What a gem can require of a card.</summary>
public enum GemCondition { ByCostType = 0, ByCardConsumeType = 1, ByCardColor = 2, ByPoolCard = 3, ByComboType = 4 }
