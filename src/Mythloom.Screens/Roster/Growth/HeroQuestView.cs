using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <param name="Owner">Called when the player goes back.</param>
public sealed record HeroQuestParam(int Hero, IViewBackCallback Owner) : ViewParam<HeroQuestParam>(ViewIndex.HeroQuestView);

/// <summary>The quests of a hero and the progress bar on which their points earn his shards.</summary>
public sealed class HeroQuestView : GrowthView, IViewWith<HeroQuestParam>
{
    const float BoardX = 456, BoardWidth = 960, LineWidth = 860;

    readonly HeroStage _stage = new();
    readonly Panel _board = new("") { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(BoardX, 560), Size = new(BoardWidth, 740) };
    readonly Column _list = new() { Spacing = Space.Small };
    readonly List<HeroQuestUIInfoElement> _lines = [];
    readonly PointsRoad _road = new(650) { Anchor = Anchor.Bottom, Place = new(34, 74) };
    readonly GrowButton _claim;
    IViewBackCallback backViewManager = null!;
    ConfigCharacterRecord _hero = null!;
    HeroQuestStack? questStack;

    public HeroQuestView()
    {
        Page.Add(_stage, _board.With(new ScrollArea(_list) { Anchor = Anchor.Top, Place = new(0, -64), Size = new(LineWidth, 424) }, _road));
        Page.Add(_claim = new GrowButton(ClaimFirst, MaterialIconKind.Gift)
        {
            Name = "Claim", Anchor = Anchor.Bottom, Place = new(BoardX, 35), Size = new(440, 110),
        });
    }

    /// <summary>The view is skipped when going back, because no other view is opened from here.</summary>
    public override bool IsIgnoreByStack => true;

    public void OnSetup(HeroQuestParam param)
    {
        backViewManager = param.Owner;
        _hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(param.Hero)!;
        questStack = HeroQuestController.instance.GetHeroStack(_hero.id);
        _stage.Show(_hero);
        (Title, _board.Title) = (Texts.General("quests"), Texts.General("deeds_of", CharacterNameLocalizer.GetCharacterNameLocalized(_hero.id)));
        (_board.On, _claim.On) = (questStack != null, false);
        if (questStack == null) return;
        // Comes first, because counting the points completes finished quests.
        SetupReward(questStack);
        SetupQuest(questStack);
        _board.Arrive();
    }

    public override void OnBack()
    {
        if (ViewController.instance is { HasPreviousView: true, PreviousView.index: ViewIndex.HeroEnhancementView } views) views.OnPreviousView();
        else backViewManager.OnBackFromHeroEnhance();
    }

    void SetupQuest(HeroQuestStack stack)
    {
        foreach (var (i, line) in _lines.Use(stack.Quests.Count, () => _list.Add(new HeroQuestUIInfoElement(LineWidth))))
        {
            line.Init(stack.Quests[i]);
            line.Arrive(2 * i);
        }
    }

    void SetupReward(HeroQuestStack stack)
    {
        _road.Show(_hero.listReward, stack.RewardCompleted, stack.GetTotalPoint(false));
        foreach (var (i, mark) in _road.Marks.Index()) mark.Clicked = () => OnClickClaimReward(i);
        ShowClaimable();
    }

    void ShowClaimable()
    {
        foreach (var mark in _road.Marks) mark.Cell.IsLit = IsClaimable(mark);
        _claim.On = _road.Marks.Any(static mark => !mark.IsClaimed);
        _claim.Show(Texts.General("claim"), _road.Marks.Any(IsClaimable));
    }

    static bool IsClaimable(RoadMark mark) => mark is { IsReached: true, IsClaimed: false };

    void ClaimFirst()
    {
        if (_road.Marks.ToList().FindIndex(IsClaimable) is >= 0 and var index) OnClickClaimReward(index);
        else FlashNoti.OnShow("hero_quest_nothing_to_claim");
    }

    void OnClickClaimReward(int index)
    {
        var mark = _road.Marks[index];
        if (!IsClaimable(mark))
        {
            _road.Preview(mark);
            return;
        }
        HeroQuestController.instance.ClaimReward(index, _hero.id);
        RewardGiver.Give(mark.Rewards);
        ViewController.RefreshHeroCollection();
        HeroCollection.ForceUpdateData();
        mark.Celebrate();
        ShowClaimable();
        _stage.PlayUpgrade();
    }
}
