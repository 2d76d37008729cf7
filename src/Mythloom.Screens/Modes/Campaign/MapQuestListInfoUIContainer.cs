using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The quests of a map in a list. Four are visible; more can be scrolled.</summary>
public sealed class MapQuestListInfoUIContainer : ScrollArea
{
    const int Seen = 4;

    const float Gap = 16, Edge = 2;

    readonly List<QuestLine> _lines = [];
    readonly float _lineWidth, _lineHeight;

    public MapQuestListInfoUIContainer(float width, float lineHeight) : base(new Column { Spacing = Gap, Padding = new(Edge) })
    {
        (_lineWidth, _lineHeight) = (width, lineHeight);
        Size = new(width + 2 * Edge, Seen * (lineHeight + Gap) - Gap + 2 * Edge);
        (Horizontal, Vertical) = (false, true);
    }

    public IReadOnlyList<QuestLine> elements => _lines;

    /// <param name="undone">The icon for quests that are not completed.</param>
    public void Init(ConfigCampaignMapRecord map, SealKind undone)
    {
        Content.DestroyChildren();
        _lines.Clear();
        bool[] isDone = map.Saved.questCompleted;
        foreach (var (i, id) in map.listQuest.Index())
        {
            var quest = ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(id)!;
            _lines.Add(Content.Add(new QuestLine(_lineWidth, _lineHeight)));
            _lines[i].Show(TextOf(quest), isDone.GetSafe(i, false) ? SealKind.Done : undone, Texts.Quest("quest_point", quest.pointReward));
        }
        (Draggable, Offset) = (_lines.Count > Seen, default);
    }

    static string TextOf(ConfigCampaignQuestRecord quest)
    {
        float goal = ConfigController.ConfigTask.GetRecordByKeySearch(quest.taskID)?.goal ?? 1;
        string text = QuestUltility.GetFullDescription(LocalizeConfig.TASK_LOCALIZE_KEY[quest.localizeKeys], quest.taskID, goal);
        return quest.isRequiredWin ? Texts.CampaignMode("quest_needs_win", text) : text;
    }
}
