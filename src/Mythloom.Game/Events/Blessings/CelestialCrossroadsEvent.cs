using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Two gods offer their passives. The first god's passive is free; the second god must be defeated first.</summary>
public sealed class CelestialCrossroadsEvent : Encounter, IGodBlessWithConditionHandler
{
    const int Offered = 2, GodMonsters = 5000;
    const string Greedy = "Greedy", Beaten = "Beaten";

    /// <summary>Stored in the record's field for the die.</summary>
    enum Progress
    {
        NothingTaken,
        FirstTaken,
        BattleWon,
    }

    public override StageEventType Type => StageEventType.CelestialCrossroads;

    public bool IsSelectForm => false;

    public bool IsRerollable => !Saved.isRerolled;

    static List<int> Gods => Saved.treeOfSoulsSeed;

    public int GetHeroLevel(int idCharacter) => -1;

    public bool IsAllowToAddPassive()
    {
        if ((Progress)Saved.rollingValue != Progress.FirstTaken) return true;
        CloseViewAndGoOn(Greedy);
        return false;
    }

    public void OnSelectedPassive(int idCharacter) => Store(record =>
    {
        record.treeOfSoulsSeed.Remove(idCharacter);
        (record.isRerolled, record.rollingValue) = (true, (int)Progress.FirstTaken);
        record.currentDialogue = record.treeOfSoulsSeed.Count > 0 ? KEY_SKIP_DIALOGUE : "Blessed";
    });

    public void OnFinishedSelect() => CloseViewAndGoOn(Saved.currentDialogue!);

    public void OnSkip()
    {
        Ui.ShowHeader();
        End();
    }

    public List<int> OnReroll()
    {
        Store(static record => (record.isRerolled, record.treeOfSoulsSeed) = (true, DrawGods()));
        return Gods;
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        record.treeOfSoulsSeed = DrawGods();
        if (record.treeOfSoulsSeed.Count == 0) record.currentDialogue = "Deserted";
    }

    protected override void GoOn(string place)
    {
        if (place == KEY_SKIP_DIALOGUE) Offer();
        else if (place == Greedy) ShowGodDialogue(place, () => FightElite(GodMonsters + Gods[0]));
        else if (place == Beaten) ShowGodDialogue(place, Offer);
        else Say(place, place == Opening ? Offer : null);
    }

    /// <summary>The two gods stand on the stage while they are spoken of.</summary>
    protected override DialogueDataSO? Dialogue(string name)
    {
        var dialogue = base.Dialogue(name);
        dialogue?.DialogueLines.ForEach(static line => line.Cast = [.. Gods]);
        return dialogue;
    }

    protected override EventBattle CreateBattle() => new(OnBattleWon) { ReportsDefeated = false };

    /// <summary>Other heroes who can be fought and have a passive that the hero lacks; fewer than two when there are no more.</summary>
    static List<int> DrawGods()
    {
        var held = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        int hero = WorldInformation.instance!.IdCharacter, form = DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT);
        return [.. ConfigController.ConfigCharacter.Records
            .Where(god => !god.isNPC && !ConfigCharacter.IsGetableNPC(god.id) && god.id != hero && god.id != form)
            .Where(god => god.lsPassiveData.Exists(passive => !held.Contains(passive.id)))
            .Select(god => god.id).Where(id => ConfigController.ConfigMonsterData.GetRecordByKeySearch(GodMonsters + id) is not null)
            .OrderBy(_ => Chance.Value).Take(Offered)];
    }

    void Offer()
    {
        UnregisterEvent();
        ComeBackTo(KEY_SKIP_DIALOGUE);
        DialogueUIController.instance.ChooseGodPassive(Gods, this);
    }

    void ShowGodDialogue(string name, Action then)
    {
        CustomEventDialogueProvider speech = new(Dialogue(name), then, isSavedData: true);
        speech.SetActor(Gods[0]);
        DialogueEventBroadcaster.ShowDialogue(speech);
    }

    void OnBattleWon()
    {
        Store(static record => record.rollingValue = (int)Progress.BattleWon);
        GoOnAfterBattle(Beaten);
    }
}
