using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The quests of a map in a list, those of a series as one line. Six are visible; more can be scrolled.</summary>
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

    /// <param name="undone">The icon for quests that are not completed.</param>
    /// <param name="before">After a run, which quests were completed before it. What the run has completed comes first, and what was done before last.</param>
    public void Init(ConfigCampaignMapRecord map, SealKind undone, bool[]? before = null)
    {
        Content.DestroyChildren();
        _lines.Clear();
        bool[] now = map.Saved.questCompleted;
        var quests = map.listQuest.Select((id, place) => new Entry(id, now.GetSafe(place, false), before?.GetSafe(place, false) ?? true));
        // A series comes before single quests, because its next step is the nearest goal.
        var series = QuestSeries.Of(quests, static quest => quest.Id).OrderBy(static steps => steps.Count == 1);
        foreach (var (text, isDone, points, _) in series.Select(Summary).OrderBy(static line => line.Order))
        {
            var line = Content.Add(new QuestLine(_lineWidth, _lineHeight));
            line.Show(text, isDone ? SealKind.Done : undone, Texts.Quest("quest_point", points));
            _lines.Add(line);
        }
        (Draggable, Offset) = (_lines.Count > Seen, default);
    }

    /// <summary>The last step that the run has completed, or else the next one to do.</summary>
    static (string Text, bool IsDone, int Points, int Order) Summary(List<Entry> series)
    {
        var fresh = series.FindAll(static quest => quest is { IsDone: true, WasDone: false });
        if (fresh.Count > 0) return (TextOf(fresh[^1]), true, fresh.Sum(PointsOf), 0);
        if (series.Find(static quest => !quest.IsDone) is { } next) return (TextOf(next), false, PointsOf(next), 1);
        return (TextOf(series[^1]), true, series.Sum(PointsOf), 2);
    }

    static int PointsOf(Entry quest) => RowOf(quest).pointReward;

    static ConfigCampaignQuestRecord RowOf(Entry quest) => ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(quest.Id)!;

    static string TextOf(Entry entry)
    {
        var quest = RowOf(entry);
        float goal = ConfigController.ConfigTask.GetRecordByKeySearch(quest.taskID)?.goal ?? 1;
        string text = QuestUltility.GetFullDescription(LocalizeConfig.TASK_LOCALIZE_KEY[quest.localizeKeys], quest.taskID, goal);
        return quest.isRequiredWin ? Texts.CampaignMode("quest_needs_win", text) : text;
    }

    /// <param name="WasDone">Before the run that the list is about; without one, true.</param>
    sealed record Entry(int Id, bool IsDone, bool WasDone);
}
