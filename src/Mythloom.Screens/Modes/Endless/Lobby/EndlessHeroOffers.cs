using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Buttons next to the selected hero: his first-clear reward, today's bonus, and the temporary level of an event's hero.</summary>
sealed class EndlessHeroOffers : Node
{
    const float Radius = 36;
    const MaterialIconKind BonusSign = SelectHeroUIElement.BonusSign, TrialSign = SelectHeroUIElement.EventSign;

    static readonly (string Key, NotiType Topic) BonusReminder = ("FIRST_TIME_REMIND_BONUS", NotiType.DailyRemindBonusCi);
    static readonly (string Key, NotiType Topic) TrialReminder = ("FIRST_TIME_REMIND_TEMP_ENHANCE", NotiType.DailyRemindTempEnhance);

    readonly PrepareEndlessView parent;
    readonly OfferMedal _firstClear, _bonus, _trial;
    readonly OfferBoard _bonusBoard = new("endless_bonus", BonusSign, Colour.Ember), _trialBoard = new("enhance_trial", TrialSign, Colour.Water);
    readonly HeroQuestRewardPreviewContainer _rewardPreview = new() { On = false };
    IDisposable? _listening;

    public EndlessHeroOffers(PrepareEndlessView parent)
    {
        (this.parent, Size) = (parent, default);
        Add(new Column { Anchor = Anchor.Top, Spacing = 70, Align = Anchor.Centre }.With(
            _firstClear = new("first_clear", MaterialIconKind.TreasureChest, Soul.Cursed.Key, Radius, PreviewReward, new Node()),
            _bonus = new("endless_bonus", BonusSign, Colour.Ember, Radius, OnShowBonusInfo, Dot(BonusReminder.Topic)),
            _trial = new("enhance_trial", TrialSign, Colour.Water, Radius, OnShowTempEnhanceInfo, Dot(TrialReminder.Topic))));
        Overlays.Add(_rewardPreview, _bonusBoard, _trialBoard);
    }

    /// <summary>Contains the popups of the buttons; to be added above the whole view.</summary>
    public Node Overlays { get; } = new() { Fill = true };

    int Hero => parent.selectHeroUIContainer.idCharacter;

    public void Refresh()
    {
        bool isOwned = OwnedHeroes.Find(Hero) != null, isBonus = DataEndlessModeAPI.BonusHeroes().Contains(Hero);
        _firstClear.On = isOwned && !EndlessEntry.IsClearedBy(Hero, parent.Difficulty);
        (_bonus.On, _trial.On) = (DataEndlessModeAPI.HasDailyBonus, isOwned && HeroTemporaryEnhanceHandler.CanTempEnhace(Hero));
        _firstClear.Show(isLit: true, 0);
        _bonus.Show(isBonus, isBonus ? (float)QuestnAchievementController.instance.TimeResetRemainning.TotalSeconds : 0);
        _trial.Show(TimedOffer.TempEnhance);
        foreach (var (key, topic) in new[] { BonusReminder, TrialReminder }) DataNotiTrigger.TriggerEventData(topic, Preferences.GetInt(key) == 0);
    }

    protected override void OnEnabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent += OnNewDay;
        _listening = DataTrigger.RegisterValueChange(TimedOffer.TempEnhance.RunningPath, _ => RefreshHeroes());
    }

    protected override void OnDisabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent -= OnNewDay;
        _listening?.Dispose();
    }

    static Node Dot(NotiType topic) => NewsMark.Of(topic);

    /// <summary>The selected hero can have lost his bonus or level, so the run doesn't start until the player can have seen it.</summary>
    void RefreshHeroes()
    {
        ClickJudge.OnChanged(parent);
        parent.selectHeroUIContainer.RefreshHeroInfo();
    }

    /// <summary>Closes an open offer to replace the bonus heroes, because the day has brought new ones.</summary>
    void OnNewDay()
    {
        _bonusBoard.Close();
        RefreshHeroes();
    }

    void MarkSeen(string reminder)
    {
        Preferences.SetInt(reminder, 1);
        Refresh();
    }

    void PreviewReward()
    {
        _rewardPreview.InitRewardPreview(EndlessEntry.FirstClearRewards(Hero, parent.Difficulty));
        _rewardPreview.Show(_firstClear, Anchor.Bottom);
    }

    void OnShowBonusInfo()
    {
        MarkSeen(BonusReminder.Key);
        var rules = ConfigController.ConfigEndlessBonus;
        int used = DataAPIController.GetData<int>(DataPath.ENDLESS_BONUS_TIME_REFRESHED_DAILY), left = rules.refreshCost.Count - used;
        _bonusBoard.Show(
            Texts.General("endless_bonus_des", rules.percentBonusCurrency),
            left > 0 ? Texts.General("endless_bonus_refresh", left, rules.refreshCost.Count) : Texts.General("offer_used_up"),
            left > 0 ? OnForceRefreshBonus : null,
            rules.refreshCost.GetSafe(used, 0) is > 0 and int fee ? Item.Currency(CurrencyType.PhoenixFeather, fee) : Item.Free);
    }

    void OnForceRefreshBonus()
    {
        if (DataEndlessModeAPI.TryRefreshGodBonusEndless()) RefreshHeroes();
    }

    void OnShowTempEnhanceInfo()
    {
        MarkSeen(TrialReminder.Key);
        var offer = TimedOffer.TempEnhance;
        int level = Math.Max(0, HeroTemporaryEnhanceHandler.GetHighestGodLevelWithSameTier(Hero) - 1);
        _trialBoard.Show(Texts.General("enhance_trial_des", level, offer.Hours, offer.PerDay, offer.LeftToday), offer, parent.OnShowEnhanceEffect);
    }
}
