using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;

namespace Mythloom.Tests.Screens;

/// <summary>The icon of every effect that counts turns, cards, hits or Health shows the count that the rule keeps.</summary>
public sealed class EffectCountTests : IDisposable
{
    const int Atalanta = 17, Turns = 7, RestartedTurn = 3, Needle = 1, Guard = 2, Web = 3, CountedThreads = 37;

    static readonly List<Int2> Deck = [.. new[] { Needle, Needle, Guard, Needle, Web, Needle }.SelectMany(card => Enumerable.Repeat(new Int2(card, 0), 4))];

    /// <summary>Their counts rest at times, because they give a buff that can have all its stacks, or remove one that can be gone.</summary>
    static readonly int[] Resting = [6212, 6381, 7411, 7451, 7711, 7712];

    readonly ConfigCharacterRecord _atalanta;
    readonly List<CharacterPassiveData> _ownPassives;
    readonly SeenBattle _battle = new(Atalanta);

    /// <summary>The counts that each effect had to show.</summary>
    readonly Dictionary<string, HashSet<string>> _shown = [];

    readonly SortedSet<string> _faults = [];

    public EffectCountTests()
    {
        _atalanta = ConfigController.ConfigCharacter.GetRecordByKeySearch(Atalanta)!;
        _ownPassives = _atalanta.lsPassiveData;
        // Long enough for slow counts.
        _battle.Arena.Stats[StatType.MaxHP] = 2000;
        _battle.Arena.Stats[StatType.PhysicalPower] = 10;
    }

    public void Dispose()
    {
        _atalanta.lsPassiveData = _ownPassives;
        _battle.Dispose();
    }

