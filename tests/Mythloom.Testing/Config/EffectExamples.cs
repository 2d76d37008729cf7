using Mythloom.Game.Effects;

namespace Mythloom.Tests.Config.Content;

static class EffectExamples
{
    /// <summary>Valid numbers for a shape: 1 wherever any number will do.</summary>
    public static List<float> Of(string shape) => [.. shape.Where(sign => sign is not ('?' or '*')).SelectMany<char, float>(sign => sign switch
    {
        'C' => [1005],
        'V' => [0],
        'M' => [CardBehaviorData.LIGHTNING_CHARGE_ID],
        'P' or 'E' => [PassiveBehavior.BURN_ID],
        'B' => [4],
        'S' or 'Z' => [1, 0.1f, 0],
        _ => [1],
    })];
}
