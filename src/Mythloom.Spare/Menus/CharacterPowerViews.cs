using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A compact row with a fixed number of passives or skills, without their names.</summary>
public abstract class CharacterPowerRow : Row
{
    protected const float Radius = 32;

    readonly int _places;
    readonly List<Node> _medals = [];

    protected CharacterPowerRow(int places)
    {
        _places = places;
        Spacing = Space.Medium;
        Align = Anchor.Left;
    }

    protected static Node Passive(int id, bool isUnlocked = true)
    {
        HeroSkillInfomation medal = new(Radius) { ShowsUnlockLevel = false };
        medal.Init(id, isUnlocked ? 1 : 0, 1, disableEmptySkillComponent: false);
        return medal;
    }

    protected void Show<T>(IReadOnlyList<T> items, Func<T, Node> medalOf)
    {
        if (items.Count > _places) Log.Error("There are more passive than item");
        _medals.ForEach(static medal => medal.Destroy());
        _medals.Clear();
        _medals.AddRange(items.Take(_places).Select(item => Add(medalOf(item))));
    }
}

/// <summary>The passives that were added to a character, followed by its own. Locked ones are dark.</summary>
public sealed class CharacterPassiveView : CharacterPowerRow
{
    readonly Label _emptyPassive = new(Screens.Theme.Type.Note, Texts.General("no_passives")) { Wraps = false };

    public CharacterPassiveView(int places) : base(places) => Add(_emptyPassive);

    /// <param name="levelEnhance">Below 0 unlocks all. For enemies, the number of unlocked passives depends on their order.</param>
    public void Init(IReadOnlyList<CharacterPassiveData> passives, IReadOnlyList<int>? addedPassiveIDs, int levelEnhance, TargetType owner)
    {
        List<(int Id, bool IsUnlocked)> all = [.. (addedPassiveIDs ?? []).Select(id => (id, true))];
        foreach (var passive in passives)
        {
            bool isReached = owner == TargetType.Enemy ? all.Count < levelEnhance : owner == TargetType.Self && levelEnhance >= passive.unlockLevel;
            all.Add((passive.id, levelEnhance < 0 || isReached));
        }
        _emptyPassive.On = all.Count == 0;
        Show(all, static passive => Passive(passive.Id, passive.IsUnlocked));
    }
}

/// <summary>A row of unlocked passives.</summary>
public sealed class CharacterAdditionalPassiveView(int places) : CharacterPowerRow(places)
{
    /// <param name="passives">Null leaves the row as it is.</param>
    public void Init(IReadOnlyList<int>? passives)
    {
        if (passives != null) Show([.. passives.Where(id => id >= 0)], static (int id) => Passive(id));
    }
}

/// <summary>The skills in a hero's slots.</summary>
public sealed class CharacterAdditionalSkillView(int places) : CharacterPowerRow(places)
{
    /// <param name="classes">Null leaves the row as it is.</param>
    public void Init(IReadOnlyList<ClassData>? classes)
    {
        if (classes != null) Show([.. classes.Where(slot => slot.id > 0)], static (ClassData slot) => Skill(SkillLook.Record(slot.id)));
    }

    static SkillMedal Skill(ConfigAdditionalSkillRecord skill)
    {
        SkillMedal medal = new(Radius) { Name = $"Skill {skill.id}" };
        medal.ShowWithCost(skill);
        medal.Add(new LinkKeywordTooltipTrigger()).InitData(TooltipData.Plain(skill.Name, skill.Description));
        return medal;
    }
}

/// <summary>The portrait and the passives of a hero's form. Hidden for a form without passives.</summary>
public sealed class CharacterFormView : CharacterPowerRow
{
    readonly Portrait _icon = new(Radius);

    public CharacterFormView(int places) : base(places) => Add(_icon);

    public void Init(int form)
    {
        var passives = form < 1 ? [] : ConfigController.ConfigCharacter.GetRecordByKeySearch(form)!.lsPassiveData;
        On = passives.Count > 0;
        if (!On) return;
        _icon.Picture = ResourceLoader.instance.GetIconCharacter(form);
        Show(passives, static passive => Passive(passive.id));
    }
}
