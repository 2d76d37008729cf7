using Mythloom.Game.Debugging;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Screens;

/// <summary>Classes whose cards ask the player to choose, played by pointer with a deck of all their cards.</summary>
public class ClassRunTests
{
    [Theory]
    [InlineData(26, "Give cards")] // Inanna, Fox
    [InlineData(27, "Foretell")] // Anubis, Oracle
    public void A_run_reaches_its_result(int hero, string answer)
    {
        using StartedGame game = new(1280, 720);
        game.EnterHome();
        DebugController.AddCharacter(hero);
        var cards = ClassBooks.Record(OwnedHeroes.Find(hero)!.MainClass).initCardPool.ConvertAll(id => new CardInHandData(id) { isOriginal = true });
        game.BeginRun(map: 1, hero, () => DataAPIController.SetData(cards, DataPath.LIST_DECK_DATA_CHARACTER));
        PointerPlayer player = new(game);

        player.PlayUntil(player.HasEnded);

        Assert.Contains(player.Deeds, deed => deed.StartsWith(answer));
        Assert.Empty(game.Complaints);
    }
}
