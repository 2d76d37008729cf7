using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Opens the daily bonus. It shows how many are left today, or a lock.</summary>
sealed class DungeonDailyTierClearingButton : Button
{
    const float Radius = 50;

    readonly RoundButton glow = DailyTierClearingPopup.NewMark(Radius);
    readonly RoundButton darkMask = new(DailyTierClearingPopup.Sign, Radius, Colour.Night, Metals.Iron) { Clicked = DailyTierClearingPopup.Show };
    readonly Tag amountText = new(size: 20) { Place = new(0, -Radius + Space.Hair) };
    readonly NewsMark noti = new(isReward: false) { Place = new(Radius * .75f) };

    public DungeonDailyTierClearingButton()
    {
        Size = new(2 * Radius);
        ClickSound = "press";
        Clicked = DailyTierClearingPopup.Show;
        darkMask.Add(new Seal(18, SealKind.Locked) { Place = new(Radius * .7f, -Radius * .7f) });
        Add(glow, darkMask, amountText, noti, Title);
    }

    public EqualLabel Title { get; } = GateButton.PutBelow(new(Theme.Type.Carved(28), Texts.General("dungeon_daily_title")) { Wraps = false });

    protected override void OnEnabled()
    {
        if (DataAPIController.IsModelNull) return;
        Render();
        DailyTierClearingPopup.HasOpenedThisSessionChanged += Render;
        DungeonDailyTierClearingAPI.OnUnlocked += Render;
        DungeonDailyTierClearingAPI.OnClearedQuantityChanged += OnCountChanged;
    }

    protected override void OnDisabled()
    {
        DailyTierClearingPopup.HasOpenedThisSessionChanged -= Render;
        DungeonDailyTierClearingAPI.OnUnlocked -= Render;
        DungeonDailyTierClearingAPI.OnClearedQuantityChanged -= OnCountChanged;
    }

    void OnCountChanged(int cleared) => Render();

    void Render()
    {
        bool isUnlocked = FeatureUnlockAPI.IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING;
        glow.On = isUnlocked;
        amountText.On = isUnlocked;
        darkMask.On = !isUnlocked;
        noti.On = isUnlocked && !DailyTierClearingPopup.HasOpenedThisSession;
        amountText.Text = $"{DungeonDailyTierClearingAPI.LeftToday}/{ConfigController.DungeonConfig.DailyTierClearing.clearedQuantityEachDay}";
    }
}
