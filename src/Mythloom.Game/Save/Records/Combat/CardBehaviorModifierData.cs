namespace Mythloom.Game.Save;

/// <summary>A modifier on a card, or on every card of a side.</summary>
public sealed class CardBehaviorModifierData : SaveRecord<CardBehaviorModifierData>
{
    public int id;
    public int currentStack;
    public bool isCardMod;

    public CardBehaviorModifierData() { }

    public CardBehaviorModifierData(int id, int currentStack)
    {
        this.id = id;
        this.currentStack = currentStack;
    }
}
