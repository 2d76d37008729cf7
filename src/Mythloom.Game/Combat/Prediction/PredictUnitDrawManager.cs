using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Plays the cards that effects force a simulated unit to play.</summary>
class PredictUnitDrawManager(SimulatorUnitIngame unit, PredictionManager forecast) : UnitDrawManager(unit)
{
    protected SimulatorUnitIngame Unit { get; } = unit;

    protected PredictionManager Forecast { get; } = forecast;

    public override void AddThenExecute(CardBehaviorData card, bool isAuto) => Run(card, cardIndex: 1, handCount: -1, times: 1, isAuto);

    /// <summary>Stands for the display of a card that moves or runs again, which in a battle divides the effects into groups.</summary>
    public void Show() => Forecast.Jobs.AddHandExecuteJob(HandChange.UpdateTimeLife());

    protected void Run(CardBehaviorData card, int cardIndex, int handCount, int times, bool isAuto)
    {
        if (card.CardEffects.Contains(CardEffect.CheckDice)) Unit.RollDice();
        PredictCardBehavior play = new(null);
        play.Init(Unit.self, card, cardIndex, handCount, -1);
        for (int i = 0; i < times; i++)
        {
            if (times > 1) Show();
            play.OnExecute(Vector2.Zero, isAuto || times > 1, isPlayed: false, isFirstExecute: i == 0);
        }
    }
}
