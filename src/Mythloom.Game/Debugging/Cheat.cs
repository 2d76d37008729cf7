using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

public enum CheatType { DailyQuest = 1, ChallengeAchievement = 2, HiddenAchievement = 3 }

/// <summary>Cheats that are selected by a number and a kind; most of them fulfil the condition of an achievement.</summary>
public sealed class Cheat : Singleton<Cheat>
{
    const int ReplayedCard = 4023;
    const double Pause = .5;

    public int numberCheat;

    /// <summary>Cards played by <see cref="PlayAllCards"/> so far.</summary>
    public int cardPlayCout;

    static IEnumerable<int> PlayableHeroes => ConfigController.ConfigCharacter.Records.Select(row => row.id).Where(ConfigCharacter.IsAllowToPlay);

    [Command("cheat")]
    public void OnCheat(int code, CheatType type, int data)
    {
        numberCheat = code;
        if (type == CheatType.ChallengeAchievement) OnCheatChallengeAchievement(data);
        else if (type == CheatType.HiddenAchievement) OnCheatHiddenAchievement(data);
    }

    public void OnCheatChallengeAchievement(int data)
    {
        GameManager.isDummyModeOn = false;
        Log.Error($"OnCheatChallengeAchievement {numberCheat} data {data}");
        if (numberCheat == 4) AddGoldPlayer(data);
    }

    public void OnCheatHiddenAchievement(int data)
    {
        GameManager.isDummyModeOn = false;
        Log.Error($"OnCheat: {numberCheat}");
        switch (numberCheat)
        {
            case 9: Purification(); break;
            case 12: PlayerEveryGods(); break;
            case 14 when DebugController.Battle is { } battle: this.StartRoutine(PlayAllCards(battle.playerUnit)); break;
            case 15: ConquerTheOlympus(); break;
            case 19: Greedy(); break;
            case 131: PlayEveryOwnedHero(); break;
        }
    }

    public static void AddGoldPlayer(int data) => DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, data));

    [UnusedByGame]
    public static void AddGoldInGame() => IngameUIController.instance.SetCurrency(
        CurrencyType.Gold, DataAPIController.ChangeAmountIntData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold, isClampZero: true));

    [UnusedByGame]
    public static void CheatStage()
    {
        DebugController.UnlockEndless();
        GameManager.isDummyModeOn = true;
    }

    public static void Purification() => AddToRunDeck(6001, 10);

    public static void Greedy() => AddToRunDeck(4041, 200);

    public static void PlayerEveryGods()
    {
        foreach (int id in PlayableHeroes) DataInventoryAPI.AddHero(id);
        PlayEveryOwnedHero();
    }

    public static void ConquerTheOlympus()
    {
        foreach (var hero in DebugController.OwnedHeroCopies)
        {
            hero.level = DataInventoryAPI.MaxLevelOf(hero.id);
            OwnedHeroes.Store(hero);
        }
        QuestnAchievementController.instance.CheckAllHeroMaxEnhance();
    }

    static void PlayEveryOwnedHero()
    {
        foreach (int id in PlayableHeroes.Where(DataInventoryAPI.IsUnlockedCharacter)) QuestnAchievementController.instance.PlayCharacter(id);
    }

    static void AddToRunDeck(int card, int copies)
    {
        if (WorldInformation.instance is null || !ConfigController.ConfigCardData.HasRecord(new Int2(card, 0))) return;
        for (int i = 0; i < copies; i++) DataAdventureAPI.AddCardToAdventureDeck(new(new Int2(card, 0)));
    }

    /// <summary>Plays every card of the player in the current battle, which can't be decided meanwhile.</summary>
    IEnumerator<Wait> PlayAllCards(PlayerUnit player)
    {
        GameManager.isDummyModeOn = true;
        List<Int2> cards = [.. ConfigController.ConfigCardData.Records.Select(row => row.id).Where(id => id.x < ConfigCardData.FirstCurse)];
        foreach (var (index, id) in cards.Index().Concat(cards.Where(id => id.x == ReplayedCard).Index()))
        {
            player.AddCardById(id, isFromPool: false, null);
            yield return Wait.Seconds(Pause);
            player.ExecuteCardByEffect((CardEffect)(-1), static () => { });
            yield return Wait.Seconds(Pause);
            player.DiscardAllHand();
            yield return Wait.Seconds(Pause);
            Log.Error($"Card play {index + 1}");
            cardPlayCout++;
        }
        GameManager.isDummyModeOn = false;
    }

    /// <summary>If the battle is left during the routine, later battles must be decided normally again.</summary>
    protected override void OnDestroyed() => GameManager.isDummyModeOn = false;
}
