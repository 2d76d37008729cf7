namespace Mythloom.Game.Save;

/// <summary>The player's side of a saved battle.</summary>
public sealed class DataCharacterInCombat : SaveRecord<DataCharacterInCombat>
{
    public int id;

    /// <summary>The seed of all random sources of the battle.</summary>
    public int drawSeed;

    /// <summary>Reserved, always 0.</summary>
    public int draw;

    public bool isUsingForm;
    public int currentMana;
    public int currentEarthEssence;

    /// <summary>Block.</summary>
    public float shield;

    public float currentHp;
    public int turnCD;
    public bool isWin;

    /// <summary>Battle stats under "K_" + stat name.</summary>
    public Dictionary<string, float>? soulStat;

    /// <summary>The skill slots: three of the classes, then the hero's own.</summary>
    public ClassData?[] classData = new ClassData?[4];

    public DataCharacterSoulCollected soulCollected = new();
    public EffectData effectData = new();

    /// <summary>Reserved, always empty.</summary>
    public List<Int2> lsDeckStartingHand = [];

    [ReplacedWhole]
    public List<CardInHandData> lsDeckInHand = [];

    /// <summary>Cards that will be drawn before those of the draw pile.</summary>
    [ReplacedWhole]
    public List<CardInHandData> listCardDrawQueue = [];

    [ReplacedWhole]
    public List<CardInHandData> listCardInDeck = [];

    [ReplacedWhole]
    public List<CardInHandData> listCardInDiscardPile = [];

    /// <summary>Modifiers on every card of this side.</summary>
    public List<CardBehaviorModifierData> globalCardModData = [];

    public List<int> cardIDDiscardedInTurn = [];
    public int cardPlayedInTurn;
    public CombatRewardData combatReward = new();
    public CounterTable combatCounters = new();

    /// <summary>Under counter type, "_" and the counter's key.</summary>
    public Dictionary<string, FixedCounterData> combatFixedCounters = [];

    protected override bool IsCopyAlike => !classData.AsSpan().Contains(null);

    /// <summary>In a copy, slots that were never filled become slots without a skill.</summary>
    public override DataCharacterInCombat Clone()
    {
        var copy = base.Clone();
        foreach (ref var slot in copy.classData.AsSpan()) slot ??= ClassData.NotAvailable;
        return copy;
    }
}
