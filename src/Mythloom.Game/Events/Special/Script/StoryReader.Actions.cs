/*
 * Builds the action objects of a story from its ">" lines. ReadActions takes lines from the queue
 * as long as they are actions, and ReadAction picks the type by matching the words. The lines
 * indented below an action wait in a second queue, from which Battle, Quest and the false shop
 * take what they need. Whatever remains there is reported. A FormatException drops the one action
 * that is being read, since ReadWhile runs each of them in Try.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using static Mythloom.Game.Events.ScriptWords;

namespace Mythloom.Game.Events;

// Reads the actions: lines that begin with ">".
sealed partial class StoryReader
{
    List<SpecialEventBranchActionSO> ReadActions(Queue<ScriptLine> lines) => ReadWhile(lines, line => line.IsAction, line =>
    {
        // ReadAction must empty this queue as far as it understands the lines. Leftovers are
        // reported afterwards, but the action itself is kept.
        Queue<ScriptLine> below = new(line.Children);
        var action = ReadAction(line, below);
        RefuseChildren(below);
        action.Source = line.Source;
        return action;
    });

    /// <summary>
    /// The order of the patterns matters: "give relic" must stand above the general "give", or the
    /// relic would be read as a reward. In "quest hunt: defeat 802 within 10 stages" the name is
    /// "hunt" without its colon, the goal is "defeat 802" and the limit is 10. For the false shop,
    /// the dialogue must be taken from the queue before the purchase action, because the speech
    /// lines stand first.
    /// </summary>
    SpecialEventBranchActionSO ReadAction(ScriptLine line, Queue<ScriptLine> below) => Words(line.Body) switch
    {
        ["give", "relic", .. var item] => new AddWorldItemActionSO([WorldItem(item)]),
        ["take", "relic", .. var item] => new RemoveWorldItemActionSO([WorldItem(item)]),
        ["give", _, ..] => Reward(line.Rest),
        ["cards", _, ..] => new InsertDeckActionSO([.. Parts(line.Rest, ',').Select(Cards)]),
        ["pay", var amount, var currency] => new PayBranchActionSO(Item.Currency(Currency(currency), Count(amount))),
        ["rob", var share] when Parts(share, '/') is [var x, var y] => new RobbingBranchActionSO(Count(x), Count(y)),
        ["take", var count, "gems" or "gem"] => new GiveBlacksmithGems(Count(count)),
        ["smith", "costs", "nothing"] => new SetBlacksmithCostActionSO(Item.Free),
        ["smith", "costs", var amount, var currency] => new SetBlacksmithCostActionSO(Item.Currency(Currency(currency), Count(amount))),
        ["later", var key, "after", var delay, .. var odds] => new AddSpecialEventBranchActionSO(Meeting(key), Number(delay), Odds(odds)),
        ["again", var key, "after", var delay, .. var odds] => new BackToRootActionSO(Meeting(key), Number(delay), Odds(odds)),
        ["next", "map", var key] => new AddSpecialEventToNextMapBranchActionSO(Meeting(key)),
        ["now", var key] => new InsertSpecialEventBranchActionSO(Meeting(key)),
        ["fight", var tier, var monster, .. var terms] => Battle(Tier(tier), Monster(monster), terms, below),
        ["quest", [.. var name, ':'], .. var goal, "within", var stages, "stages"] => Quest(name, Goal(goal, Count(stages)), below),
        ["end", "quest", var name] => new ReturnWorldQuestActionSO(SpecialEventBranchActionSO.ToKey(name)),
        ["false", "shop", "else", var key] => new EncounterFakeMerchantActionSO
        {
            rejectEvent = Meeting(key),
            dialogue = Aside(below),
            buyAction = below.TryDequeue(out var purchase) ? ReadActions(new([purchase])).FirstOrDefault() : null,
        },
        ["walk", "past"] => new IncreasePassFakeMerchantActionSO(),
        ["refund"] => new WithdrawFakeMerchantActionSO(),
        _ => throw new FormatException($"\"{line.Body}\" is no action"),
    };

    /// <summary>
    /// "KEY" gives a single item, "2 KEY" gives two.
    /// </summary>
    static WorldItemToAdd WorldItem(string[] words) => words switch
    {
        [var key] => WorldItemToAdd.Single(Relic(key)),
        [var count, var key] => new(Relic(key), Count(count)),
        _ => throw new FormatException("a relic reads \"KEY\" or \"2 KEY\""),
    };

    /// <summary>
    /// "2 x 105" means two of card 105, and "105" alone means one. The "x" needs spaces around it,
    /// since "2x105" is a single word and fails as a number.
    /// </summary>
    static (Int2, int) Cards(string text) => Words(text) is [var count, "x", var card] ? (Card(card), Count(count)) : (Card(text), 1);

    /// <summary>
    /// Without odds the result is 1, which stands for certain; "chance 50%" gives 0.5.
    /// </summary>
    static float Odds(string[] words) => words switch
    {
        [] => 1,
        ["chance", var share] => Share(share),
        _ => throw new FormatException("only \"chance 50%\" may follow the delay"),
    };

    /// <summary>
    /// Collects all parts between the commas into one action, so "give 5 coins, 2 gems" adds a
    /// currency and a gem entry to the same reward. One invalid part drops the whole reward.
    /// </summary>
    static RecieveRewardActionSO Reward(string text)
    {
        RecieveRewardActionSO reward = new();
        foreach (string[] words in Parts(text, ',').Select(Words))
        {
            // A part that begins with a digit starts with its count, otherwise the count is 1.
            // There is at least one word here, because Parts drops empty pieces.
            var (count, thing) = char.IsDigit(words[0][0]) ? (Count(words[0]), words[1..]) : (1, words);
            switch (thing)
            {
                // The count becomes the factor: "2 spoils boss" sets the boss tier and factor 2.
                // There is one tier per reward, so a later "spoils" replaces an earlier one.
                case ["spoils", var tier]:
                    (reward.tier, reward.factor) = (Tier(tier), count);
                    break;
                // At most one word may follow, with rarities separated by slashes: "3 gems A/B"
                // makes one entry with both rarities and count 3. Without that word the list of
                // rarities is empty.
                case ["gems" or "gem", .. { Length: < 2 } rarities]:
                    reward.treasureData.Add(new([.. rarities.SelectMany(list => Parts(list, '/')).Select(Named<ItemRarity>)], count));
                    break;
                case [("coins" or "coin" or "gold") and var currency]:
                    reward.rewards.Add(Item.Currency(Currency(currency), count));
                    break;
                default:
                    // Enum names hold no spaces, so a thing of several words ends in an error that
                    // quotes the whole phrase.
                    reward.rewards.Add(Item.Consumable(Named<UsableConsumableItemType>(string.Join(' ', thing)), count));
                    break;
            }
        }
        return reward;
    }

    /// <summary>
    /// After "defeat", a single word that begins with a digit is a character's id, not a count:
    /// "defeat 802" asks for character 802 once, while "defeat 3 RACE" asks for three of a race.
    /// </summary>
    static SpecialEventQuestAction Goal(string[] words, int stages) => words switch
    {
        ["defeat", var enemy] when char.IsDigit(enemy[0]) => new(WorldTaskType.DefeatEnemyID, [Character(enemy)], 1, stages),
        ["defeat", var race] => new(WorldTaskType.DefeatEnemyRace, [(int)Named<CharacterRace>(race)], 1, stages),
        ["defeat", var count, var race] => new(WorldTaskType.DefeatEnemyRace, [(int)Named<CharacterRace>(race)], Count(count), stages),
        ["collect", var count, var item] => new(WorldTaskType.CollectWorldItem, [QuestItem(item)], Count(count), stages),
        _ => throw new FormatException($"\"{string.Join(' ', words)}\" is no goal"),
    };

    /// <summary>Replaces the names used in story files by the positions of the quest's arguments.</summary>
    static string QuestText(string text, WorldTaskType type)
    {
        // A name's place in the array becomes its number in the text. For one enemy by id,
        // "{left}" turns into "{1}"; for other goals it turns into "{2}". The order must therefore
        // match the order in which the quest supplies its arguments.
        string[] names = type == WorldTaskType.DefeatEnemyID ? ["{name}", "{left}"] : ["{count}", "{name}", "{left}", "{progress}"];
        return names.Index().Aggregate(text, (result, name) => result.Replace(name.Item, $"{{{name.Index}}}"));
    }

    /// <summary>
    /// Takes every line below the quest, so none is left for RefuseChildren. If a word is repeated,
    /// the last one wins. An unknown word or a missing text drops the whole quest, not just the
    /// line. The goal has to be read first, because its type decides how the placeholders are
    /// numbered.
    /// </summary>
    RecieveQuestActionSO Quest(string name, SpecialEventQuestAction goal, Queue<ScriptLine> below)
    {
        RecieveQuestActionSO quest = new(goal);
        quest.SetKey(name);
        while (below.TryDequeue(out var line))
        {
            if (line.FirstWord == "text") quest.localizeKey = Enter(GameConfig.QUEST_LOCALIZE_TABLE, QuestText(line.Rest, goal.TaskType));
            else if (line.FirstWord == "done") quest.successBranch = Meeting(line.Rest);
            else if (line.FirstWord == "failed") quest.failBranch = Meeting(line.Rest);
            else if (line.FirstWord == "icon") quest.IconName = line.Rest;
            else throw new FormatException($"a quest has text, done, failed and icon, but no \"{line.FirstWord}\"");
        }
        return quest.localizeKey != "" ? quest : throw new FormatException("the quest has no text");
    }

    FixBattleEventBranchActionSO Battle(EnemyTier tier, int monster, string[] terms, Queue<ScriptLine> below)
    {
        // "no loot" must come directly after the monster. In "no loot then KEY" the first two
        // terms are skipped, which leaves "then KEY" for the switch below.
        bool hasLoot = terms is not ["no", "loot", ..];
        return new()
        {
            tier = tier,
            enemyID = monster,
            isRecieveReward = hasLoot,
            prepareForBattleSO = Aside(below),
            winBattleActions = terms[(hasLoot ? 0 : 2)..] switch
            {
                [] => null,
                ["then", var key] => Meeting(key),
                _ => throw new FormatException("only \"no loot\" and \"then KEY\" may follow the monster"),
            },
        };
    }

    /// <summary>The dialogue that belongs to an action itself; null if there is none.</summary>
    DialogueDataSO? Aside(Queue<ScriptLine> below) => ReadSpeech(below) is [_, ..] lines ? new() { DialogueLines = lines } : null;
}
