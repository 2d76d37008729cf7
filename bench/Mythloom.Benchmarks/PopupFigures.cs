using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Information;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Run;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Storage;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The time of the frame in which a popup opens, from the call to the end of the layout, for each popup of the game during a run.</summary>
static class PopupFigures
{
    const int Rounds = 11, Goal = 5, FirstGoal = 16, Hero = 17, Class = 101;

    public static void Run()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun(hero: Hero);
        // The popup for replacing a skill only appears when all skill slots are filled.
        DataAPIController.SetData(Array.ConvertAll(DataAPIController.GetData<ClassData[]>(DataPath.CLASS_DATA_CHARACTER), _ => new ClassData(Skill)),
            DataPath.CLASS_DATA_CHARACTER);
        Dictionary<PopupIndex, double[]> times = [];
        List<PopupIndex> closed = [];
        foreach (var popup in PopupController.PopupCollection)
        {
            int complaints = game.Complaints.Count();
            try
            {
                times[popup] = MeasureOpenings(game.Stage, popup);
            }
            catch (NullReferenceException)
            {
                closed.Add(popup);
            }
            if (game.Complaints.Count() > complaints && times.Remove(popup)) closed.Add(popup);
        }
        Report.Print($"popups left out, since they need to be told what to show ({string.Join(", ", closed)})", closed.Count, "popups");
        PrintSlowest("open a popup", times.Select(popup => (popup.Key, popup.Value.Order().ElementAt(Rounds / 2))), Goal);
        PrintSlowest("open a popup for the first time since the start", times.Select(popup => (popup.Key, popup.Value[0])), FirstGoal);
    }

    static void PrintSlowest(string what, IEnumerable<(PopupIndex Popup, double Time)> all, int goal)
    {
        var (slowest, time) = all.MaxBy(one => one.Time);
        Report.Under($"{what}, the slowest ({slowest}; {all.Count(one => one.Time >= goal)} of {all.Count()} too long)", time, goal, "ms");
    }

    static double[] MeasureOpenings(Headless game, PopupIndex popup)
    {
        var times = new double[Rounds];
        foreach (ref double time in times.AsSpan())
        {
            var shown = ShownWith(popup);
            long start = Stopwatch.GetTimestamp();
            if (shown is null) PopupController.instance.ShowPopup(popup);
            else PopupController.instance.ShowPopup(shown);
            game.Step();
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            PopupController.instance.HidePopup(popup);
            game.Run(1);
        }
        return times;
    }

    static IPopupParam? ShownWith(PopupIndex popup) => popup switch
    {
        PopupIndex.CommonPopup => CommonPopupParam.ConfirmPopup(null),
        PopupIndex.CommonPopup1 => new CommonPopupParam("warning", "are_you_sure", new ButtonData("yes", ButtonType.CTA)) { Popup = popup },
        PopupIndex.IngameCardInfoPopup => new IngameCardInfoPopupParam(ShoppingTrip.RunDeck[0]),
        PopupIndex.CardInfoPopup => new CardInfoPopupParam(ShoppingTrip.RunDeck[0]),
        PopupIndex.CardCollectionInfoPopup => new CardCollectionInfoPopupParam(new(1001, 0, 1)),
        PopupIndex.IAPPackInfoPopup => new IAPPackInfoPopup.Param(ConfigController.ConfigIAP.Records[0], static () => { }),
        PopupIndex.MirageEquippedClassesInformationPopup => new MirageEquippedClassesInformationPopup.Param(OwnedHeroes.Copy(Hero).currentEquipedClass),
        PopupIndex.DeckPopup => new DeckPopupParam(ShoppingTrip.RunDeck),
        PopupIndex.SelectClassPopup => new ChooseClassPopupParam(OwnedHeroes.Copy(Hero), 0, new ClassChanger(OwnedHeroes.Copy(Hero), static () => { })),
        PopupIndex.ClassInformationPopup => new ClassInformationPopupParam(ClassRecord(Class), ClassSelectionUIElement.State.Normal, null),
        PopupIndex.NoticeClassPopup => new NoticeClassPopupParam(static () => { }, Texts.General("reset_class_non_buff", "I"), ClassRecord(Class * 10 + 2)),
        PopupIndex.ConfirmUnlockClassPopup => new ConfirmUnlockClassPopupParam([Class]),
        PopupIndex.SkillTreePopup => TreeOf(new() { idSkillTree = Skill }),
        PopupIndex.SelectSkillToEquipPopup => new SelectSkillToEquipPopup.Param(new SelectingSkillTreeHandler(Hero, 0, null), []),
        PopupIndex.ForgetSkillPopup => new ForgetSkillPopupParam(Skill, new SecretLibraryEvent()),
        PopupIndex.CustomDeckInfoPopup => new CustomDeckInfoPopupParam(null, DeckLists.ForHero(Hero, [])[0], CustomDeckInfoPopup.ViewType.ViewOnly),
        PopupIndex.SelectClassCustomDeckPopup => new SelectClassCustomDeckPopupParam(new(null), static _ => { }, static () => { }, []),
        PopupIndex.UnlockClassCustomDeckPopup => new UnlockClassPopupParam(0, Hero, null),
        PopupIndex.HelpPopup => HelpPopupParam.GeneralPopupParam("class_help"),
        PopupIndex.CurseListPopup =>
            new MonsterPassivePopup.ShowingCurseParam([], [.. ConfigController.ConfigMapCurse.Records.Take(3).Select(curse => curse.id)], 0),
        PopupIndex.EndCampaignPopup => new EndCampaignPopupParam(1),
        PopupIndex.PlayerInfomationPopup => PlayerInfomationPopupParam.OfRunHero(Hero),
        PopupIndex.UniqueRelicCraftingView => UniqueRelicCrafter.SoulEssenceAction,
        PopupIndex.RewardPopup => new RewardPopupParam([Item.Shard(17, 5), Item.Shard(18, 5), Item.Shard(19, 5)], null, null),
        PopupIndex.ConsumableRewardPopup => new ConsumableRewardPopupParam([PlayerConsumableItem.AttachmentGem(1, 1)]),
        PopupIndex.SelectStartInventoryPopup => Supplies,
        PopupIndex.InventoryPresetPopup => new InventoryPresetPopupParam(Supplies),
        PopupIndex.InventoryPresetNoticePopup => new InventoryPresetNoticePopupParam(PresetNoticeType.New),
        PopupIndex.ResetSkillTreeCostPopup => new ResetSkillTreeCostPopup.Param(50, 5, static () => { }),
        PopupIndex.ConfirmForgetSkillPopup =>
            new ConfirmForgetSkillPopupParam(null, null, null, null, static () => { }, "forgot_god_passive_notice", "no", "yes"),
        PopupIndex.QuestBoard => new QuestBoardData(Hero, GameMode.Campaign),
        PopupIndex.SelectChainDealItemPopup =>
            new SelectChainDealItemPopup.PopupData(1, Item.Shard(17, 5), [Item.Shard(17, 5), Item.Shard(18, 5), Item.Shard(19, 5)], static (_, _) => { }),
        _ => null,
    };

    /// <summary>The popup only needs the hero panel when the player leaves it.</summary>
    static SelectStartInventoryPopupParam Supplies => new(null!, Hero, [], SelectStartInventoryPopupParam.InventoryType.Load);

    static int Skill => ConfigController.ConfigAdditionalSkill.Records[0].id;

    static ConfigInitCardDeckRecord ClassRecord(int id) => ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!;

    static SkillTreePopup.SkillTreePopupParam TreeOf(SkillTreeData tree) => new(Hero, tree, new CharacterInspectSkillTreeHandler(Hero, 0, tree, null));
}
