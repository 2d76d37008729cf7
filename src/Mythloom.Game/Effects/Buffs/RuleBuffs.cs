using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Cards that act when drawn act twice.</summary>
public sealed class ZuesBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.drawManager.SetDoubleActiveActiveWhenDraw();

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.drawManager.RemoveDoubleActiveActiveWhenDraw();
    }
}

/// <summary>
/// From ten stacks on, an odd number forbids attack cards and an even number defence cards. The icon shows which. The buff brings the passive that melts it,
/// because not every card and monster that gives ice gives that too.
/// </summary>
public sealed class FreezeBuff : BuffBehavior
{
    const int Thaw = 30100;

    static readonly string ThawKey = StringUtility.ToPassiveKey(Thaw);

    string _keyIcon = "";

    public override string? KeyIcon => _keyIcon;

    public override void RecalculateBuff()
    {
        parent.SetFreeze(CurrentStack);
        string icon = CurrentStack < UnitIngame.FreezeLimit ? "freeze" : int.IsOddInteger(CurrentStack) ? "freeze_atk" : "freeze_def";
        if (icon == _keyIcon) return;
        _keyIcon = icon;
        parent.AddLog(UnitChange.UpdateEffectIcon(parent, this));
    }

    protected override void OnInit()
    {
        if (!parent.passiveManager.ContainPassive(ThawKey)) parent.passiveManager.InitPassive(parent, Thaw, 1, EffectSource.General);
    }

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.SetFreeze(0);
    }
}

/// <summary>Forbids one card type; the record's strength holds the type.</summary>
public sealed class FreezeCardBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.FreezeCardType((CardType)(int)dataConfig.strength);

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.UnFreezeCardType((CardType)(int)dataConfig.strength);
    }
}

/// <summary>Forbids cards that are paid with one energy; the record's strength holds the energy.</summary>
public sealed class FreezeCardCostBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.FreezeCardCostType((CardCostType)(int)dataConfig.strength);

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        (parent as UnitIngame)?.UnFreezeCardCostType((CardCostType)(int)dataConfig.strength);
    }
}

public sealed class HadesBlessingBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.SetImmuneToNegativeEffect(true);

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        // Another one may last longer.
        parent.SetImmuneToNegativeEffect(parent.passiveManager.GetCurrent().buffs.Values.Any(static buff => buff is HadesBlessingBuff { Disposed: false }));
    }
}

public sealed class SetMinimumManaCostBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.drawManager.MinimumManaCost = (int)dataConfig.strength;

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.drawManager.MinimumManaCost = 0;
    }
}

/// <summary>A buff that registers something with its unit once, when it is added or loaded.</summary>
public abstract class RegisteringBuff : BuffBehavior
{
    protected override void OnInit() => Register();

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        Unregister();
    }

    protected abstract void Register();

    protected abstract void Unregister();
}

/// <summary>Changes the damage type of hits. Parameters: the element (below 0 for all), the new damage type.</summary>
public sealed class OutputDamageTypeConverBuff : RegisteringBuff
{
    protected override void Register() => parent.RegisterDamageConverter(Converter);

    protected override void Unregister() => parent.UnRegisterDamageConverter(Converter);

    DamageType Converter(DamageElemental element, DamageType damageType) => Whole(0) >= 0 && (int)element != Whole(0) ? damageType : (DamageType)Whole(1);
}

/// <summary>Changes the element of hits. Parameters: the new element, then the stats whose elements are replaced.</summary>
public sealed class OutputDamageElemetalTypeConverBuff : RegisteringBuff, IConverter<DamageElemental>
{
    protected override void Register() => parent.outputDamageManager.RegisterConvertDamageElemental(this);

    protected override void Unregister() => parent.outputDamageManager.UnregisterConvertDamageElemental(this);

    public DamageElemental Converter(DamageElemental type)
    {
        if (type == DamageElemental.NotFound) return type;
        int stat = (int)DamageUtility.ElementalTypeToStatType(type);
        for (int i = 1; i < dataConfig.parameter.Count; i++)
        {
            if (Whole(i) == stat) return (DamageElemental)Whole(0);
        }
        return type;
    }
}

