using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>
/// The equipped skills of a hero in a row, his unique skill first. Hovering shows a skill's description. A click also offers to upgrade or reset the
/// skill; on an empty unlocked slot it asks for a skill to equip.
/// </summary>
public class HeroSkillEquippedContainer : Node, ITooltipShower, ITooltipPointerProcessor, ISkillTreeUICallback
{
    const int Slots = 3;

    const float Radius = 44, Gap = 40;

    readonly HeroSkillEquippedUI[] _skillEquippedUIs = [.. Enumerable.Range(0, Slots).Select(static index => new HeroSkillEquippedUI(index, Radius))];
    readonly HeroUniqueSkillEquippedUI _heroUniqueSkill = new(Radius) { On = false };
    readonly Node _skillInfoBtnContainer;
    readonly TextButton _upgrade, _reset;
    readonly SkillInfo tooltipContainer = new();
    readonly TooltipTrigger tooltip;
    (int ID, int Index) _skillSelectingData = (-1, -1);
    int _heroLevel, _idCharacter;
    bool _showUnlockTooltip;

    public HeroSkillEquippedContainer()
    {
        var row = Add(new Row { Spacing = Gap });
        row.SizeChanged += () => Size = row.Size;
        row.Add(_heroUniqueSkill);
        _heroUniqueSkill.Selected = OnSelectGodUniqueSkill;
        _heroUniqueSkill.Add(new Hint(this, () => Explain(_heroUniqueSkill.Id, LockOf(_heroUniqueSkill))));
        foreach (var slot in _skillEquippedUIs)
        {
            row.Add(slot).Selected = OnSelectEquippedSkill;
            slot.Add(new Hint(this,
                () => SkillOf(slot) > 0 || !slot.IsUnlocked || slot.IsEmptySkillInteractable ? Explain(SkillOf(slot), LockOf(slot)) : null));
        }

        Add(tooltipContainer);
        tooltipContainer.Add(tooltip = new TooltipTrigger());
        var buttons = tooltipContainer.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, 18), Spacing = Space.Medium });
        _skillInfoBtnContainer = buttons;
        buttons.Add(_upgrade = new TextButton("") { Size = new(168, 52), Clicked = OnSelectUpgrade });
        buttons.Add(_reset = new TextButton("") { Size = new(168, 52), Clicked = OnSelectReset });
    }

    /// <summary>Called when the hero's unspent skill points have changed.</summary>
    public Action? SkillPointsChanged { get; set; }

    /// <summary>False hides the buttons that upgrade and reset a skill.</summary>
    public bool HasButtons { get; init; } = true;

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.ScreenSpace;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.Custom;

    /// <param name="equippedSkill">Null for a hero the player does not own.</param>
    /// <param name="heroLevel">-1 for a hero the player does not own.</param>
    /// <param name="showUnlockTooltip">Locked slots say at which level they unlock.</param>
    /// <param name="unlockAllPassive">Unlocks all slots regardless of the level.</param>
    /// <param name="disableEmptySkillComponent">Hides slots that the hero does not have.</param>
    /// <param name="isEmptySkillInteractable">A click on an empty slot asks for a skill.</param>
    public void Setup(ConfigCharacterRecord cfCharacter, SkillTreeData?[]? equippedSkill, int heroLevel,
        bool showUnlockTooltip, bool unlockAllPassive, bool disableEmptySkillComponent, bool isEmptySkillInteractable)
    {
        _heroLevel = heroLevel;
        _idCharacter = cfCharacter.id;
        _showUnlockTooltip = showUnlockTooltip;
        _heroUniqueSkill.Init(cfCharacter.uniqueSkillID.x, heroLevel, cfCharacter.uniqueSkillID.y, disableEmptySkillComponent);
        foreach (var slot in _skillEquippedUIs)
        {
            slot.CharacterID = cfCharacter.id;
            bool isOwned = equippedSkill != null && slot.Index < equippedSkill.Length;
            slot.On = isOwned || equippedSkill == null || !disableEmptySkillComponent;
            if (isOwned) slot.Setup(equippedSkill![slot.Index]?.EndPathId ?? -1, unlockAllPassive ? int.MaxValue : heroLevel, isEmptySkillInteractable);
            else slot.Setup(-1, heroLevel, true);
            slot.HasNotice &= HasButtons;
        }
        SkillPointsChanged?.Invoke();
    }

    public void UpdateSkill(int skillId)
    {
        _skillSelectingData.ID = skillId;
        if (_skillSelectingData.Index >= 0) _skillEquippedUIs[_skillSelectingData.Index].Setup(skillId, _heroLevel, true);
        SkillPointsChanged?.Invoke();
    }

    public void OnSelectUpgrade()
    {
        GlobalTooltipController.TryHideTooltip();
        DataInventoryAPI.SetCharacterEquippedSkill(_idCharacter, _skillSelectingData.Index, this);
    }

    public void OnSelectReset()
    {
        GlobalTooltipController.TryHideTooltip();
        DataInventoryAPI.ResetSkillTree(_idCharacter, _skillSelectingData.Index, isSuccess =>
        {
            if (isSuccess) UpdateSkill(-1);
        });
    }

    public void Hide()
    {
        tooltip.Hide();
        Tweens.Kill(tooltipContainer);
        tooltipContainer.TweenScale(0, .1).OnRealTime().OnCompleted(() => tooltipContainer.On = false);
    }

    public bool IsInPos(ITooltipShower shower, Vector2 position) => tooltipContainer.Covers(position);

    protected override void OnDisabled()
    {
        GlobalTooltipController.HideTooltipOf(this);
        (tooltipContainer.On, tooltipContainer.Scale) = (false, Vector2.One);
    }

    /// <summary>Appends the unlock condition to a description on a dark background. Heroes join with level 0, so that is no condition.</summary>
    internal static string WithCondition(string text, int level) =>
        level < 1 ? text : Texts.Compose($"{text}\n\n{Tinted.Aside}{Texts.General("unlock_sub_class_condition", level)}");

    static int SkillOf(HeroSkillEquippedUI slot) => slot is { Index: 0, IsUnlocked: false } ? SkillTreeData.DEFAULT_SKILL_ID : slot.Id;

    /// <summary>The level that unlocks a slot; -1 when it is already unlocked.</summary>
    static int LockOf(HeroSkillEquippedUI slot) => slot.IsUnlocked ? -1 : HeroSkillEquippedUI.LevelToUnlock(slot.Index);

    static int LockOf(HeroUniqueSkillEquippedUI slot) => slot.IsUnlocked ? -1 : slot.LevelUnlock;

    TooltipData Explain(int idSkill, int levelUnlock)
    {
        var record = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(idSkill);
        string text = record != null ? record.Description : levelUnlock > 0 ? "" : Texts.General("skill_place_des");
        // Players see levels counted from 0, the tables count from 1.
        if (levelUnlock > 0 && _showUnlockTooltip) text = WithCondition(text, levelUnlock - 1);
        string name = record == null ? Texts.General("skill_place") : record.Name;
        return TooltipData.Plain(name, text.TrimStart('\n'));
    }

    void OnSelectEquippedSkill(HeroSkillEquippedUI slot)
    {
        int skill = SkillOf(slot);
        if (skill <= 0 && slot.IsUnlocked)
        {
            _skillSelectingData = (skill, slot.Index);
            DataInventoryAPI.EquippedNewCharacterSkill(_idCharacter, slot.Index, this);
            return;
        }
        if (!Register(_skillSelectingData.Index == slot.Index)) return;
        _skillSelectingData = (skill, slot.Index);
        ShowSkillInfo(skill, slot, LockOf(slot), canChange: HasButtons && slot.IsUnlocked);
    }

    void OnSelectGodUniqueSkill(HeroUniqueSkillEquippedUI slot)
    {
        if (!Register(_skillSelectingData.ID == slot.Id)) return;
        _skillSelectingData = (slot.Id, -1);
        ShowSkillInfo(slot.Id, slot, LockOf(slot), canChange: false);
    }

    /// <summary>Returns false for a second click on the same skill, which closes its tooltip.</summary>
    bool Register(bool isSame)
    {
        if (GlobalTooltipController.RegisteredTooltip(this, this)) return true;
        if (isSame) return false;
        GlobalTooltipController.TryHideTooltip();
        return GlobalTooltipController.RegisteredTooltip(this, this);
    }

    void ShowSkillInfo(int idSkill, Node slot, int levelUnlock, bool canChange)
    {
        Tweens.Kill(tooltipContainer);
        _skillInfoBtnContainer.On = canChange;
        (_upgrade.Caption.Text, _reset.Caption.Text) = (Texts.General("upgrade_skill"), Texts.General("reset_skill"));
        var meaning = Explain(idSkill, levelUnlock);
        tooltipContainer.Show(meaning.header, meaning.content, hasButtons: canChange);
        tooltipContainer.ScreenPlace = slot.ScreenPlace + new Vector2(0, Radius + Space.Large) * Layers.CanvasScale;
        (tooltipContainer.On, tooltipContainer.Scale) = (true, Vector2.Zero);
        tooltipContainer.TweenScale(1, .05).OnRealTime().OnCompleted(() => tooltip.SetImmediately(tooltipContainer.Named));
    }

    /// <summary>Shows a slot's tooltip on hover, unless a click has opened the one with buttons.</summary>
    sealed class Hint(HeroSkillEquippedContainer owner, Func<TooltipData?> meaning) : LinkKeywordTooltipTrigger
    {
        public override void OnPointerEnter(PointerTouch touch)
        {
            InitData(GlobalTooltipController.IsCurrent(owner) ? null : meaning());
            base.OnPointerEnter(touch);
        }

        protected override void OnWake()
        {
            base.OnWake();
            ((Button)Parent!).StateChanged += state =>
            {
                if (state == ControlState.Pressed) Hide();
            };
        }
    }

    sealed class SkillInfo : TooltipPanel
    {
        const float ButtonRoom = 70;

        public SkillInfo() : base(400)
        {
            Catches = true;
            Blocks = true;
            On = false;
            Pivot = Anchor.Bottom;
        }

        public List<TooltipData> Named => Content.GetTooltipData();

        public void Show(string title, string text, bool hasButtons)
        {
            Show(title, text, Colour.Brass);
            if (hasButtons) Height += ButtonRoom;
        }
    }
}
