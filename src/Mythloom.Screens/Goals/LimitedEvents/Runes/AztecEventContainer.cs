using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Home;
using Mythloom.Screens.Information;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The runes of an event in the look of a <see cref="RuneStyle"/>, with the quests and the reward of the selected one.</summary>
public class AztecEventContainer : LimitedEventContainer
{
    const float BoardWidth = 1130;

    readonly RuneStyle _style;
    readonly EventScene _scene;
    readonly LimitedEventRuneContainer runeContainer;
    readonly EventQuestContainer questContainer;
    readonly LimitedEventQuestStackReward stackReward;
    readonly ClaimAllButton _claimAll;
    readonly TextButton _summon;
    readonly Label _story = new(Theme.Type.Body with { Colour = Colour.Muted })
    {
        Anchor = Anchor.BottomLeft, Place = new(48, 30), Size = new(420, 70), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
    };

    readonly TimerCountdown _dailyCountdown = new(Theme.Type.Strong with { Size = 24 })
    {
        Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(BoardWidth / 2, 186), Wraps = false,
    };

    int _currentIndex;

    public AztecEventContainer(EventType eventType, RuneStyle style, EventScene scene) : base(eventType)
    {
        (_style, _scene) = (style, scene);
        runeContainer = new(style, OnManuallySwapQuestIndex) { Anchor = Anchor.Top, Place = new(0, 190), Size = new(BoardWidth, 190) };
        questContainer = new(BoardWidth - Space.Huge, 98, quest => TryClaimQuest(quest.Index)) { Anchor = Anchor.Top, Place = new(0, -20), Height = 542 };
        stackReward = new(style, ClaimRewardStack, OnManuallySwapQuestIndex)
        {
            Anchor = new(EventScene.PictureSide, 0), Pivot = Anchor.Bottom, Place = new(0, 22),
        };
        _claimAll = new("Claim all", TryClaimAllQuest, isCall: false) { Anchor = Anchor.BottomRight, Place = new(-Space.Huge, 30), Size = new(270, 70) };
        _summon = new("", icon: MaterialIconKind.StarShooting)
        {
            Name = "To the banner", Anchor = Anchor.BottomRight, Place = new(-330, 30), Size = new(310, 70), Dye = Colour.Ember, Clicked = OnClickGoToGacha,
            On = style.HasSummon,
        };
        var board = new Panel { Anchor = new(EventScene.BoardSide, .5f), Pivot = Anchor.Centre, Place = new(0, -174), Size = new(BoardWidth, 686) };
        Add(scene, stackReward, board.With(runeContainer, questContainer, _dailyCountdown, _story, _summon, _claimAll));
    }

    public override MaterialIconKind Sign => _style.Glyphs[0];
    public override bool IsNeedToShowInfo => _style.HasInfo;
    public override CurrencyType? Purse => _style.HasPurse ? _style.Currency ?? base.Purse : null;

    protected override bool HasReward => EventAPI!.GetUnClaimRuneQuest().Zip(EventAPI.GetUnClaimStackReward(), static (quest, stack) => quest || stack)
        .Where((isWaiting, rune) => isWaiting && EventAPI.IsRuneQuestUnlock(rune)).Any();

    string HeroName => CharacterNameLocalizer.GetCharacterNameLocalized(EventAPI!.MainCharacter);

    public override string TabEventName() => Texts.General(_style.Title, HeroName);

    public override Task ReadAhead() => _scene.ReadAhead(EventAPI!);

    public override void OnSetup(int[] indexes)
    {
        _story.Text = Texts.General(_scene.Story);
        _summon.Caption.Text = Texts.General("event_summon", HeroName);
        _currentIndex = indexes[0];
        Show(keepPlace: false);
    }

    public override void OnHide() => _dailyCountdown.StopTime();

    public override void Refresh() => Show(keepPlace: true);

    public override void ShowInfo() => OnShowInfoGod();

    /// <summary>Selects a rune. An invalid index is ignored.</summary>
    public void OnManuallySwapQuestIndex(int index)
    {
        if (index == _currentIndex || index < 0 || index >= EventAPI?.Runes.RuneCount) return;
        _currentIndex = index;
        Show(keepPlace: false);
    }

    public void OnShowInfoGod()
    {
        if (PlayerInfomationPopupParam.OfCharacter(EventAPI!.MainCharacter) is { } hero) PlayerInfomationPopup.Show(hero);
    }

    public void OnClickGoToGacha()
    {
        var banner = ConfigController.ConfigGachaBanner.Records.FirstOrDefault(row => row.pityItem.id == EventAPI?.MainCharacter);
        Gates.Summon.TryEnter(new(GachaBannerType.LimitedBanner, banner?.id ?? -1));
    }

    void TryClaimQuest(int index)
    {
        if (_style.ClaimsAllAtOnce) TryClaimAllQuest();
        else if (_currentIndex == 0) Claim(running => running.TryClaimRewardDaily(index, out _, out _, out _));
        else Claim(running => running.TryClaimRewardGod(_currentIndex - 1, index, out _, out _, out _, out _));
    }

    void TryClaimAllQuest() => Claim(running =>
        _currentIndex == 0 ? running.TryClaimAllDailyQuest(out _, out _) : running.TryClaimAllGodQuestOfStack(_currentIndex - 1, out _, out _, out _));

    void ClaimRewardStack() => Claim(running => _currentIndex == 0 ? running.TryClaimDailyQuestStack() : running.TryClaimRewardHeroQuestStack(_currentIndex));

    void Claim(Func<NorseEventAPI, bool> claim)
    {
        if (EventAPI is not { } running || !claim(running)) return;
        DataNotiTrigger.TriggerEventData(NotiType.LimitedHeroEventStackRewardNoti,
            new MissionPassEventNotiData(eventType, _currentIndex, running.GetUnClaimStackReward()[_currentIndex]));
    }

    void Show(bool keepPlace)
    {
        if (EventAPI is not { } running) return;
        bool isOpen = running.IsRuneQuestUnlock(_currentIndex);
        _scene.Show(running);
        runeContainer.Show(running, _currentIndex);
        stackReward.OnSetup(running, _currentIndex);
        bool[]? claimed = isOpen ? running.Runes.GetStack(_currentIndex).questClaimed : null;
        questContainer.Setup(running.RuneQuest(_currentIndex) ?? running.DailyQuest, claimed, keepPlace);
        _claimAll.Show(isOpen && running.GetUnClaimRuneQuest()[_currentIndex]);
        _dailyCountdown.On = _currentIndex == 0;
        TimerUtility.DailyCounting(_dailyCountdown, Tinted.Text(Texts.General("reset_in"), Colour.Brass));
    }
}
