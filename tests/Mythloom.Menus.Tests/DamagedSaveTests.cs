using Mythloom.Game.App;
using Newtonsoft.Json.Linq;

namespace Mythloom.Tests.Screens;

public sealed class DamagedSaveTests
{
    /// <summary>A place in the save, beginning with its root, and the value found there, with which a screen has to open all the same.</summary>
    static readonly (string Place, string Value)[] Damages =
    [
        ("autoModeData.bonusSlot", "2147483647"),
        ("autoModeData.runs", "[null]"),
        ("campaignData.campaignMapDatas.K_1", "null"),
        ("challengeModeData.challengeDatas.K_101", "null"),
        ("challengeModeData.challengeDatas.K_201.challengeLevelDatas[0]", "null"),
        ("dataAchivement.questsData[0].taskData", "[]"),
        ("dataAchivement.questsData[1].taskData", "[null]"),
        ("dataDailyQuest.questsData[0]", "null"),
        ("dataDailyQuest.questsData[1].taskData", "null"),
        ("dungeonModeData.runs[0].mapConfigData", "{}"),
        ("endlessData.adventureData.playerInventory.listDeck[0].mods", "[null]"),
        ("mainQuestData.questClaimed", "[]"),
        ("playerInfo.achievementData.heroQuestData.K_17", "null"),
        ("playerInfo.achievementData.heroQuestData.K_18.listQuest.H_Q_181", "null"),
        ("playerInventory.cardCollectionData.1_0", "2147483647"),
    ];

    [Fact]
    public void Impossible_values_break_no_screen()
    {
        using StartedGame game = new();
        string folder = Preferences.Folder!;
        game.Restart(() =>
        {
            GrownSave.Write(folder);
            Preferences.Open(folder);
            foreach (var (place, value) in Damages) Damage(place, value);
            Preferences.Close();
        }, daysAway: 80);
        game.EnterHome();
        foreach (var view in new[]
                 {
                     ViewIndex.SelectMapCampaignView, ViewIndex.SelectChallengeModeView, ViewIndex.DailyQuestView, ViewIndex.AutoModeView,
                     ViewIndex.DungeonLobbyView, ViewIndex.HeroCollectionView, ViewIndex.CardLibraryView, ViewIndex.HomeView,
                 })
        {
            ViewController.instance.OnSwitchView(view);
            game.Stage.Run(1);
        }
        foreach (var popup in new[] { PopupIndex.SelectGameModePopup, PopupIndex.AchievementPopup })
        {
            PopupController.instance.ShowPopup(popup);
            game.Stage.Run(1);
        }
        Assert.Equal(["An opened dungeon is dropped: there is no map 0 of tier 0."], game.Complaints);
    }

    static void Damage(string place, string value)
    {
        int rootLength = place.IndexOf('.');
        string entry = "DATA/" + place[..rootLength];
        var root = JToken.Parse(Preferences.GetText(entry));
        root.SelectToken(place[(rootLength + 1)..], errorWhenNoMatch: true)!.Replace(JToken.Parse(value));
        Preferences.SetText(entry, root.ToString(Newtonsoft.Json.Formatting.None));
    }
}