/// <summary>Turns souls into another type. Parameters: the soul type (-1 for all), the new type, the order among such buffs.</summary>
public sealed class ComboConvertBuff : RegisteringBuff, IConverter<ComboType>
{
    protected override void Register() => parent.RegisterComboConverter(Whole(2), this);

    protected override void Unregister() => parent.UnRegisterComboConverter(Whole(2), this);

    public ComboType Converter(ComboType type) => Whole(0) == -1 || Whole(0) == (int)type ? (ComboType)Whole(1) : type;
}

/// <summary>For every second card. Parameters: above 0 for odd cards, the souls' new type, the order among such buffs, extra souls.</summary>
public sealed class ComboConvertBaseOnEvenCardPlayedBuff : RegisteringBuff, IConverter<ComboType>, IBonus
{
    public override (int Done, int Needed)? Progress => ((parent.CardPlayedInTurn + (Number(0) > 0 ? 1 : 0)) % 2, 2);

    bool IsItsPlay => Progress is (1, _);

    protected override void Register()
    {
        parent.RegisterComboConverter(Whole(2), this);
        if (Whole(3) > 0) parent.RegisterComboBonus(this);
    }

    protected override void Unregister()
    {
        parent.UnRegisterComboConverter(Whole(2), this);
        if (Whole(3) > 0) parent.UnRegisterComboBonus(this);
    }

    public ComboType Converter(ComboType type) => IsItsPlay && !(Disposed && parent.self == TargetType.Enemy) ? (ComboType)Whole(1) : type;

    public int GetBonus() => IsItsPlay ? Whole(3) : 0;
}

/// <summary>Souls trigger a second milestone besides their own. Parameters: the soul type (-1 for all), the milestone.</summary>
public sealed class ComboTriggerExtenderBuff : RegisteringBuff, IConverter<ComboTriggerMileStone, ComboType>
{
    ComboTriggerMileStone? _mileStone;

    protected override void Register()
    {
        if (ConfigController.ConfigComboPowerTrigger.GetRecordByKeySearch(Whole(1)) is { } record) _mileStone = new(record);
        parent.RegisterComboTriggerExtender(this);
    }

    protected override void Unregister() => parent.UnregisterComboTriggerExtender(this);

    public ComboTriggerMileStone? Converter(ComboType type) => Whole(0) == -1 || Whole(0) == (int)type ? _mileStone : null;
}

/// <summary>Puts the unit into a special form. Parameters: the form, then pairs of an effect that comes with it and 2 if that is a buff.</summary>
public sealed class SpecialFormBuff : RegisteringBuff
{
    readonly List<BuffBehavior> _buffBehaviors = [];
    readonly List<PassiveBehavior> _passiveBehaviors = [];

    protected override void Register()
    {
        parent.AddLog(UnitChange.SetSpecialForm(parent, Whole(0)));
        for (int i = 1; i + 1 < dataConfig.parameter.Count; i += 2)
        {
            if (Whole(i + 1) < 2) AddPassive(Whole(i));
            else AddBuff(Whole(i));
        }
    }

    public override void AddSource(EffectSource source) => base.AddSource(EffectSource.UniqueForm);

    public override void RemoveSource(EffectSource source)
    {
        base.RemoveSource(source == EffectSource.UniqueForm ? Sources : source);
        if (source == EffectSource.UniqueForm) currentStack = 0;
    }

    protected override void Unregister()
    {
        foreach (var buff in _buffBehaviors) buff.OnRemoveBuff();
        foreach (var passive in _passiveBehaviors) passive.RemoveStack(1, true);
        _buffBehaviors.Clear();
        _passiveBehaviors.Clear();
        parent.AddLog(UnitChange.ReturnToNormalForm(parent));
    }

    void AddPassive(int id)
    {
        if (ConfigController.ConfigPassiveData.GetRecordByKeySearch(id) is { } record &&
            parent.passiveManager.CreatePassiveInstance(parent, EffectSource.UniqueForm, record, 1) is { } passive) _passiveBehaviors.Add(passive);
    }

