using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;

namespace Mythloom.Benchmarks;

/// <summary>
/// Whether the game stutters while cards move: ten cards are drawn in front of a background with two figures, raised one after another, and
/// discarded.
/// </summary>
static class HandFigures
{
    const int Cards = 10;

    public static void Run()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        using GameWindow game = new();
        // As at the start of the game.
        Sounds.Prepare();
        Pulse pulse = new();
        game.Play(() =>
        {
            EngineFigures.BuildStage();
            Layers.Canvas().Add(pulse);
            game.Await(Play(pulse));
            pulse.Print($"while {Cards} cards fly");
        });
    }

    static async Task Play(Pulse pulse)
    {
        var hand = Layers.Canvas(LayerOrder.RunViews).Add(new PlayerDeckControllerNew());
        hand.Init();
        hand.SetPlayable(true);
        for (int i = 0; i < 6; i++) PlayerDeckControllerNew.PrepareCard(new(1001 + i, 0)).Forget();
        await Wait.RealSeconds(3);
        pulse.IsOn = true;
        for (int i = 0; i < Cards; i++)
        {
            var record = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(1001 + i % 6, 0))!;
            hand.AddJob(HandChange.Draw(new CardBehaviorData(record, null, DeckIndex.InHand)), null);
        }
        await Wait.Seconds(1.5);
        for (int i = 0; i < Cards; i++)
        {
            hand.OnHoverCardByIndex(i);
            await Wait.Seconds(.15);
        }
        hand.OnHoverCardByIndex(-1);
        for (int i = 0; i < Cards; i++) hand.AddJob(HandChange.DiscardByIndex(0, null), null);
        await Wait.Seconds(1);
        pulse.IsOn = false;
    }
}
