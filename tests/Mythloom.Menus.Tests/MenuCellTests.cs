using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Items;

namespace Mythloom.Tests.Screens;

public sealed class MenuCellTests : IDisposable
{
    readonly StartedGame _game = new();

    public MenuCellTests() => _game.EnterHome();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_head_for_backgrounds_fades_in_without_its_level_and_an_unknown_hero_has_no_marks()
    {
        var head = Put(new SelectHeroUIElement());
        head.autoModeFilter.Add(new Label(Mythloom.Screens.Theme.Type.Body, "Away"));
        var hero = HeroSelectionData.Of(HeroCollection.QueryDataHero(17)!, isPlayable: true) with { level = 78 };
        head.Init(hero, showsLevel: true, map: 0);
        Assert.Equal((true, true), Shown());
        head.Init(hero, showsLevel: true, map: 0, isBG: true);
        Assert.Equal(0, head.Alpha);
        Assert.Equal((false, true), Shown());
        Assert.Equal(1, head.Alpha);
        head.Init(HeroSelectionData.Error(18), showsLevel: true, map: 0);
        Assert.Equal((18, (false, false)), (head.data.id, Shown()));

        (bool Level, bool Mark) Shown()
        {
            _game.Stage.Run(.3);
            return (InSight.Words().Any(words => words.EndsWith("77")), InSight.Words().Contains("Away"));
        }
    }

    [Fact]
    public void A_hero_card_waits_for_its_entrance_and_a_reused_one_ends_it_at_once()
    {
        var card = Put(new HeroCollectionElement());
        card.Init(HeroCollection.QueryDataHero(17)!, canGrow: false);
        card.OnShow(isApplyMotion: false);
        _game.Stage.Run(1);
        Assert.Equal(0, card.Alpha);
        card.OnShow(isApplyMotion: true, place: 20);
        card.ScrollCellReturn();
        Assert.Equal(1, card.Alpha);
    }

    [Theory]
    [InlineData(false, false, PopupIndex.ProbabilityPopup)]
    [InlineData(true, true, PopupIndex.ProbabilityPopup)]
    [InlineData(true, false, PopupIndex.None)]
    public void A_summon_item_on_a_reward_track_shows_its_chances_unless_it_can_be_claimed(bool isReached, bool isClaimed, PopupIndex opened)
    {
        var (cell, claims) = (Put(new ClaimableCell()), 0);
        cell.Init(new(ItemType.ClassShardSummon, ConfigController.ConfigRandomClassShardPool.Records[0].id, 1), isReached, isClaimed, () => claims++);
        _game.Stage.Run(.1);
        _game.Stage.Tap(cell.ScreenPlace);
        _game.Stage.Run(.5);
        Assert.Equal((opened, opened == PopupIndex.None ? 1 : 0), (PopupController.instance.GetTopPopupIndex(), claims));
        Assert.Empty(_game.Complaints);
    }

    static T Put<T>(T node) where T : Node => Layers.Canvas(LayerOrder.Tooltips).Add(node);
}