    [Fact]
    public void Every_effect_that_counts_shows_where_it_stands()
    {
        var counting = ConfigController.ConfigPassiveData.Records.Where(passive => passive.isShowIcon && IsCounting(passive)).ToList();
        var monsters = ConfigController.ConfigMonsterData.Records.Where(monster => monster.id == monster.idCharacter)
            .Select(monster => (monster.id, Passives: monster.passives.SelectMany(Given).Intersect(counting.Select(passive => passive.id)).ToList()))
            .Where(monster => monster.Passives.Count > 0).ToList();
        var ofHeroes = counting.Select(passive => passive.id).Except(monsters.SelectMany(monster => monster.Passives)).Chunk(4).ToList();
        for (int i = 0; i < Math.Max(ofHeroes.Count, monsters.Count); i++) Play(ofHeroes[i % ofHeroes.Count], monsters[i % monsters.Count].id);

        _faults.UnionWith(counting.Where(passive => _shown.GetValueOrDefault(StringUtility.ToPassiveKey(passive.id)) is not { Count: > 1 })
            .Select(passive => $"{passive.id}: never counted"));
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    /// <summary>Noise startles one monster three times at most; blows loosen the teeth of the other, which has two.</summary>
    [Theory]
    [InlineData(638, 6381, 6383, 3, "0/2")]
    [InlineData(741, 7411, 7412, -2, "0/10")]
    public void A_count_rests_while_it_would_change_nothing(int monster, int passive, int buff, int stacks, string count)
    {
        _battle.Arena.Begin(monster, deck: Deck);
        Assert.Equal(count, ShownCount());
        if (stacks > 0) _battle.Arena.Monster.passiveManager.InitBuff(buff, stacks, EffectSource.General);
        else _battle.Arena.Monster.passiveManager.DeactiveBuff(buff, -stacks);
        Assert.Equal("", ShownCount());

        string ShownCount()
        {
            _battle.Arena.Battle.BlockJob(null);
            _battle.Arena.WaitForPlayer();
            return Shown(_battle.View.EnemyPanel.Effects.Icons.Single(icon => icon.parent.EffectID == StringUtility.ToPassiveKey(passive)));
        }
    }

    static IEnumerable<int> Given(int characterPassive) => ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(characterPassive)!.activeEffectData
        .Where(effect => effect.type == PassiveActiveEffect.ActivePassive).Select(effect => effect.idEffect);

    static bool IsCounting(ConfigPassiveDataRecord passive) => passive.cooldown > 1 || passive.isStackCondition && passive.rangeCondition.x > 1
        || passive.passiveType is PassiveType.AddExtraCombo or PassiveType.LastEmbrace;

    void Play(int[] passives, int monster)
    {
        _atalanta.lsPassiveData = [];
        _battle.Arena.Begin(monster, deck: Deck);
        foreach (int passive in passives) _battle.Arena.Hero.passiveManager.InitPassive(_battle.Arena.Hero, passive, 1, EffectSource.General);
        _battle.Arena.Hero.passiveManager.InitBuff(CountedThreads, 1, EffectSource.General);
        _battle.Arena.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        for (int turn = 1; turn <= Turns && _battle.Arena.IsWon is null; turn++)
        {
            Compare($"turn {turn}");
            // Discards a card and adds one.
            foreach (string step in new[] { "1,71,1", $"1,20,{Needle}~0~1" })
                _battle.Arena.Battle.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(new(step), 1, false)], TargetType.Self, default);
            _battle.Arena.Battle.BlockJob(null);
            _battle.Arena.WaitForPlayer();
            Compare($"turn {turn}, another card");
            for (int card = 1; card <= 6 && _battle.PlayFirst(); card++)
            {
                _battle.Arena.WaitForPlayer();
                Compare($"turn {turn}, card {card}");
            }
            _battle.Arena.EndTurn();
            if (turn != RestartedTurn || _battle.Arena.IsWon is not null) continue;
            Compare("before the restart");
            _battle.Arena.Restart();
            Compare("after the restart");
        }
    }

    void Compare(string moment)
    {
        if (_battle.Arena.IsWon is not null) return;
        foreach (var row in new[] { _battle.View.PlayerPanel.Effects, _battle.View.EnemyPanel.Effects })
        {
            foreach (var icon in row.Icons)
            {
                if (Count(icon.parent) is not { } expected) continue;
                string shown = Shown(icon);
                if (shown == "" && icon.parent is PassiveBehavior { id: var id } && Resting.Contains(id)) continue;
                if (!_shown.TryGetValue(icon.parent.EffectID, out var counts)) _shown[icon.parent.EffectID] = counts = [];
                counts.Add(expected);
                if (shown != expected) _faults.Add($"{icon.parent.EffectID} {icon.Tooltip.HeaderText}, {moment}: shows \"{shown}\" instead of \"{expected}\"");
            }
        }
    }

    static string Shown(EffectIconUIElement icon) => string.Join(' ', InSight.Words(icon.Numbers).Where(word => word.Length > 0));

    /// <summary>What the icon has to show according to the saved state of the effect. Null if the effect doesn't count.</summary>
    string? Count(IEffect effect)
    {
        string everySecondCard = $"{_battle.Arena.Hero.CardPlayedInTurn % 2}/2";
        if (effect is BuffBehavior { id: CountedThreads }) return everySecondCard;
        if (effect is not PassiveBehavior passive || ConfigController.ConfigPassiveData.GetRecordByKeySearch(passive.id) is not { } record
            || !IsCounting(record)) return null;
        var saved = passive.Data;
        if (record.passiveType == PassiveType.AddExtraCombo) return everySecondCard;
        if (record.passiveType == PassiveType.LastEmbrace)
            return string.Create(CultureInfo.InvariantCulture, $"{(record.strength[0] + record.strength[1] * saved.currentDelayTimer) * 100:0.#}%");
        int needed = record.rangeCondition.x;
        if (record.cooldown <= 1) return $"{Math.Min(MathF.Round(saved.currentConditionValue), needed - 1)}/{needed}";
        bool isCountingTurns = $"{record.passiveCondition}" is ['S', 't', 'a', 'r', 't', ..] or ['E', 'n', 'd', ..];
        if (!isCountingTurns) return $"{record.cooldown - saved.currentCooldown}/{record.cooldown}";
        return record.maxStack == 1 ? $"{saved.currentCooldown}" : $"{passive.CurrentStack} {saved.currentCooldown}";
    }
}
