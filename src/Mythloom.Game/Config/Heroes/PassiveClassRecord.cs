namespace Mythloom.Game.Config;

/// <summary>An effect of a class on its hero's whole run.</summary>
public sealed class PassiveClassRecord
{
    public int id;

    /// <summary>Only battle effects, rewards and world actions are supported here.</summary>
    public WorldEffectType type;
    public List<SpecialEventConditionData> activeConditions = [];
    public List<float> param = [];
    public List<PassiveActiveEffectData> effects = [];
    [TextKey("Dialogues")] public string triggerDialogue = "";
}
