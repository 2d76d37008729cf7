namespace Mythloom.Game.Events;

/// <summary>Whoever offers skills in a run, and makes the choice come true.</summary>
public interface IAdditionalSkillSelectManager
{
    const int Skip = -1, Learn = 1, LevelUp = 2;

    /// <summary>With 0 no other offer is spoken of.</summary>
    int RerollAmount { get; }

    bool IsAllowToReroll { get; }

    /// <param name="id">The group, or <see cref="Skip"/>.</param>
    /// <param name="action"><see cref="Learn"/> or <see cref="LevelUp"/>.</param>
    void OnSelect(int id, int action);

    /// <summary>The skill in this slot is forgotten for the new one.</summary>
    void OnConfirmSelect(int index, int skillID);

    List<AdditionalSkillSelectionData> OnReroll();
}
