using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Shows no souls.</summary>
public sealed class UnseenSoulContainer : ISoulContainer
{
    public Vector2 Position => default;

    public void Init(ComboType comboType, ComboType convertedCombo, int amount, int max) { }

    public void SetSoulType(ComboType soulType, ComboType convertedCombo) { }

    public void SetMilestone(int milestone) { }

    public void SetValue(int value) { }

    public void OnTriggerSoul() { }
}