    void AddBuff(int id)
    {
        if (ConfigController.ConfigBuffData.GetRecordByKeySearch(id) is not { } record) return;
        var buff = GetBuffByType(record.buffType);
        buff.IsFakeBuff = true;
        buff.Init(record, 1, parent, EffectSource.UniqueForm);
        _buffBehaviors.Add(buff);
    }
}

/// <summary>Gives every card in hand a modifier. Parameter: the modifier.</summary>
public sealed class AddGlobalModBuff : BuffBehavior, ICardModifier
{
    CardBehaviorModifier? mod;

    string ICardModifier.ID => EffectID;

    public CardBehaviorModifierType modifierType => Mod.modifierType;

    public IReadOnlyList<float> Params => Mod.Params;

    bool ICardModifier.IsDirty => false;

    bool ICardModifier.IsActive => Mod.isActive;

    CardBehaviorModifier Mod => mod ??= new(Whole(0), 1);

    public override void RecalculateBuff()
    {
        Mod.SetStack(CurrentStack);
        parent.AddGlobalCardModifier(this);
    }

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveGlobalCardModifier(EffectID);
    }

    public void AddModStack(int stack) => Mod.SetStack(Mod.currentStack + stack);

    public bool OnCheckStack(StatModLifeTimeType lifeTimeType)
    {
        if (lifeTimeType == dataConfig.lifeTimeType) OnUpdate();
        return CurrentStack < 1;
    }

    public void Apply(ref CardExecutingInfo target, CardBehaviorData dataOwner, IUnit? owner, DeckIndex deck) => Mod.Apply(ref target, dataOwner, owner, deck);

    public (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded) =>
        Mod.ProcessDes(des, baseCardConsume, cardEffectAdded);
}

/// <summary>Cards of one type run more often. Parameters: card type, how many times more. Cards are recalculated when the buff's condition changes.</summary>
public sealed class AddExecuterTimeForCardTypeBuff : RegisteringBuff, ICardModifier, IUnitPassiveListener, IUnitBuffListener
{
    ConfigConditionExecuterRecord? _condition;
    bool isPassCondition;

    string ICardModifier.ID => EffectID;

    public CardBehaviorModifierType modifierType => CardBehaviorModifierType.AddexecuterTime;

    public IReadOnlyList<float> Params => dataConfig.parameter;

    bool ICardModifier.IsDirty => _condition is not null && IsInForce() != isPassCondition;

    bool ICardModifier.IsActive => isPassCondition;

    public override void RecalculateBuff()
    {
        _condition = dataConfig.idCondition >= 1 ? ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(dataConfig.idCondition) : null;
        parent.AddGlobalCardModifier(this);
    }

    protected override void Register()
    {
        if (_condition?.type == ExecuterConditionType.CheckPassiveStack) parent.passiveManager.AddPassiveListener(this);
        if (_condition?.type == ExecuterConditionType.CheckBuffStack) parent.passiveManager.AddBuffListener(this);
    }

    protected override void Unregister()
    {
        parent.RemoveGlobalCardModifier(EffectID);
        if (_condition?.type == ExecuterConditionType.CheckPassiveStack) parent.passiveManager.RemovePassiveListener(this);
        if (_condition?.type == ExecuterConditionType.CheckBuffStack) parent.passiveManager.RemoveBuffListener(this);
    }

    public void Apply(ref CardExecutingInfo target, CardBehaviorData dataOwner, IUnit? owner, DeckIndex deck)
    {
        isPassCondition = IsInForce();
        if (isPassCondition && target.cardType.Contains((CardType)Whole(0))) target.executeTime += Whole(1);
    }

    public void AddModStack(int stack) { }

    public bool OnCheckStack(StatModLifeTimeType lifeTimeType) => false;

    public (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded) =>
        (des, baseCardConsume);

    public void OnPassiveChanged(PassiveBehavior passive) => Follow();

    public void OnPassiveDisposed() { }

    public void OnBuffChanged(BuffBehavior buff) => Follow();

    public void OnBuffDisposed() { }

    void Follow()
    {
        if (((ICardModifier)this).IsDirty) parent.CheckCardModDirtyState();
    }

    bool IsInForce() => _condition is null || CheckCondition.CheckConditionExecuter(parent, null, _condition, false, false, -1);
}
