using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Explains the daily bonus: its rewards, how many are left, and when it resets, or which tier unlocks it.</summary>
public sealed class DailyTierClearingPopup : PanelPopup
{
    public const MaterialIconKind Sign = MaterialIconKind.WeatherSunsetUp;

    readonly RewardShowcase rewardItems = new(Sign);
    readonly Tag amountText = new(size: 26) { Anchor = Anchor.Bottom, Place = new(0, 92) };
    readonly Label unlockConditionText = new(Theme.Type.Strong with { Size = 26, Colour = Colour.Lamp }) { Anchor = Anchor.Bottom, Place = new(0, 42) };
    readonly TimerCountdown refreshTimer = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.Bottom, Place = new(0, 42), Wraps = false };

    public DailyTierClearingPopup() : base(RewardShowcase.PanelSize, "dungeon_daily_title", closesBeside: true) =>
        Panel.Add(rewardItems, amountText, unlockConditionText, refreshTimer);

    public static event Action? HasOpenedThisSessionChanged;

    /// <summary>Whether the unlocked bonus was seen since the game started.</summary>
    public static bool HasOpenedThisSession { get; private set; }

    public static void Show() => PopupController.instance.ShowPopup(PopupIndex.DungeonDailyTierClearingPopup);

    /// <summary>Creates the icon of the daily bonus, which opens this popup.</summary>
    public static RoundButton NewMark(float radius) => new(Sign, radius, Colour.Earth.Farther(.1f)) { Name = "Daily mark", Clicked = Show };

    /// <summary>The popup is only destroyed when the game restarts.</summary>
    protected override void OnDestroyed() => HasOpenedThisSession = false;

    public override void OnSetup(IPopupParam? param)
    {
        var seal = FeatureUnlockAPI.IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING ? (SealKind?)null : SealKind.Locked;
        rewardItems.Show(Texts.General("dungeon_daily_tier_des"), ConfigController.DungeonConfig.DailyTierClearing.rewards, seal);
        RenderState();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        DungeonDailyTierClearingAPI.OnClearedQuantityChanged += OnDayChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        refreshTimer.StopTime();
        DungeonDailyTierClearingAPI.OnClearedQuantityChanged -= OnDayChanged;
    }

    void OnDayChanged(int cleared) => RenderState();

    void RenderState()
    {
        bool isUnlocked = FeatureUnlockAPI.IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING;
        float left = (float)(DungeonDailyTierClearingAPI.GetCurrentData().nextResetTime - TimerUtility.GetNow()).TotalSeconds;
        int tier = ConfigController.ConfigMechanicUnlockRequirement.dungeonTierToUnlockDungeonDailyTierClearing;
        amountText.Text = Texts.General("daily_limit", DungeonDailyTierClearingAPI.LeftToday);
        (unlockConditionText.On, unlockConditionText.Text) = (!isUnlocked, Texts.General("dungeon_daily_tier_unlock", NumberUtility.IntToRoman(tier)));
        refreshTimer.On = isUnlocked && left > 0;
        if (refreshTimer.On) refreshTimer.StartTime(left, left, Texts.General("reset_in"), " ", RenderState);
        if (!isUnlocked) return;
        HasOpenedThisSession = true;
        HasOpenedThisSessionChanged?.Invoke();
    }
}
