using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>
/// Anything with stacks on a unit or a card: a buff, a passive or a card's modifier. Icon rows, tooltips and cleansing only use this interface.
/// </summary>
public interface IEffect
{
    int CurrentStack { get; }

    /// <summary>Turns until the effect may act again; 0 when it has no cooldown.</summary>
    int CurrentCooldown { get; }

    /// <summary>How many of the needed cards, hits or points of Health are counted already. Null for effects that don't count, or only turns.</summary>
    (int Done, int Needed)? Progress => null;

    /// <summary>0 or less means no limit.</summary>
    int MaxStack { get; }

    /// <summary>Unique on its unit.</summary>
    string EffectID { get; }

    /// <summary>Above 0 helps its holder, below 0 harms it.</summary>
    int Affectivity { get; }

    bool IsStackable { get; }

    bool IsCleanable { get; }

    bool IsShowIcon { get; }

    /// <summary>Replaces the default icon, if set.</summary>
    string? KeyIcon { get; }

    bool IsIconActive { get; }

    /// <summary>Turns it into another effect of its kind. Returns false if no stack was left and it was removed.</summary>
    bool Transform(int to);

    /// <summary>The text on the icon; may hold colour tags.</summary>
    string GetStackText(float stack);

    void AddSource(EffectSource source);

    void RemoveSource(EffectSource source);

    /// <summary>The separate stack entries of a passive; null for effects without them.</summary>
    IReadOnlyList<EffectStackData>? GetRawData();

    IEffectLocalizeData? GetIconData();
}
