using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>One passive of a hero. Its tooltip has the description and, while it is locked, the level that unlocks it.</summary>
public class HeroSkillInfomation : SkillMedal
{
    const int FirstMonster = 600, LastMonster = 999, PassivesOfOwner = 10;

    readonly LinkKeywordTooltipTrigger _tooltip = new();

    public HeroSkillInfomation(float radius = 44) : base(radius)
    {
        Add(_tooltip);
        Clicked = () => _tooltip.SetImmediately(_tooltip.Data);
    }

    public bool ShowsUnlockLevel { get; set; } = true;

    /// <summary>The entries of its tooltip.</summary>
    public List<TooltipData> Meaning => _tooltip.Data;

    /// <param name="level">Below 1 for a hero the player does not own.</param>
    /// <param name="disableEmptySkillComponent">Hides the passive while it is locked.</param>
    public virtual void Init(int id, int level, int unlockLevel, bool disableEmptySkillComponent)
    {
        bool isLocked = level < unlockLevel;
        (Name, On) = ($"Passive {id}", !isLocked || !disableEmptySkillComponent);
        Show(ResourceLoader.instance.GetPassiveIconCharacter(id));
        (IsDark, IsLocked) = (isLocked, isLocked);
        var meaning = Explain(id);
        if (isLocked && ShowsUnlockLevel)
            meaning.content = HeroSkillEquippedContainer.WithCondition(meaning.content, unlockLevel - 1);
        _tooltip.InitData(meaning);
    }

    /// <summary>Name and description. The texts of heroes begin with the name and a colon; those of monsters have no name.</summary>
    public static TooltipData Explain(int id) => TooltipData.Plain(Texts.Follow(() => Read(id).Name), Texts.Follow(() => Read(id).Rule));

    /// <summary>Passives and effects are numbered by their owner, who comes before the last digit.</summary>
    internal static bool IsOfMonster(int id) => id / PassivesOfOwner is >= FirstMonster and <= LastMonster;

    static (string Name, string Rule) Read(int id)
    {
        string text = Texts.Character(LocalizeUtility.GetCharacterPassiveEntryTableById(id));
        if (IsOfMonster(id)) return ("", text);
        return text.Split([": ", "："], 2, StringSplitOptions.None) is [var name, [var first, .. var rest]]
            ? (name, Texts.Capitals(first.ToString()) + rest) : ("", text);
    }
}
