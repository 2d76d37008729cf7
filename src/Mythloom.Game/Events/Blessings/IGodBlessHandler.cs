namespace Mythloom.Game.Events;

/// <summary>Whoever offers the passives or forms of other heroes, and decides what happens around the choice.</summary>
public interface IGodBlessHandler
{
    /// <summary>The player picks a hero's form instead of a passive.</summary>
    bool IsSelectForm { get; }

    bool IsRerollable { get; }

    /// <summary>-1 where levels do not limit the passives.</summary>
    int GetHeroLevel(int idCharacter);

    /// <summary>A passive of this hero has been added to the run.</summary>
    void OnSelectedPassive(int idCharacter);

    /// <summary>The choice has been shown.</summary>
    void OnFinishedSelect();

    void OnSkip();

    /// <summary>Returns other heroes.</summary>
    List<int> OnReroll();
}
