using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>Quests of a map in a list. Six are visible; more can be scrolled.</summary>
public sealed class MapQuestListInfoUIContainer : ScrollArea
{
    const int Seen = 6;

    const float Gap = 8, Edge = 2;

    readonly List<QuestLine> _lines = [];
    readonly float _lineWidth, _lineHeight;

    public MapQuestListInfoUIContainer(float width, float height) : base(new Column { Spacing = Gap, Padding = new(Edge) })
    {
        (_lineWidth, _lineHeight) = (width, (height + Gap) / Seen - Gap);
        Size = new(width + 2 * Edge, height + 2 * Edge);
        (Horizontal, Vertical) = (false, true);
    }

    public IReadOnlyList<QuestLine> elements => _lines;

    /// <summary>Shows all quests of a map.</summary>
    public void Init(ConfigCampaignMapRecord map)
    {
        bool[] completed = map.Saved.questCompleted;
        Init(map.listQuest.Index().Select(quest => (quest.Item, completed.GetSafe(quest.Index, false) ? SealKind.Done : SealKind.Open)));
    }

    public void Init(IEnumerable<(int Id, SealKind State)> quests)
    {
        Content.DestroyChildren();
        _lines.Clear();
        foreach (var (id, state) in quests)
        {
            var quest = ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(id)!;
            var line = Content.Add(new QuestLine(_lineWidth, _lineHeight));
            line.Show(TextOf(quest), state, Texts.Quest("quest_point", quest.pointReward));
            _lines.Add(line);
        }
        (Draggable, Offset) = (_lines.Count > Seen, default);
    }

    static string TextOf(ConfigCampaignQuestRecord quest)
    {
        float goal = ConfigController.ConfigTask.GetRecordByKeySearch(quest.taskID)?.goal ?? 1;
        return quest.Describe(QuestUltility.GetFullDescription(LocalizeConfig.TASK_LOCALIZE_KEY[quest.localizeKeys], quest.taskID, goal));
    }
}
