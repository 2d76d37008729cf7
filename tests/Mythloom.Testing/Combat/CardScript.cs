using System.Globalization;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>
/// Plays a short script in a real battle of Atalanta, with the <see cref="Stats"/> of a script, against the Straw Man (Might 5, Health 200).
/// She starts without effects and with an empty hand, and the draw pile holds Needles (an attack of 50% Might for no Mana).
/// </summary>
/// <remarks>
/// Words of a script: "+1004" adds a card to the hand, "1004" plays it, "end" ends the turn, "restart" reloads the save, "health=40" sets a
/// value, "class=510211" applies a class passive. Values: health, block, P or B with the id of a passive or buff; "their" in front means the
/// enemy's. An outcome is a list like "damage 12, their P1 2"; it can also ask for mana, hand, souls, temper (in hand), gems (in hand) and won.
/// Also mana and earth can be set, "die=4" fixes the next die, and C or M with an id counts a card or the stacks of a modifier in hand. "D2040 1"
/// says that such a card lies in the discard pile. "@key" applies the effects of a relic, "^6001" puts a card into the draw pile, and "*13" sets a
/// gem into the last card in hand. "skill" uses Balm, a free skill that heals.
/// </remarks>
public sealed partial class CardScript : IDisposable
{
    const int StrawMan = 1, Needle = 1, TemperId = 21, Tailwind = 10101, Balm = 141;
    const string Their = "their";

    static readonly Dictionary<StatType, float> Stats = new()
    {
        [StatType.PhysicalPower] = 10, [StatType.MagicalPower] = 7, [StatType.ElementalPower] = 7,
        [StatType.AmplifyBlock] = 8, [StatType.AmplifyHealing] = 6, [StatType.MaxHP] = 74,
    };

    readonly Arena _arena;
    float _enemyHealth;

    CardScript(bool isSaved, bool hasSkill)
    {
        _arena = new(isSaved: isSaved) { Skills = hasSkill ? [Balm] : [], Stats = Stats };
        _arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Needle, 0), 10)]);
        Hero.drawManager.RemoveHand();
        Hero.passiveManager.DeactiveBuff(Tailwind, 1);
        _enemyHealth = _arena.Monster.unitHealthManager.CurrentHP;
    }

    PlayerUnit Hero => _arena.Hero;

    public static void Check(string script, string outcome)
    {
        using CardScript run = new(isSaved: script.Contains("restart"), hasSkill: script.Contains("skill"));
        foreach (string word in script.Split(' ')) run.Do(word);
        run.Expect(outcome);
    }

    public void Dispose() => _arena.Dispose();

    void Expect(string outcome)
    {
        var asked = outcome.Split(", ").Select(part => part[..part.LastIndexOf(' ')]);
        Assert.Equal(outcome, string.Join(", ", asked.Select(name => string.Create(CultureInfo.InvariantCulture, $"{name} {Read(name):0.#}"))));
        Assert.Empty(_arena.Errors);
    }

    void Do(string word)
    {
        if (word == "end") _arena.EndTurn();
        else if (word == "skill") Assert.True(Hero.skillManager.skillBehaviors[0].OnActiveSkill());
        else if (word == "restart") _arena.Restart();
        else if (word.Split('=') is [var name, var value]) Set(name, int.Parse(value));
        else if (word[0] == '@') Apply(ConfigController.ConfigWorldItem.GetItems(word[1..])!.effect);
        else if (word[0] == '*') Hero.GetHand()![^1].AddGem(int.Parse(word[1..]));
        else if (word[0] == '^') Apply([PassiveActiveEffectData.FromString($"1~1~21~{word[1..]},0,1")]);
        else if (word[0] == '+') Hero.AddCardById(new(int.Parse(word), 0), false, null);
        else Assert.True(_arena.Play(Hero.GetHand()!.FindLastIndex(card => card.id.x == int.Parse(word) && HandRules.IsAllowToPlay(Hero, card))), word);
        _arena.WaitForPlayer();
    }

    void Apply(List<PassiveActiveEffectData> effects)
    {
        foreach (var effect in effects) Hero.OnActiveEffect(effect, default, EffectSource.RelicEffect, 1);
        _arena.Battle.BlockJob(null);
    }

    (IUnit Unit, string Name) Owner(string name) => name.StartsWith(Their) ? (_arena.Monster, name[Their.Length..].Trim()) : (Hero, name);

    void Set(string what, int value)
    {
        var (unit, name) = Owner(what);
        if (name == "class") _arena.GiveClassPassive(value);
        else if (name == "die") LoadDie(value);
        else if (name == "mana") unit.OnAddMana(value - (int)unit.GetEnergy(CardCostType.Mana), default);
        else if (name == "earth") unit.AddEnergy(CardCostType.EarthEssence, value, default);
        else if (name == "health") unit.SetHP(value, default);
        else if (name == "block") unit.armorManager.SetBlock(value);
        else if (name[0] == 'P') unit.passiveManager.InitPassive(Hero, int.Parse(name[1..]), value, EffectSource.General);
        else unit.passiveManager.InitBuff(int.Parse(name[1..]), value, EffectSource.General);
        _enemyHealth = _arena.Monster.unitHealthManager.CurrentHP;
        _arena.Battle.BlockJob(null);
    }

    /// <summary>Advances the battle's random numbers until the next die shows this value.</summary>
    void LoadDie(int face)
    {
        var random = _arena.Battle.combatRNG;
        while (random.CloneRandom().Next(1, 7) != face) random.Next(1, 7);
    }

    float Read(string what)
    {
        var (unit, name) = Owner(what);
        return name switch
        {
            "damage" => _enemyHealth - _arena.Monster.unitHealthManager.CurrentHP,
            "health" => unit.unitHealthManager.CurrentHP,
            "block" => unit.armorManager.CurrentBlock,
            "mana" => unit.GetEnergy(CardCostType.Mana),
            "earth" => unit.GetEnergy(CardCostType.EarthEssence),
            "hand" => unit.drawManager.CardNumber,
            "souls" => unit.GetCurrentCombo().Item2,
            "temper" => unit.GetHand()!.Sum(card => card.GetModStack(TemperId)),
            "gems" => unit.GetHand()!.Sum(card => card.gems.Count),
            "won" => _arena.IsWon == true ? 1 : 0,
            ['C', .. var id] => unit.GetHand()!.Count(card => card.id.x == int.Parse(id)),
            ['D', .. var id] => unit.drawManager.AnyCardCardIn(DeckIndex.InDiscardPipe, card => card.id.x == int.Parse(id)) ? 1 : 0,
            ['M', .. var id] => unit.GetHand()!.Sum(card => card.GetModStack(int.Parse(id))),
            ['P', .. var id] => unit.GetStackPassive(StringUtility.ToPassiveKey(int.Parse(id))),
            ['B', .. var id] => unit.GetStackBuff(StringUtility.ToBuffKey(int.Parse(id))),
            _ => throw new ArgumentException($"There is no value {what}."),
        };
    }
}
