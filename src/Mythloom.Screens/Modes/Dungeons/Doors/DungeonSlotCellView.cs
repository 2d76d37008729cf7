using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>A dungeon slot as a door: empty, closed, ajar with the hero's portrait, or open with the treasure. The pivot is at its foot.</summary>
sealed class DungeonSlotCellView : Button
{
    readonly Surface _face = new(static size => new DoorFace(size, DoorState.Empty, null, false));
    readonly TierIcon tierIcon = new(104) { Place = new(0, 268) };
    readonly TitleRibbon textSaveSlotIndex = new(size: 30) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 14) };
    readonly Tag textAttempt = new(size: 24, icon: MaterialIconKind.Candle) { Place = new(0, -226) };
    readonly CharacterIconView _hero = new(76) { Place = new(24, -40), Angle = -8 };
    readonly Emblem _treasure = new(MaterialIconKind.TreasureChest, Colour.Ember, 190) { Place = new(0, -60) };
    readonly Icon _plus = new(MaterialIconKind.KeyPlus, 110, Colour.Muted) { Place = new(0, -70) };
    readonly RoundButton hasDailyTierClearingRewardButton = DailyTierClearingPopup.NewMark(34);
    DungeonSlotStyle? _style;
    bool _isLit;

    public DungeonSlotCellView()
    {
        Size = DoorFace.DesignSize;
        Anchor = Anchor.Bottom;
        ClickSound = "press";
        HoverSound = "hover";
        hasDailyTierClearingRewardButton.Place = new(176, 190);
        Add(_face, _plus, _hero, _treasure, tierIcon, textAttempt, textSaveSlotIndex, hasDailyTierClearingRewardButton);
    }

    public DoorState Look { get; private set; }

    public static DoorState LookOf(DungeonModeRun? run) => run switch
    {
        null => DoorState.Empty,
        { isCleared: true } => DoorState.Open,
        { attempt.adventureData: null } => DoorState.Sealed,
        _ => DoorState.Ajar,
    };

    public static string GateName(int slot) => Texts.General("dungeon_gate", NumberUtility.IntToRoman(slot + 1));

    public void SetDungeonModeRun(int runIndex, DungeonModeRun? run)
    {
        Show(runIndex, LookOf(run), run?.mapConfigData.tier);
        hasDailyTierClearingRewardButton.On = run is { hasDailyTierClearingReward: true };
        textAttempt.On = Look is DoorState.Sealed or DoorState.Ajar;
        if (textAttempt.On) textAttempt.Text = Texts.General("dungeon_attempt_quantity", run!.attempt.amount);
        if (Look == DoorState.Ajar) _hero.Init(run!.attempt.adventureData!.characterInfo.id);
    }

    /// <summary>Shows the dungeon that a key would create in the slot.</summary>
    public void Preview(int runIndex, int tier)
    {
        Show(runIndex, DoorState.Sealed, tier);
        (hasDailyTierClearingRewardButton.On, textAttempt.On) = (false, true);
        textAttempt.Text = Texts.General("dungeon_attempt_quantity", ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(tier)!.attemptQuantity);
    }

    public void SetHighlight(bool isLit)
    {
        var (look, style) = (Look, _style);
        _isLit = isLit;
        _face.Show(size => new DoorFace(size, look, style, isLit));
    }

    void Show(int slot, DoorState look, int? tier)
    {
        Look = look;
        _style = tier is { } known ? UIThemeManager.GetStyleByDungeonTier(known) : null;
        textSaveSlotIndex.Text = GateName(slot);
        _plus.On = look == DoorState.Empty;
        _hero.On = look == DoorState.Ajar;
        _treasure.On = look == DoorState.Open;
        tierIcon.On = tier != null;
        if (tier != null) tierIcon.Setup(tier.Value, true);
        // Darkened for its small letters.
        textSaveSlotIndex.Dye(_style?.Dye.Mix(Colour.Ink, .35f) ?? Colour.Dusk);
        SetHighlight(_isLit);
    }
}
