using Mythloom.Game.Run;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>An event in which the player learns or upgrades a skill.</summary>
public abstract class SkillOfferEvent : Encounter, IAdditionalSkillSelectManager
{
    protected const int Offered = 3;

    public virtual int RerollAmount => 0;

    public virtual bool IsAllowToReroll => false;

    protected static bool CanRaiseAny => SkillOffer.KnownSkills.Exists(skill => skill.nextLevel.Count > 0);

    public void OnSelect(int id, int action)
    {
        if (SkillOffer.TryApply(id, action, this)) OnSelectSkill(isSkipped: id == IAdditionalSkillSelectManager.Skip);
    }

    public void OnConfirmSelect(int index, int skillID)
    {
        DataAdventureAPI.SwapSkill(index, skillID);
        OnSelectSkill(isSkipped: false);
    }

    public virtual List<AdditionalSkillSelectionData> OnReroll() => [];

    /// <summary>Called after the choice was applied.</summary>
    protected abstract void OnSelectSkill(bool isSkipped);
}
