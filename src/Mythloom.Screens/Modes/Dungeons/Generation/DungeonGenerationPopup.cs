using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Selects the tier of a new dungeon, with a preview of the door and of the possible rewards.</summary>
public sealed class DungeonGenerationPopup : InnerPopup
{
    const float Right = 470;

    readonly DungeonTierScroller tierScroller;
    readonly DungeonSlotCellView _door = new() { Place = new(-90, 250), Scale = new(.82f), Blocks = false };
    readonly Label descriptionText = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.Bottom, Place = new(-90, 44), Size = new(530, 160), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly DungeonGenerationRewardContainer rewardContainer = new(560) { Anchor = Anchor.Top, Place = new(Right, -72) };
    readonly TextButton buttonOpen = new("", isCall: true, MaterialIconKind.KeyVariant)
    {
        Name = "Open dungeon", Anchor = Anchor.Bottom, Place = new(Right, 48), Size = new(560, 100),
    };
    readonly DarkButton containerTierIsLocked;
    PopupParam? _popupParam;
    Item _selectedKey;
    int _slot, _selectedTier;

    public DungeonGenerationPopup() : base(new(1600, 860), "dungeon_generate_title")
    {
        buttonOpen.Clicked = ButtonOpen_OnClick;
        tierScroller = new(OnSelect) { Anchor = Anchor.Left, Place = new(Space.Huge, -10) };
        containerTierIsLocked = new("", MaterialIconKind.Lock, UnlockRequirement)
        {
            Name = "Tier locked", Anchor = Anchor.Bottom, Place = buttonOpen.Place, Size = buttonOpen.Size,
        };
        Panel.Add(tierScroller, _door, descriptionText, rewardContainer, buttonOpen, containerTierIsLocked);
    }

    public void Show(PopupParam param)
    {
        _popupParam = param;
        _slot = param.slot;
        _selectedKey = param.keys[0];
        Open();
        tierScroller.Load();
    }

    /// <summary>Selects the key to use instead of the first one. While there is only one kind of key, the popup offers no choice.</summary>
    [UnusedByGame]
    public void SelectItem(Item item) => _selectedKey = item;

    public override void Hide()
    {
        if (_popupParam is not { } param) return;
        _popupParam = null;
        Close();
        param.onClose();
    }

    /// <summary>Sends the request before closing, while the day of the bonus is still fixed.</summary>
    void ButtonOpen_OnClick()
    {
        _popupParam?.onRequestGenerated(new(_selectedKey, _selectedTier));
        Hide();
    }

    void OnSelect(ConfigDungeonTierRecord record)
    {
        _selectedTier = record.tier;
        bool isUnlocked = DungeonModeDataAPI.IsTierUnlocked(record.tier);
        string description = Texts.General("dungeon_tier_description", NumberUtility.IntToRoman(record.tier), record.monsterEnhanceLevel,
            record.generalCurseQuantity + record.mapCurseQuantity, record.bannedClassQuantity);
        descriptionText.Text = Texts.Compose($"{WhomItIsMeantFor(record)}\n{description}");
        (buttonOpen.On, containerTierIsLocked.On) = (isUnlocked, !isUnlocked);
        (buttonOpen.Caption.Text, containerTierIsLocked.Caption.Text) = (Texts.General("dungeon_open_btn"), UnlockRequirement());
        _door.Preview(_slot, record.tier);
        _door.SetHighlight(isUnlocked);
        rewardContainer.InitData(
            record.tier == DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier ? record.firstClearRewardItems : [],
            DungeonDailyTierClearingAPI.HasBonusTierClearingRewards(record.tier) ? ConfigController.DungeonConfig.DailyTierClearing.rewards : [],
            record.GetTierWinRewardItems());
    }

    /// <summary>Names the Rare heroes, whom every player has, or the lowest rarity that can reach the recommended level.</summary>
    static string WhomItIsMeantFor(ConfigDungeonTierRecord record)
    {
        int tier = (int)CharacterTier.Rare;
        while (tier < record.recommendedEnhance.Length && record.recommendedEnhance[tier - 1] >= GameConfig.instance.GetMaxEnhanceLevel(tier)) tier++;
        return Texts.General("dungeon_tier_meant_for", tier, record.recommendedEnhance.GetSafe(tier - 1, 0));
    }

    string UnlockRequirement() => Texts.General("clear_dungeon_tier_x_to_unlock", NumberUtility.IntToRoman(Math.Max(_selectedTier - 1, 1)));

    /// <param name="keys">At least one.</param>
    /// <param name="onRequestGenerated">Called at most once.</param>
    public sealed record PopupParam(int slot, IReadOnlyList<Item> keys, Action<DungeonGeneratingRequestEventArgs> onRequestGenerated, Action onClose);

    public readonly record struct DungeonGeneratingRequestEventArgs(Item key, int dungeonTier);
}
