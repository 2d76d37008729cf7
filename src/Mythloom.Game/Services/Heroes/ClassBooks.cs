using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The prices of a class in its books, which all heroes share, and the refunds.</summary>
public static class ClassBooks
{
    extension(ConfigInitCardDeckRecord record)
    {
        public string Name => Texts.Character(LocalizeUtility.GetClassNameEntryTableById(record.RootId));

        /// <summary>A sentence about how to play the class.</summary>
        public string Idea => Texts.Character($"class_{record.RootId}_des");

        public bool IsMaxLevel => record.idNextLevel < 1;

        public int BooksHeld => DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, record.RootId);

        /// <summary>The price of resetting the class to its first level. Not valid at that level.</summary>
        public Item ResetPrice => Item.Currency(CurrencyType.Diamonds, GameConfig.instance.config.resetClassCost[record.Level - 2]);

        public Item ResetRefund => Item.ClassShard(record.RootId, GameConfig.instance.config.receivedClassAfterReset.Take(record.Level - 1).Sum());

        /// <summary>The price of unlocking the class, or of the next level. Not valid at the highest level.</summary>
        public Item Price(bool isLocked) =>
            Item.ClassShard(record.RootId, isLocked ? record.requiredShard : GameConfig.instance.config.bookRequiredToLevelUpClass[record.Level - 1]);

        public bool CanPay(bool isLocked) => (isLocked || !record.IsMaxLevel) && record.BooksHeld >= record.Price(isLocked).amount;
    }

    extension(PlayerHeroData hero)
    {
        /// <summary>The first class in the hero's slots that the books can raise now; null for none.</summary>
        public ConfigInitCardDeckRecord? ClassToRaise =>
            hero.currentEquipedClass.Where(ConfigInitCardDeckRecord.IsValid).Select(Record).FirstOrDefault(static record => record.CanPay(isLocked: false));
    }

    public static ConfigInitCardDeckRecord Record(int idClass) => ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(idClass)!;

    public static string LevelText(int level) => Texts.General("level_short", level);
}
