using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>What a class costs in its books, which all heroes share, and what it gives back.</summary>
public static class ClassBooks
{
    extension(ConfigInitCardDeckRecord record)
    {
        public string Name => Texts.Character(LocalizeUtility.GetClassNameEntryTableById(record.RootId));

        /// <summary>How the class plays, in one sentence.</summary>
        public string Idea => Texts.Character($"class_{record.RootId}_des");

        public bool IsMaxLevel => record.idNextLevel < 1;

        public int BooksHeld => DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, record.RootId);

        /// <summary>To take it back to its first level. Not to be asked there.</summary>
        public Item ResetPrice => Item.Currency(CurrencyType.Diamonds, GameConfig.instance.config.resetClassCost[record.Level - 2]);

        public Item ResetRefund => Item.ClassShard(record.RootId, GameConfig.instance.config.receivedClassAfterReset.Take(record.Level - 1).Sum());

        /// <summary>To unlock the class, or else to raise it from this level. Not to be asked at the top.</summary>
        public Item Price(bool isLocked) =>
            Item.ClassShard(record.RootId, isLocked ? record.requiredShard : GameConfig.instance.config.bookRequiredToLevelUpClass[record.Level - 1]);

        public bool CanPay(bool isLocked) => (isLocked || !record.IsMaxLevel) && record.BooksHeld >= record.Price(isLocked).amount;
    }

    public static ConfigInitCardDeckRecord Record(int idClass) => ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(idClass)!;

    public static string LevelText(int level) => Texts.General("level_short", level);
}
