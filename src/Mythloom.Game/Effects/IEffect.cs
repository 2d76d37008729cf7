using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>
/// Anything with stacks that sits on a unit or a card: a buff, a passive, a card's modifier. Icon rows, tooltips and cleansing see no more than this.
/// </summary>
public interface IEffect
{
    int CurrentStack { get; }

    /// <summary>Turns until the effect may act again; 0 when it has no cooldown.</summary>
    int CurrentCooldown { get; }

    /// <summary>0 or less means no limit.</summary>
    int MaxStack { get; }

    /// <summary>Unique on its unit.</summary>
    string EffectID { get; }

    /// <summary>Above 0 helps its holder, below 0 harms it.</summary>
    int Affectivity { get; }

    bool IsStackable { get; }

    bool IsCleanable { get; }

    bool IsShowIcon { get; }

    /// <summary>A replacement for the icon that belongs to the id, if any.</summary>
    string? KeyIcon { get; }

    bool IsIconActive { get; }

    /// <summary>Turns it into another effect of its kind. False when it vanished instead.</summary>
    bool Transform(int to);

    /// <summary>The text on the icon; may hold colour tags.</summary>
    string GetStackText(float stack);

    void AddSource(EffectSource source);

    void RemoveSource(EffectSource source);

    /// <summary>The separate entries of an effect that keeps them.</summary>
    IReadOnlyList<EffectStackData>? GetRawData();

    IEffectLocalizeData? GetIconData();
}
