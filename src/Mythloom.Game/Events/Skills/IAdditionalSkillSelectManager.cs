namespace Mythloom.Game.Events;

/// <summary>Implemented by events and items that offer skills, and applies the choice.</summary>
public interface IAdditionalSkillSelectManager
{
    const int Skip = -1, Learn = 1, LevelUp = 2;

    /// <summary>With 0 no reroll is offered.</summary>
    int RerollAmount { get; }

    bool IsAllowToReroll { get; }

    /// <param name="id">The group, or <see cref="Skip"/>.</param>
    /// <param name="action"><see cref="Learn"/> or <see cref="LevelUp"/>.</param>
    void OnSelect(int id, int action);

    /// <summary>Replaces the skill in this slot by the new one.</summary>
    void OnConfirmSelect(int index, int skillID);

    List<AdditionalSkillSelectionData> OnReroll();
}
