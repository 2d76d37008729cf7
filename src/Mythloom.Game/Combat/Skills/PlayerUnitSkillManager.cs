using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>
/// The hero's skills: three from classes and a unique one in slot 3. Skills and cooldowns are stored in the battle's save, and the slots here are updated from
/// it.
/// </summary>
public sealed class PlayerUnitSkillManager
{
    public const int UniqueSlot = 3;

    public PlayerUnit Parent { get; private set; } = null!;

    public readonly SkillBehavior[] skillBehaviors = [new(), new(), new()];
    public readonly SkillBehavior uniqueSkillBehavior = new();

    static ClassData?[] Slots
    {
        get => DataAPIController.GetData<ClassData?[]?>(DataPath.COMBAT_CLASS_DATA_CHARACTER) ?? [];
        set => DataAPIController.SetData(value, DataPath.COMBAT_CLASS_DATA_CHARACTER);
    }

    public void Init(PlayerUnit parent, UnitPassiveManager passiveManager)
    {
        Parent = parent;
        // A battle record without skills uses those of the run.
        var saved = DataAPIController.GetRefData<ClassData?[]?>(DataPath.COMBAT_CLASS_DATA_CHARACTER) ?? [];
        if (Array.TrueForAll(saved, static slot => slot is null)) Slots = DataAdventureAPI.SkillsForBattle();
        var slots = Slots;
        for (int i = 0; i < skillBehaviors.Length; i++) skillBehaviors[i].Init(Id(slots, i), Cooldown(slots, i), i, this, passiveManager);
        int unique = Id(slots, UniqueSlot);
        if (unique == DataAdventureAPI.LOKI_UNIQUE_SKILL) unique = OfForm(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        uniqueSkillBehavior.Init(unique, Cooldown(slots, UniqueSlot), UniqueSlot, this, passiveManager);
        uniqueSkillBehavior.uiContainer.SetVisible(unique > 0);
        // Makes room for the fourth button.
        if (unique > 0) SetPosition(144.5f, 98);
        else SetPosition(109.5f, 106);
    }

    public void SetPosition(float posYStarted, float spacing)
    {
        const float left = 73.8f;
        for (int i = 0; i < skillBehaviors.Length; i++) skillBehaviors[i].uiContainer.SetPosition(left, posYStarted - i * spacing);
        uniqueSkillBehavior.uiContainer.SetPosition(left, posYStarted - skillBehaviors.Length * spacing - 10);
    }

    /// <summary>Reduces the cooldowns by one turn. Returns the new ones of all four slots.</summary>
    public int[] UpdateCooldown() => ChangeAllSkillCooldown(-1);

    [UnusedByGame]
    public void RefreshCooldown()
    {
        var slots = Slots;
        for (int i = 0; i < skillBehaviors.Length; i++)
            if (Id(slots, i) > 0) skillBehaviors[i].SetCooldown(Cooldown(slots, i));
    }

    /// <summary>A random slot with a running cooldown, or -1.</summary>
    public int GetRandomValidSkillIndex()
    {
        var slots = Slots;
        List<int> resting = [];
        for (int i = 0; i < slots.Length; i++)
            if (Id(slots, i) > 0 && Cooldown(slots, i) > 0) resting.Add(i);
        return resting.Count == 0 ? -1 : resting[CombatController.instance.combatRNG.Next(resting.Count)];
    }

    /// <summary>Returns the new cooldown, or -1 if none was running.</summary>
    public int ChangeSkillCooldown(int index, int amount)
    {
        var slots = Slots;
        if (Cooldown(slots, index) < 1) return -1;
        int cooldown = slots[index]!.cooldown = Math.Max(0, slots[index]!.cooldown + amount);
        Slots = slots;
        return cooldown;
    }

    /// <summary>Returns the new cooldowns of all slots.</summary>
    public int[] ChangeAllSkillCooldown(int amount)
    {
        var slots = Slots;
        int[] left = new int[Math.Max(slots.Length, UniqueSlot + 1)];
        bool isChanged = false;
        for (int i = 0; i < slots.Length; i++)
        {
            if (Cooldown(slots, i) < 1) continue;
            left[i] = slots[i]!.cooldown = Math.Max(0, slots[i]!.cooldown + amount);
            isChanged = true;
        }
        if (isChanged) Slots = slots;
        return left;
    }

    public void ResetSkillCooldown(int index) => ChangeSkillCooldown(index, -int.MaxValue);

    /// <summary>An empty slot stays empty. Returns the initial cooldown of the new skill.</summary>
    public int ChangeSkill(int skillIndex, int idSkill)
    {
        var slot = Slot(skillIndex);
        if (slot.id < 0) return 0;
        var record = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(idSkill);
        slot.SwapSkill(record);
        int cooldown = record?.initCooldown ?? 0;
        DataAPIController.SetDataArray(new ClassData(slot.id) { cooldown = cooldown }, DataPath.COMBAT_CLASS_DATA_CHARACTER, skillIndex);
        return cooldown;
    }

    /// <summary>Enables or disables the use of skills.</summary>
    public void SetActive(bool isActive)
    {
        foreach (var skill in skillBehaviors) skill.isActive = isActive;
        uniqueSkillBehavior.isActive = isActive;
    }

    // These only change the display.

    public void UpdateCooldownUI(int index, int cooldown) => Slot(index).SetCooldown(cooldown);

    /// <summary>An empty slot for the unique skill has no button.</summary>
    public void RefreshSkillIndex(int index)
    {
        Slot(index).RefreshSkillUI();
        if (index == UniqueSlot) uniqueSkillBehavior.uiContainer.SetVisible(uniqueSkillBehavior.id > 0);
    }

    public void UpdateCost(CardCostType type)
    {
        foreach (var skill in skillBehaviors) skill.UpdateCost(type);
        uniqueSkillBehavior.UpdateCost(type);
    }

    internal static int SavedCooldown(int index) => Cooldown(DataAPIController.GetRefData<ClassData?[]?>(DataPath.COMBAT_CLASS_DATA_CHARACTER) ?? [], index);

    SkillBehavior Slot(int index) => index is >= 0 and < UniqueSlot ? skillBehaviors[index] : uniqueSkillBehavior;

    static int OfForm(int form) =>
        form > 0 && ConfigController.ConfigCharacter.GetRecordByKeySearch(form) is { uniqueSkillID.x: > 0 and var skill } ? skill : ClassData.NOT_AVAILABLE_ID;

    static int Id(ClassData?[] slots, int index) => index < slots.Length && slots[index] is { } slot ? slot.id : ClassData.NOT_AVAILABLE_ID;

    static int Cooldown(ClassData?[] slots, int index) => index >= 0 && index < slots.Length && slots[index] is { } slot ? slot.cooldown : 0;
}
