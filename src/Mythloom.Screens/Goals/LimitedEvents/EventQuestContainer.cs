using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Tasks;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>A list of rune or pass quests. Those that can be claimed come first, claimed ones last.</summary>
sealed class EventQuestContainer : Node
{
    readonly ScrollGrid<EventGodQuestUIElement> _grid;
    readonly Action<IQuestPreview> _claim;
    List<WordedQuest> _sortedQuest = [];
    bool[]? _cachedClaimed;

    /// <param name="claim">Called with the quest whose Claim button was clicked.</param>
    public EventQuestContainer(float width, float rowHeight, Action<IQuestPreview> claim)
    {
        (_claim, Width) = (claim, width);
        float rowWidth = width - 48;
        Add(_grid = new(new(rowWidth, rowHeight), () => new(rowWidth, rowHeight), FillRow) { Fill = true, MaxColumns = 1, Spacing = new(0, Space.Small) });
        (_grid.List.Insets, _grid.Place) = (new(0, Space.Hair), new(Space.Medium, 0));
    }

    /// <param name="cachedClaimed">Indexed like the quests; null shows all of them as locked.</param>
    /// <param name="keepPlace">False scrolls to the top and plays the entry animation.</param>
    public void Setup(IEnumerable<WordedQuest> quests, bool[]? cachedClaimed, bool keepPlace)
    {
        _cachedClaimed = cachedClaimed;
        _sortedQuest = [.. quests.OrderBy(quest => StateOf(quest) != QuestRowState.Claimable).ThenBy(StateOf).ThenBy(static quest => quest.Data.id)];
        _grid.Show(_sortedQuest.Count, keepPlace);
    }

    QuestRowState StateOf(WordedQuest quest) =>
        _cachedClaimed is null || !quest.IsCompleted() ? QuestRowState.Open
        : _cachedClaimed.GetSafe(quest.Data.index, true) ? QuestRowState.Claimed
        : QuestRowState.Claimable;

    void FillRow(EventGodQuestUIElement row, int index)
    {
        var quest = _sortedQuest[index];
        var preview = (IQuestPreview)quest;
        SingleGotoViewData? link = quest is EventQuest rune ? rune.ConfigEvent.gotoViewData : ((EventBattlePassQuest)quest).ConfigEvent.gotoViewData;
        row.Name = $"Quest {quest.Data.id}";
        row.IsLocked = _cachedClaimed is null;
        row.Claim = () => _claim(preview);
        row.Go = link is null || _cachedClaimed is null ? null : () => QuestRows.Follow(link, PopupIndex.None);
        row.ShowWorth(preview.QuestPoint, [.. preview.Rewards.Where(static reward => reward.itemType != ItemType.EventPassExp)]);
        row.Show(quest.Describe(), preview.Progress, preview.Goal, StateOf(quest));
    }

    /// <summary>A quest that can also be locked: it already counts progress but has no button.</summary>
    sealed class EventGodQuestUIElement : QuestRow
    {
        readonly Seal _lock = new(28, SealKind.Locked) { Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = new(-114, 0), On = false };

        public EventGodQuestUIElement(float width, float height) : base(width, height) => Add(_lock);

        public bool IsLocked { set => (_lock.On, Alpha) = (value, value ? .7f : 1); }
    }
}
