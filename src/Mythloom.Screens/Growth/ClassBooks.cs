using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Growth;

/// <summary>What a class costs in its books, which all heroes share.</summary>
static class ClassBooks
{
    extension(ConfigInitCardDeckRecord record)
    {
        public string Name => Texts.Character(LocalizeUtility.GetClassNameEntryTableById(record.RootId));

        public bool IsMaxLevel => record.idNextLevel < 1;

        public int BooksHeld => DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, record.RootId);

        /// <summary>To unlock the class, or else to raise it from this level. Not to be asked at the top.</summary>
        public Item Price(bool isLocked) =>
            Item.ClassShard(record.RootId, isLocked ? record.requiredShard : GameConfig.instance.config.bookRequiredToLevelUpClass[record.Level - 1]);

        public bool CanPay(bool isLocked) => (isLocked || !record.IsMaxLevel) && record.BooksHeld >= record.Price(isLocked).amount;

        /// <summary>Takes the books and has the class unlocked or raised, or says why not.</summary>
        public bool TryGrow(bool isLocked, ISelectClass manager)
        {
            if (!record.CanPay(isLocked))
            {
                FlashNoti.OnShow("not_enough_material");
                return false;
            }
            DataInventoryAPI.SubtractItem(record.Price(isLocked));
            AudioController.instance.PlayAudioCue(isLocked ? "unlock" : "level_up");
            if (isLocked) manager.OnUnlockClass(record.RootId);
            else manager.OnUpgrade(record);
            return true;
        }
    }

    public static ConfigInitCardDeckRecord Record(int idClass) => ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(idClass)!;

    public static string LevelText(int level) => Texts.General("class_level", RomanNumberUtility.IntToRoman(level));
}
