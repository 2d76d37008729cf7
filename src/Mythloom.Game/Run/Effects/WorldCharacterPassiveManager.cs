using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>
/// Effects on the run from passives of the hero, of a borrowed god form and of god blessings. A passive that comes from several of them acts only
/// once, until its last source is removed.
/// </summary>
public sealed class WorldCharacterPassiveManager
{
    readonly Dictionary<int, (EffectSource Sources, List<IEffectProvider> Effects)> _passives = [];

    public void InitializePassive()
    {
        int level = DataAdventureAPI.GetPlayerLevelEnhance();
        foreach (var passive in PassivesOf(WorldInformation.instance?.IdCharacter ?? 0))
            if (level >= passive.unlockLevel) AddPassive(passive.id, EffectSource.CharacterEffect);
        OnChangeForm(0, DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        foreach (int id in DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL)) AddPassive(id, EffectSource.AdditionalEffect);
    }

    public void AddPassive(int passiveID, EffectSource source)
    {
        if (_passives.TryGetValue(passiveID, out var held))
        {
            _passives[passiveID] = (held.Sources | source, held.Effects);
            return;
        }
        if (ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(passiveID) is not { } row) return;
        var effects = Create(row, source);
        _passives[passiveID] = (source, effects);
        foreach (var effect in effects)
        {
            WorldInformation.AddEffect(effect);
            effect.OnActive();
        }
    }

    public void RemovePassive(int passiveID, EffectSource source)
    {
        if (!_passives.TryGetValue(passiveID, out var held)) return;
        var left = held.Sources & ~source;
        _passives[passiveID] = (left, held.Effects);
        if (left != 0) return;
        _passives.Remove(passiveID);
        foreach (var effect in held.Effects) WorldInformation.RemoveEffect(effect);
    }

    public void OnChangeForm(int oldForm, int curForm)
    {
        RemoveForm(oldForm);
        foreach (var passive in PassivesOf(curForm)) AddPassive(passive.id, EffectSource.FormEffect);
    }

    public void RemoveForm(int curForm)
    {
        foreach (var passive in PassivesOf(curForm)) RemovePassive(passive.id, EffectSource.FormEffect);
    }

    static List<CharacterPassiveData> PassivesOf(int character) => ConfigController.ConfigCharacter.GetRecordByKeySearch(character)?.lsPassiveData ?? [];

    static List<IEffectProvider> Create(ConfigCharacterPassiveRecord row, EffectSource source)
    {
        List<IEffectProvider> effects = [];
        int next = 0;
        foreach (var type in row.type)
        {
            // These act in battles or at the start of a run and need no effect here.
            if (type is WorldEffectType.ProvideBattleEffect or WorldEffectType.ActiveWorldAcion || next >= row.param.Count) continue;
            if (Create(type, row.param[next++].data, source) is { } effect) effects.Add(effect);
        }
        return effects;
    }

    static IEffectProvider? Create(WorldEffectType type, List<float> param, EffectSource source) => type switch
    {
        WorldEffectType.InsertCombatReward => new InsertCombatRewardProvider(param),
        WorldEffectType.InsertCombatRewardByRate => new InsertCombatRewardByRateProvider(param),
        WorldEffectType.ActiveNPCModifier => WorldNPCInformation.GetNPCMod((NPCModifier)(int)param[0], param[1..]),
        WorldEffectType.IncreaseConsumableMaxStack => new ChangeConsumableMaxStackProvider((UsableConsumableItemType)(int)param[0], (int)param[1]),
        WorldEffectType.InsertCombatTierBaseReward => new InsertCombatTierBaseRewardProvider(param),
        WorldEffectType.InsertCombatRewardInEnemyTurnProvider => new InsertCombatRewardInEnemyTurnProvider(param),
        WorldEffectType.InsertCombatTierBaseWthCapRewardProvider => new InsertCombatTierBaseWthCapRewardProvider(param, source),
        WorldEffectType.InsertCombatRewardInEnemyTurnWthCapProvider => new InsertCombatRewardInEnemyTurnWthCapProvider(param, source),
        WorldEffectType.IncreaseConsumableMaxStackGainByKey => new IncreaseConsumableMaxStackGainByKeyProvider(param[0], (int)param[1], source),
        WorldEffectType.AddUniqueConsumableItemByTurn => new AddUniqueConsumableItemByTurnProvider(param),
        WorldEffectType.IncreaseMaxGodBlessingSkill => new IncreaseMaxGodBlessingSkillProvider((int)param[0]),
        _ => null,
    };
}
