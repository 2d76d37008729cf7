using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The event in progress. Each event uses only the fields it needs.</summary>
public sealed class StageEventDataPlayer : SaveRecord<StageEventDataPlayer>
{
    /// <summary>Stored in place of the current dialogue during the event's battle.</summary>
    public const string Fighting = "StartBattle";

    /// <summary>The current line of the dialogue; "dice" during a roll.</summary>
    public string? currentDialogue;

    public int[] arrayEventData = [];
    public int rollingValue;
    public int idChallenge;
    public bool isRerolled;
    public Int2 doubleDiceValue;
    public int gemDropInsideFountain;

    /// <summary>None while no event is in progress.</summary>
    public StageEventType eventType;

    public BlessingOfKnowledgeData? blessingOfKnowledgeData;
    public BloodyGobletEventData bloodyGobletEventData = new();
    public GamblerEventData gamblerEventData = new();
    public MerchantEventData merchantEventData = new();
    public List<Int2> luckyGodBlessingData = [];
    public SecretLibraryEventData secretLibraryData = new();

    /// <summary>The heroes whose passives are offered.</summary>
    public List<int> treeOfSoulsSeed = [];

    public List<BlackSmithData> blackSmithEventData = [];
    public WishingWellEventData? wishingWellEventData;
}

public sealed class BlessingOfKnowledgeData : SaveRecord<BlessingOfKnowledgeData>
{
    public int idQuestion;
    public int[] idAnswer = [];

    /// <summary>Skills to choose from as the reward.</summary>
    public List<int> listSkill = [];

    /// <summary>Whether a wrong answer was removed.</summary>
    public bool isRemoved;
}

public sealed class BloodyGobletEventData : SaveRecord<BloodyGobletEventData>
{
    public int currentStep;
}

public sealed class GamblerEventData : SaveRecord<GamblerEventData>
{
    public int betAmount;
    public bool isEven;
}

public sealed class SecretLibraryEventData : SaveRecord<SecretLibraryEventData>
{
    public List<int> lsCurrentSkillPool = [];
    public bool isRerolled;
}

/// <summary>One service of the blacksmith.</summary>
public sealed class BlackSmithData : SaveRecord<BlackSmithData>
{
    public CardModifyGemState type;
    public int remainUseTime;
    public int maxUseTime;

    /// <summary>Allows setting a single gem, away from the blacksmith.</summary>
    public static BlackSmithData OneTimeAttach() => new() { type = CardModifyGemState.Attach, remainUseTime = 1, maxUseTime = 1 };
}

public enum CardModifyGemState
{
    Attach = 0,
    Remove = 1,
}

public sealed class WishingWellEventData : SaveRecord<WishingWellEventData>
{
    [SharedByCopies]
    public List<Item> rewars = [];

    /// <summary>The deck indexes of the cards that the well takes.</summary>
    [SharedByCopies]
    public int[] indexCardRemove = [];
}
