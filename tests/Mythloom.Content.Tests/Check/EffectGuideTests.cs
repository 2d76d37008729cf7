using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

public class EffectGuideTests
{
    [Theory]
    [InlineData(typeof(ExecuterType))]
    [InlineData(typeof(ExecuterConditionType))]
    [InlineData(typeof(PassiveType))]
    [InlineData(typeof(PassiveConditionType))]
    [InlineData(typeof(BuffType))]
    [InlineData(typeof(CardBehaviorModifierType))]
    [InlineData(typeof(ModifierGemType))]
    public void The_guide_for_authors_has_a_line_for_every_kind(Type kinds)
    {
        string guide = ContentFiles.ReadText("EFFECTS.md");
        Assert.All(Enum.GetValues(kinds).Cast<Enum>(), kind => Assert.Contains($"| {kind:D} | `{kind}` |", guide));
    }
}
