using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>The dungeon pass with the quests that give its points, and the time until it is reset.</summary>
public sealed class IAPDungeonPassContainer : PassPage
{
    public const string TabKey = "dungeon_pass_tab";

    const float QuestWidth = 470, QuestHeight = 56;

    static readonly Tableau Picture = new(PictureSize, "under", .4f, 1, new("minotaur", 220, 240, .4f, true));

    readonly Column _list = new() { Spacing = Space.Small };
    readonly List<QuestLine> _quests = [];
    readonly EventTimerCountdown _countdown = new(Theme.Type.Strong) { Anchor = Anchor.BottomLeft, Place = new(Space.Huge, 46), Wraps = false };
    IDisposable? _listening;

    public IAPDungeonPassContainer() : base(hasTabs: false)
    {
        Head.Add(new ScrollArea(_list) { Anchor = Anchor.TopRight, Place = new(-Space.Wide, 0), Size = new(QuestWidth, PictureSize.Y) });
        Head.SizeChanged += () => TextWidth = Head.Width - TextLeft - QuestWidth - Space.Huge;
        Board.Add(_countdown, new LocalizeHelpPopupTrigger("dungeon_pass_des") { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-70, 62) });
    }

    public override string Key => TabKey;

    public override bool IsOpen => FeatureUnlockAPI.IS_UNLOCK_DUNGEON;

    public override bool HasReward => DungeonPassAPI.IsClaimALlReward();

    protected override PassTrack Track => DungeonPassAPI.Track;

    protected override void OnWake()
    {
        _listening = DataTrigger.RegisterValueChange(DataPath.CURRENT_LEVEL_DUNGEON_PASS_REWARD_DATA, _ => Refresh());
        DungeonPassAPI.FinishPassCallback += Refresh;
    }

    protected override void OnDestroyed()
    {
        _listening?.Dispose();
        DungeonPassAPI.FinishPassCallback -= Refresh;
    }

    protected override void OnEnabled()
    {
        DungeonPassAPI.IsTabShown = true;
        Show(keepPlace: false);
        foreach (var (i, line) in _quests.Index()) line.Arrive(2 * i);
    }

    protected override void OnDisabled()
    {
        DungeonPassAPI.IsTabShown = false;
        _countdown.StopTime();
    }

    protected override bool OnClaimAll() => DungeonPassAPI.TryClaimAllReward().IsClaimed;

    protected override void ShowHead()
    {
        ShowHead(Picture, Texts.General("dungeon_pass_title"), Texts.General("dungeon_pass_sub_title"), Texts.General("points_this_week"), $"{Track.Level}");
        _countdown.StartTime(0, (float)DungeonPassAPI.SecondsLeft, Tinted.Text(Texts.General("reset_in"), Colour.Brass), null);
        var rows = ConfigController.ConfigDungeonPassQuest.Records;
        foreach (var (i, line) in _quests.Use(rows.Count, () => _list.Add(new QuestLine(QuestWidth, QuestHeight))))
            line.Show(Texts.Quest(LocalizeConfig.TASK_LOCALIZE_KEY[rows[i].localizeKeys]),
                DungeonPassAPI.IsDoneToday(rows[i].id) ? SealKind.Done : SealKind.Open, $"+{rows[i].pointReward}");
    }
}
