using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The quests of the current run: those of the map, those received on the way, and the hero's. Their progress is updated while it is open.</summary>
public sealed class QuestBoard : PanelPopup
{
    const float MAX_SIZE = 875, ListWidth = 940, Margin = 48, Top = 72;

    readonly QuestBoardSection campaignQuestBoard, worldQuestBoard, heroQuestBoard;
    readonly Node container = new() { Anchor = Anchor.Top };
    readonly ScrollArea scroller;
    readonly Figure _hero = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(-170, 0), Blocks = false };
    QuestBoardData data;
    HeroQuestStack? questStack;
    WorldQuestManager? _world;

    public QuestBoard() : base(new(ListWidth + 2 * Margin, 0), "quests", closesBeside: true)
    {
        campaignQuestBoard = container.Add(new QuestBoardSection("board_map", MaterialIconKind.Map, ListWidth, SetupLayout));
        worldQuestBoard = container.Add(new QuestBoardSection("board_road", MaterialIconKind.ScriptText, ListWidth, SetupLayout));
        heroQuestBoard = container.Add(new QuestBoardSection("board_hero", MaterialIconKind.DramaMasks, ListWidth, SetupLayout));
        Panel.Add(scroller = new ScrollArea(container) { Anchor = Anchor.Top, Place = new(0, -Top) }, _hero);
    }

    public override void OnSetup(IPopupParam? param)
    {
        if (param is QuestBoardData given) data = given;
    }

    public override void OnShowPopup()
    {
        StopListening();
        (questStack, _world) = (HeroQuestController.instance.GetHeroStack(data.idCharacter), WorldInformation.instance?.worldQuestManager);
        CampaignQuestController.instance.RefreshQuest += Refresh;
        _world?.RefreshQuest += Refresh;
        questStack?.RefreshQuestStack += RefreshHeroQuest;
        _hero.SetupGraphic(data.idCharacter);
        Refresh();
        base.OnShowPopup();
    }

    protected override void WriteTexts()
    {
        base.WriteTexts();
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopListening();
    }

    void StopListening()
    {
        CampaignQuestController.instance.RefreshQuest -= Refresh;
        _world?.RefreshQuest -= Refresh;
        questStack?.RefreshQuestStack -= RefreshHeroQuest;
        (questStack, _world) = (null, null);
    }

    void RefreshHeroQuest(HeroQuestStack stack) => Refresh();

    void Refresh()
    {
        campaignQuestBoard.On = data.mode == GameMode.Campaign;
        if (campaignQuestBoard.On) campaignQuestBoard.Init(CampaignQuestController.instance.Quests);
        worldQuestBoard.Init(_world?.Quests ?? []);
        heroQuestBoard.Init(questStack?.Quests.Where(quest => quest.QuestStatus == QuestStatus.Active) ?? []);
        SetupLayout();
    }

    void SetupLayout()
    {
        float height = 0;
        foreach (var section in new[] { campaignQuestBoard, worldQuestBoard, heroQuestBoard }.Where(section => section.On))
        {
            section.Place = new(0, -height);
            height += section.Height + Space.Large;
        }
        container.Size = new(ListWidth, height);
        scroller.Size = new(ListWidth, Math.Min(height, MAX_SIZE - Top - Margin));
        (scroller.Offset, scroller.Vertical) = (height > scroller.Height ? scroller.Offset : Vector2.Zero, height > scroller.Height);
        Panel.Height = Top + scroller.Height + Margin - Space.Large;
    }
}
