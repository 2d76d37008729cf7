namespace Mythloom.Game.Config;

/// <summary>What a class does for its hero through a whole run.</summary>
public sealed class PassiveClassRecord
{
    public int id;

    /// <summary>Only battle effects, rewards and world actions have a meaning here.</summary>
    public WorldEffectType type;
    public List<SpecialEventConditionData> activeConditions = [];
    public List<float> param = [];
    public List<PassiveActiveEffectData> effects = [];
    [TextKey("Dialogues")] public string triggerDialogue = "";
}
