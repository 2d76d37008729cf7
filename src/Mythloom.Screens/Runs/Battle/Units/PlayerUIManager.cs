using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Battle;

/// <summary>The displays of the hero: Health, Block, mana, earth essence, and for some heroes the button that changes their form.</summary>
public sealed class PlayerUIManager : UnitUIManager, IPlayerPanel
{
    /// <summary>From the drop of mana to the souls.</summary>
    static readonly (float Left, float Right, float UpperRight) EffectRoom = (170, 384, 384);

    readonly ManaDrop _txtMana;
    readonly UnitEarthEsscenceContainer earthEssenceObject;
    readonly FormSwitch _formSwitch;
    int _mana, _maxMana;

    /// <summary>Explains the sign that the hero or his second form will fall.</summary>
    readonly LinkKeywordTooltipTrigger _fallMeaning = new() { anchor = Anchor.BottomLeft };

    /// <summary>Explains the health bar, and the part of it that this changes.</summary>
    readonly LinkKeywordTooltipTrigger _healthMeaning;

    public PlayerUIManager(UnitFeedbackManager figure, ManaDrop mana) : base(figure, EffectRoom, "your_turn")
    {
        _txtMana = mana;
        Add(earthEssenceObject = new UnitEarthEsscenceContainer { Anchor = Anchor.BottomLeft, Place = new(132, 404) });
        _fallMeaning.InitData(Death);
        lethalObject.Add(_fallMeaning);
        lethalObject.Blocks = true;
        _healthMeaning = Explain(Health, TooltipData.Keyword("block"));
        infoRect.Add(_formSwitch = new FormSwitch(ChangeForm) { Place = new(186, 0), On = false });
    }

    [UnusedByGame]
    public string ManaText => _txtMana.Text;

    static TooltipData Death => new(GameConfig.GENERAL_LOCALIZE_TABLE, "", "doomed_des");

    static TooltipData Health => TooltipData.Keyword("health");

    static bool IsTutorial => GameManager.CurrentGameMode == GameMode.Tutorial;

    public void Init(float hp, float maxHp, int earth, int maxEarth)
    {
        OnShow();
        _mana = DataAPIController.GetData<int>(DataPath.CURRENT_MANA_DATA_CHARACTER);
        _formSwitch.On = !IsTutorial && DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT) > 0;
        earthEssenceObject.Init(earth, maxEarth);
        SetMaxHP(maxHp, hp);
        OnSetShield(DataAPIController.GetData<float>(DataPath.CURRENT_SHIELD_DATA_CHARACTER));
        WriteMana();
    }

    public override void SetMaxHP(float maxHp, float currentHp)
    {
        base.SetMaxHP(maxHp, currentHp);
        IngameUIController.instance.SetMaxHP(_maxHp, _currentHp);
    }

    public override void SetCurrentHP(float hp)
    {
        float before = _currentHp;
        base.SetCurrentHP(hp);
        if (before != _currentHp) IngameUIController.instance.OnHpChanged(_currentHp);
    }

    public void SetMana(int mana)
    {
        _mana = mana;
        WriteMana();
    }

    public void ChangeMana(int change) => SetMana(_mana + change);

    public void SetMaxMana(int mana)
    {
        _maxMana = mana;
        WriteMana();
    }

    public void ChangeMaxMana(int change) => SetMaxMana(change);

    public void ChangeEarth(int earth)
    {
        earthEssenceObject.On = true;
        earthEssenceObject.SetCurrent(earth);
    }

    public void ChangeMaxEarth(int earth)
    {
        earthEssenceObject.On = true;
        earthEssenceObject.SetMax(earth);
    }

    public void SetActiveEarthEssence(bool isActive) => earthEssenceObject.On = isActive;

    public void SetCostSwitchForm(bool isAffordable) => _formSwitch.ShowAffordable(isAffordable);

    public void SetCostSwitchForm(int cost) => _formSwitch.ShowCost(cost);

    public void ChangeFormDes(bool isUsingForm) => _formSwitch.Describe(isUsingForm);

    public void SetActiveChangeForm(bool isActive) => _formSwitch.SetAllowed(isActive);

    public void RemoveForm() => _formSwitch.On = false;

    public void SetPredictData(ExecutersPredictData? data)
    {
        FollowCard(data is not null, data?.turnAfterwards);
        if (data is null) UnPredict();
        else Preview(data.isOwnerDead, data.isOwnerDead ? 0 : data.shown.ownerLoss, data.shown.ownerBlock);
    }

    public void SetEnemyPredictData(ExecutersPredictData? data) => Turn = IsHerosTurn ? data : null;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        var turn = IsHerosTurn ? Turn : null;
        IsDoomed = turn is { isOwnerDead: true } or { isFormLost: true };
        ShowWhoFalls(isForm: turn is { isFormLost: true, isOwnerDead: false });
        ShowTurnCost(turn?.shown.ownerLoss ?? 0);
    }

    void ShowWhoFalls(bool isForm)
    {
        if (lethalObject.IsEnd != isForm) return;
        lethalObject.IsEnd = !isForm;
        _fallMeaning.InitData(isForm ? TooltipData.Keyword("second_life") : Death);
    }

    void ShowTurnCost(float cost)
    {
        healthBar.SetExpected(cost == 0 ? null : ShownPoints.Of(_currentHp) - cost);
        if (!predictContainer.ShowCost(cost)) return;
        _healthMeaning.InitData(cost == 0 ? [Health]
            : [Health, new(GameConfig.GENERAL_LOCALIZE_TABLE, "", cost > 0 ? "your_turn_loss" : "your_turn_health")]);
    }

    void ChangeForm()
    {
        GlobalTooltipController.TryHideTooltip();
        if (CombatController.instance.playerUnit.SwapFormSkin(out bool isUsingForm)) ChangeFormDes(isUsingForm);
    }

    /// <summary>Shows the maximum as well, except for turns whose mana is determined by a die.</summary>
    void WriteMana() => _txtMana.Text = _maxMana > 0 ? $"{_mana}/{_maxMana}" : $"{_mana}";
}
