namespace Mythloom.Game.Config;

/// <summary>What a card or skill asks the player to do with cards before it works.</summary>
public enum ModifyHandType
{
    None = 0,
    NormalDiscard = 1,
    UniqueDiscard = 2,
    ConsumeDiscard = 3,
    SelectCardThenReturn = 4,
    SwapCardTypeInDrawPile = 5,
    BurnToActivate = 6,
    Choose = 7,
    SelectGeneratedCardToTransform = 8,
    Reveal = 9,
}
