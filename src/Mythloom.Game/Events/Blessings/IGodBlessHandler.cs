namespace Mythloom.Game.Events;

/// <summary>Implemented by events and items that offer passives or forms of other heroes.</summary>
public interface IGodBlessHandler
{
    /// <summary>The player picks a hero's form instead of a passive.</summary>
    bool IsSelectForm { get; }

    bool IsRerollable { get; }

    /// <summary>-1 where levels do not limit the passives.</summary>
    int GetHeroLevel(int idCharacter);

    /// <summary>Called after a passive of this hero was added to the run.</summary>
    void OnSelectedPassive(int idCharacter);

    /// <summary>Called after the choice was shown.</summary>
    void OnFinishedSelect();

    void OnSkip();

    /// <summary>Returns a new selection of heroes.</summary>
    List<int> OnReroll();
}
