using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>The two endless passes. Their steps are the stages of each difficulty, whose name is shown above its first step.</summary>
public sealed class IAPEndlessPassShopContainer : PassPage
{
    public const string TabKey = "endless_pass_tab";

    static readonly Tableau[] Pictures =
    [
        new(PictureSize, "isles", .4f, 1, new("harpy", 320, 226, .36f, true), new("atalanta", 120, 238, .38f)),
        new(PictureSize, "root_hall", .4f, 1, new("nidhogg", 300, 240, .34f, true), new("isis", 90, 238, .36f)),
    ];

    readonly EndlessPassAPI[] _passes = EndlessPassAPI.All;
    IDisposable? _listening;

    public IAPEndlessPassShopContainer() : base(hasTabs: true)
    {
        foreach (var _ in _passes) Tabs!.AddTab("");
        Ribbon.OpensAtBeginning = true;
        Ribbon.Decorate = (row, step) => step with
        {
            Caption = $"{StageInDifficulty(step.Points)}",
            Heading = row == 0 || BlockOf(Track.Rows[row - 1].level) < BlockOf(step.Points) ? DifficultyOf(step.Points) : null,
        };
    }

    public override string Key => TabKey;

    public override bool IsOpen => FeatureUnlockAPI.IS_UNLOCK_ENDLESS;

    public override bool HasReward => _passes.Any(static pass => pass.HasClaimable);

    protected override PassTrack Track => _passes[Tabs!.Selected].Track;

    protected override void OnWake() => _listening = DataTrigger.RegisterValueChange(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE, _ => OnHighestStageChanged());

    protected override void OnDestroyed() => _listening?.Dispose();

    protected override void OnEnabled() => Tabs!.Select(0);

    protected override void ShowHead()
    {
        foreach (var (i, pass) in _passes.Index()) (Tabs![i].Caption, Tabs[i].HasDot) = (pass.GetName(), pass.HasClaimable);
        int stage = Track.Level;
        string about = Track.Rows is [var first, ..] && stage < first.level
            ? Tinted.Text(Texts.General("chaos_pass_2_requirement", DifficultyOf(first.level), StageInDifficulty(first.level)), Colour.Unaffordable)
            : Texts.General("endless_pass_des");
        ShowHead(Pictures[Tabs!.Selected], _passes[Tabs.Selected].GetName(), about, Texts.General("highest_stage"),
            stage > 0 ? Texts.Compose($"{DifficultyOf(stage)} - {StageInDifficulty(stage)}") : Texts.General("not_yet"));
    }

    static int StageInDifficulty(int stage) => (stage - 1) % DataEndlessModeAPI.STAGE_EACH_DIFF + 1;

    static int BlockOf(int stage) => Math.Clamp((stage - 1) / DataEndlessModeAPI.STAGE_EACH_DIFF, 0, ConfigEndlessDifficultyLevel.Count - 1);

    static string DifficultyOf(int stage) => Gates.NameOf(ConfigController.ConfigEndlessDifficultyLevel.Records[BlockOf(stage)]);

    void OnHighestStageChanged()
    {
        Refresh();
        if (!HasReward) return;
        CommonNotiPopup.instance.Push(new(ResourceLoader.instance.GetCurrencySprite(CurrencyType.Diamonds), Texts.General("endless_pass_have_claimable_item")));
    }
}
