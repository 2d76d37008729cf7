using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>The player takes a passive of one of three heroes of the account, or of the one hero that the stage names.</summary>
public sealed class TreeOfSoulsEvent : Encounter, IGodBlessHandler
{
    const int Offered = 3;
    const string Choosing = "Choosing", Blessed = "Blessed";

    public override StageEventType Type => StageEventType.TreeOfSouls;

    public bool IsSelectForm => false;

    public bool IsRerollable => !Saved.isRerolled;

    static bool IsFreeSelect => Saved.currentDialogue == KEY_SKIP_DIALOGUE;

    public int GetHeroLevel(int idCharacter) => IsFreeSelect ? -1 : OwnedHeroes.Find(idCharacter)?.level ?? -1;

    public void OnSelectedPassive(int idCharacter) => ComeBackTo(Blessed);

    public void OnFinishedSelect() => CloseViewAndGoOn(Blessed);

    public void OnSkip()
    {
        Ui.ShowHeader();
        End();
    }

    public List<int> OnReroll()
    {
        Store(static record => (record.isRerolled, record.treeOfSoulsSeed) = (true, RewardController.GetGodBlessing(Offered)));
        return Saved.treeOfSoulsSeed;
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        if (setup.SpecialId is > 0 and var hero)
        {
            record.treeOfSoulsSeed = [hero];
            record.isRerolled = true;
            record.currentDialogue = KEY_SKIP_DIALOGUE;
        }
        else record.treeOfSoulsSeed = RewardController.GetGodBlessing(Offered);
    }

    protected override void GoOn(string place)
    {
        if (place is not (Choosing or KEY_SKIP_DIALOGUE))
        {
            Say(place, place == Opening ? () => GoOn(Choosing) : null);
            return;
        }
        UnregisterEvent();
        ComeBackTo(place);
        DialogueUIController.instance.ChooseGodPassive(Saved.treeOfSoulsSeed, this);
    }
}
