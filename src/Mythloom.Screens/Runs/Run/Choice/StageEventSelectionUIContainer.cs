using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Run;

/// <summary>
/// An option for the next stage: an enemy, an event, money, or a wall. On hover it is enlarged and shows its button; a double click also
/// chooses it.
/// </summary>
public sealed class StageEventSelectionUIContainer : Node, IHoverHandler, IClickHandler
{
    const float RestScale = .9f, Forward = 1.08f, Sunk = -100;
    const double Sliding = .3, Growing = .15, Shrinking = .1, DoubleClick = .4;

    /// <summary>The upper right corner of the information button, from the middle of the upper edge.</summary>
    static readonly Vector2 InfoPlace = new(214, -12);

    readonly StageEventView _parent;

    /// <summary>Grows downwards, so that the information button can stay under the pointer.</summary>
    readonly Node _body = new() { Anchor = Anchor.Top, Size = new(464, 768), Catches = true };

    readonly Surface _glow = new(static size => new OfferGlow(size)), _board = new(static size => new OfferFace(size, StageDye.Safe, Metals.Copper));
    readonly FigureWindow _window = new() { Anchor = Anchor.Top, Place = new(0, -60), Size = new(420) };
    readonly Picture headerIcon = new() { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -26), Size = new(98) };
    readonly Label _name = new(Theme.Type.Carved(48))
    {
        Anchor = Anchor.Top, Place = new(0, -502), Size = new(414, 68), Align = Anchor.Centre, Wraps = false, AutoSize = (26, 48),
    };
    readonly Label _text = new(Theme.Type.Body with { Size = 27 })
    {
        Anchor = Anchor.Top, Place = new(0, -574), Size = new(400, 118), Align = Anchor.Centre, AutoSize = (18, 27),
    };
    readonly Surface _dark = new(static size => new OfferShade(size));
    readonly Surface questNoti = new(static size => new QuestRibbonFace(size))
    {
        Anchor = Anchor.TopLeft, Pivot = Anchor.Top, Place = new(52, 8), Size = new(60, 100),
    };
    readonly CurrencyUIHeader currencyUI = new(CurrencyType.Coin, 44)
    {
        inventoryAddess = InventoryAddess.Adventure, Words = "your_coins", Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -478), Blocks = false,
        On = false,
    };
    readonly Tag _kind = new(size: 24) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -478), MostWidth = 440 };
    readonly RoundButton btnInfo;
    readonly TextButton selectButton;
    int _id;
    bool _isSelected = true, _isPreviewed, _isHovered, _isShowVisualGroup, _isTaken;
    double _clickedAt = double.NegativeInfinity;

    internal StageEventSelectionUIContainer(StageEventView parent, int index)
    {
        _parent = parent;
        GetIndex = index;
        Name = $"Offer {index}";
        Anchor = Anchor.Centre;
        Size = _body.Size;
        btnInfo = new(MaterialIconKind.InformationVariant, 28) { Name = $"Information {index}", Pivot = Anchor.TopRight, Clicked = ClickInfo };
        btnInfo.Add(new LinkKeywordTooltipTrigger()).InitData(new TooltipData(GameConfig.GENERAL_LOCALIZE_TABLE, "enemy_sheet", "enemy_sheet_hint"));
        selectButton = new("", isCall: true) { Name = "Choose offer", Anchor = Anchor.Bottom, Place = new(0, -26), Size = new(300, 88), Clicked = OnSelect };
        _glow.Blocks = false;
        Add(_body.With(_glow, _board, _window.With(_dark), headerIcon, _kind, _name, _text, questNoti, currencyUI, btnInfo, selectButton));
    }

    public int GetIndex { get; }

    public Node InfoButton => btnInfo;

    public StageEventType EventType { get; private set; }

    /// <summary>Null if it is not a battle.</summary>
    public ConfigCharacterRecord? Enemy =>
        IsBattle ? ConfigController.ConfigCharacter.GetRecordByKeySearch(ConfigController.ConfigMonsterData.GetRecordByKeySearch(_id)!.idCharacter) : null;

    /// <summary>Walls and emptied chests cannot be chosen.</summary>
    public bool CanBeTaken => Refusal is null;

    /// <summary>Whether its entry animation has ended and nothing was chosen yet.</summary>
    [UnusedByGame]
    public bool IsReady => Active && !_isSelected;

    string? Refusal => EventType == StageEventType.Block ? "wall_des" : EventType == StageEventType.ConvertReward && _id == 0 ? "looted" : null;

    bool IsBattle => EventType is StageEventType.Monster or StageEventType.EliteMonster && _id > 0;

    bool IsMerchant => EventType is StageEventType.Merchant or StageEventType.MerchantCardOnly;

    public void Init(StageEventType eventType, int specialId, bool isShowVisualGroup)
    {
        EventType = eventType;
        _id = specialId;
        _isShowVisualGroup = isShowVisualGroup;
        _window.Scenery = _parent.Scenery;
        _isSelected = true;
        _isPreviewed = false;
        _isTaken = false;
        Tweens.Kill(_body);
        Tweens.Kill(_glow);
        _body.Alpha = 0;
        _body.Scale = new(RestScale);
        HoldInfoButton();
        _glow.Alpha = 0;
        selectButton.On = false;
        btnInfo.On = IsBattle;
        _kind.On = IsBattle;
        currencyUI.On = IsMerchant;
        questNoti.On = false;
        _dark.On = !CanBeTaken;
        selectButton.Caption.Text = Texts.General(eventType == StageEventType.ConvertReward ? "take_loot" : "choose_stage");
        if (IsBattle) ShowMonster(ConfigController.ConfigMonsterData.GetRecordByKeySearch(_id)!);
        else ShowEvent();
    }

    public void OnShow(double delay = 0)
    {
        _body.Place = new(0, Sunk);
        _body.TweenAlpha(1, Sliding).Delay(delay);
        _body.TweenPlaceY(0, Sliding).Ease(Eases.OutCubic).Delay(delay).OnCompleted(Listen);
    }

    public void Refresh(StageEventType eventType, int specialId)
    {
        Init(eventType, specialId, _isShowVisualGroup);
        OnShow();
    }

    /// <summary>Moves the chosen option forward and the others down.</summary>
    public void OnHide(double seconds)
    {
        (_isSelected, selectButton.On) = (true, false);
        Tweens.Kill(_body);
        _body.TweenAlpha(0, seconds).Ease(_isTaken ? Eases.InCubic : Eases.OutCubic);
        if (_isTaken) _body.TweenScale(Forward, seconds);
        // The chosen option grows from its middle, because below it there is no room.
        _body.TweenPlaceY(_isTaken ? (Forward - 1) * _body.Height / 2 : Sunk, seconds);
    }

    public void OnPointerEnter(PointerTouch touch)
    {
        _isHovered = true;
        Preview();
    }

    public void OnPointerExit(PointerTouch touch)
    {
        _isHovered = false;
        OnDeselect();
    }

    public void OnClick(PointerTouch touch)
    {
        if (_isSelected) return;
        if (Refusal is { } why)
        {
            FlashNoti.ShowPopup(Texts.Keyword(why));
            AudioController.instance.PlayAudioCueSO("refuse");
        }
        else if (Clock.RealTime - _clickedAt <= DoubleClick) OnSelect();
        _clickedAt = Clock.RealTime;
    }

    public void OnDeselect()
    {
        if (!_isSelected && _isPreviewed) SetPreviewed(false);
    }

    /// <summary>Has an effect only once each time the options are shown.</summary>
    public void OnSelect()
    {
        if (_isSelected || !CanBeTaken) return;
        _isSelected = true;
        _isTaken = true;
        selectButton.On = false;
        AudioController.instance.PlayAudioCueSO("map_step");
        _parent.OnSelect(GetIndex);
    }

    public void ClickInfo()
    {
        if (_isSelected || BaseGameplayMode.instance is not { } mode || EventType.ToEnemyTier() is not { } tier) return;
        PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfMonster(_id, tier, mode.DiffLevel, mode.MonsterEnhanceLevel));
    }

    void Listen()
    {
        _isSelected = false;
        if (_isHovered) Preview();
    }

    void Preview()
    {
        if (_isSelected || _isPreviewed || !CanBeTaken) return;
        _parent.OnClickOn(this);
        SetPreviewed(true);
        AudioController.instance.PlayAudioCueSO("SFX_HOVER_PAPER");
    }

    void SetPreviewed(bool isPreviewed)
    {
        _isPreviewed = selectButton.On = isPreviewed;
        Tweens.Kill(_body);
        Tweens.Kill(_glow);
        _body.TweenScale(isPreviewed ? 1 : RestScale, isPreviewed ? Growing : Shrinking).OnUpdated(HoldInfoButton);
        _glow.TweenAlpha(isPreviewed ? 1 : 0, isPreviewed ? Growing : Shrinking);
    }

    /// <summary>Keeps the information button in its place on the screen while the option grows or shrinks.</summary>
    void HoldInfoButton() => btnInfo.LocalPlace = InfoPlace * RestScale / _body.Scale;

    void ShowMonster(ConfigMonsterDataRecord monster)
    {
        int character = monster.idCharacter;
        bool isElite = EventType == StageEventType.EliteMonster;
        Dye(isElite ? StageDye.Elite : StageDye.Fight, isElite ? Metals.Gold : Metals.Copper);
        headerIcon.Art = StageEventIconCollection.GetSpriteSet(EventType, false).Data.icon;
        _kind.Text = Texts.General(!isElite ? "offer_battle" : ConfigCharacter.IsNotNPC(character) ? "offer_trial" : "offer_elite");
        _window.ShowFigure(character);
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(character);
        string habit = CharacterNameLocalizer.HabitOf(character);
        _text.Text = monster.ActsFirst ? Texts.Compose($"<b>{Tinted.Text(Texts.General("strikes_first"), Colour.Lamp)}</b>\n{habit}") : habit;
        if (!WorldInformation.IsEnemyRelatedToQuest(character)) return;
        (questNoti.On, questNoti.Scale) = (true, Vector2.Zero);
        questNoti.TweenScale(1, Sliding).Ease(Eases.OutBack).Delay(Sliding);
    }

    void ShowEvent()
    {
        var (shown, data) = StageEventIconCollection.GetSpriteSet(IsMerchant ? StageEventType.Merchant : EventType, _isShowVisualGroup);
        var dye = shown switch { StageEventType.MysteryMist => StageDye.Mist, StageEventType.DangerousZone => StageDye.Danger, _ => StageDye.Safe };
        Dye(CanBeTaken ? dye : Colour.Dusk, CanBeTaken ? Metals.Copper : Metals.Iron);
        headerIcon.Art = data.icon;
        _name.Text = Texts.General($"{data.keyLocalize}_title");
        _text.Text = Refusal is { } why ? Texts.Keyword(why) : Texts.General($"{data.keyLocalize}_des");
        if (IsMerchant) _window.ShowFigure(ConfigCharacter.Merchant);
        else _window.ShowEmblem(data.contentTexture);
    }

    void Dye(SKColor dye, SKColor[] metal) => _board.Show(size => new OfferFace(size, dye, metal));
}
