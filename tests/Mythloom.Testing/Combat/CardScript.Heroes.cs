using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

// Scripts for one passive or one skill of a hero. Atalanta has only that, draws from 40 Needles and keeps her first hand.
// The Straw Man deals 5 in each turn. Further words: "skill" (Patch, unless a skill is on trial), "refused" (the skill must be), "breath" (Deep
// Breath, her second skill), "borrowed" (she begins in a form), "swap" (and leaves it), "1,4,2" (a step), "word*3" (three times). "weak=37" comes
// first: she begins the battle with this much Health.
public sealed partial class CardScript
{
    const string Weak = "weak=";
    const int Atalanta = 17, Needles = 40, BorrowedShape = 505, Patch = 121, DeepBreath = 131;

    CardScript(Arena arena, bool hasForm)
    {
        _arena = arena;
        _arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Needle, 0), Needles)], form: hasForm ? BorrowedShape : -1);
        _enemyHealth = _arena.Monster.unitHealthManager.MaxHp;
    }

    public static void CheckPassive(int passive, string script, string outcome) => CheckHero([new(passive, 1)], Patch, script, outcome);

    public static void CheckSkill(int skill, string script, string outcome) => CheckHero([], skill, script, outcome);

    static void CheckHero(List<CharacterPassiveData> passives, int skill, string script, string outcome)
    {
        int? health = script.StartsWith(Weak) ? int.Parse(script[Weak.Length..].Split(' ')[0]) : null;
        Arena arena = new(isSaved: script.Contains("restart")) { Skills = [skill, DeepBreath], Stats = Stats, StartingHealth = health };
        using HeroOnTrial tables = new(passives);
        using CardScript run = new(arena, hasForm: script.Contains("swap") || script.StartsWith("borrowed"));
        foreach (string[] word in script.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split('*')))
        {
            for (int i = 0; i < (word.Length > 1 ? int.Parse(word[1]) : 1); i++) run.DoAsHero(word[0]);
        }
        run.Expect(outcome);
    }

    void DoAsHero(string word)
    {
        if (word == "borrowed" || word.StartsWith(Weak)) return;
        if (word == "skill") Assert.True(Hero.skillManager.skillBehaviors[0].OnActiveSkill(), "The skill was refused.");
        else if (word == "refused") Assert.False(Hero.skillManager.skillBehaviors[0].OnActiveSkill(), "The skill was used.");
        else if (word == "breath") Assert.True(Hero.skillManager.skillBehaviors[1].OnActiveSkill(), "Deep Breath was refused.");
        else if (word == "swap") Assert.True(Hero.SwapFormSkin(out _));
        else if (word.Contains(',')) Execute(new(word));
        else Do(word);
        _arena.WaitForPlayer();
    }

    void Execute(ExecuterTargetData step)
    {
        _arena.Battle.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(step, 1, false)], TargetType.Self, default);
        _arena.Battle.BlockJob(null);
    }

    /// <summary>Changes Atalanta's passives and the Straw Man's turns until it is disposed.</summary>
    sealed class HeroOnTrial : IDisposable
    {
        readonly ConfigCharacterRecord _hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(Atalanta)!;
        readonly ConfigMonsterActionDataRecord _enemy = ConfigController.ConfigMonsterActionData.GetRecordByKeySearch(StrawMan)!;
        readonly List<CharacterPassiveData> _passives;
        readonly List<ListMonsterActionCollection> _turns;

        public HeroOnTrial(List<CharacterPassiveData> passives)
        {
            (_passives, _turns) = (_hero.lsPassiveData, _enemy.actionQueue);
            (_hero.lsPassiveData, _enemy.actionQueue) = (passives, _turns[..1]);
        }

        public void Dispose() => (_hero.lsPassiveData, _enemy.actionQueue) = (_passives, _turns);
    }
}
