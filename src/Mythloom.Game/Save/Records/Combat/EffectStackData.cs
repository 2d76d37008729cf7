using System.ComponentModel;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One stack entry of a passive.</summary>
[method: JsonConstructor]
public struct EffectStackData(bool isSelf, int timer, int cooldown, int count)
{
    /// <summary>The stacks came from the owner's own side.</summary>
    public bool isSelf = isSelf;

    public int timer = timer;
    public int cooldown = cooldown;

    /// <summary>Older saves lack it and mean one stack.</summary>
    [DefaultValue(1)]
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int count = count;
}
