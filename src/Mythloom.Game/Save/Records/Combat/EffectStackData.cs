using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One stack entry of a passive.</summary>
[method: JsonConstructor]
public struct EffectStackData(bool isSelf, int timer, int cooldown, int count = 1)
{
    /// <summary>The stacks came from the owner's own side.</summary>
    public bool isSelf = isSelf;

    public int timer = timer;
    public int cooldown = cooldown;
    public int count = count;
}
