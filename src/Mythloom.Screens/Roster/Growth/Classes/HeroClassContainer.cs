using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Information;

namespace Mythloom.Screens.Growth;

/// <summary>A hero's main class and two sub classes. A click on an unlocked slot lets the player choose another class.</summary>
public class HeroClassContainer : Node
{
    const float ToastSeconds = 1;

    readonly ClassUIElement[] elemens = new ClassUIElement[GameConfig.MAX_CLASS_COUNT];
    ClassChanger? _changer;
    bool[] _isSubclassUnlocked = [];
    List<int>? _bannedClassed;
    GameMode _gameMode;
    bool _isAllowed;
    int _level;

    public HeroClassContainer(float width = 628)
    {
        Size = new(width, 150);
        foreach (int slot in Enumerable.Range(0, elemens.Length))
            elemens[slot] = Add(new ClassUIElement
            {
                Anchor = Anchor.Top, Place = new((slot - 1) * width / elemens.Length, 0), Clicked = () => OnSelectClassSlot(slot),
            });
    }

    /// <summary>Called when the slots have been updated.</summary>
    public Action? Changed { get; set; }

    /// <summary>Whether a click shows the reason while classes cannot be changed.</summary>
    public bool ExplainsLock { get; init; }

    /// <summary>
    /// Whether a change that does not fit the hero's deck needs confirmation only for a dungeon. Otherwise it does for every run that allows custom decks.
    /// </summary>
    public bool GuardsDungeonDecksOnly { get; init; }

    public Button this[int slot] => elemens[slot];

    /// <param name="data">Null for a hero the player does not own.</param>
    /// <param name="tempLevel">The level that determines which slots are unlocked; 0 for the hero's own.</param>
    public void Init(PlayerHeroData? data, bool isAllowToChangeCLass, int tempLevel, List<int>? bannedClasses, GameMode gameMode)
    {
        _bannedClassed = bannedClasses;
        _gameMode = gameMode;
        _isAllowed = isAllowToChangeCLass;
        _level = tempLevel;
        Interactable = _isAllowed || ExplainsLock;
        if (data == null) return;
        // Opens the popup of a slot again if the player had left it for another screen.
        int pending = _changer?.Hero.id == data.id ? _changer.CacheSelectClassSlot : -1;
        _changer = new(data.Clone(), InitClass);
        _isSubclassUnlocked = data.GetArrayClassUnlocked(tempLevel != 0 ? tempLevel : data.level);
        InitClass();
        if (pending >= 0 && isAllowToChangeCLass) OnSelectClassSlot(pending);
    }

    public void OnSelectClassSlot(int index)
    {
        if (!_isAllowed) FlashNoti.OnShow("cannot_change_class_now");
        else if (_isSubclassUnlocked[index])
        {
            var changer = ReloadChanger();
            var choice = new ChooseClassPopupParam(changer.Hero, index, changer, _gameMode, _bannedClassed);
            PopupController.instance.ShowPopup(choice);
        }
        else FlashNoti.ShowPopup(Texts.General("unlock_sub_class_condition", PlayerHeroData.LEVEL_TO_UNLOCK_CLASS[index - 1] - 1), ToastSeconds);
    }

    /// <inheritdoc cref="ClassChanger.OnForceEquippedClassToSlot"/>
    public List<int> OnForceEquippedClassToSlot(IReadOnlyList<int> idClasses) => ReloadChanger().OnForceEquippedClassToSlot(idClasses);

    /// <summary>Reads the hero again, because the whole record is written back and may have changed elsewhere, for example in his skills.</summary>
    ClassChanger ReloadChanger() => _changer = new(OwnedHeroes.Copy(_changer!.Hero.id), InitClass, DeckGuard(), _level);

    Func<int, int[], bool>? DeckGuard()
    {
        if (GuardsDungeonDecksOnly) return _gameMode == GameMode.Dungeon ? HeroDecks.WouldDifferFromDeck : null;
        return AllowsOwnDecks() ? HeroDecks.WouldBreakDeck : null;
    }

    bool AllowsOwnDecks() => _gameMode == GameMode.Campaign
        ? ViewController.instance.GetView<BasePrepareGamemodeView>(ViewIndex.SelectMapCampaignView) is { IsShowCustomDeckButton: true }
        : _gameMode != GameMode.None;

    void InitClass()
    {
        foreach (var (slot, id) in _changer!.Hero.currentEquipedClass.Index())
        {
            bool isBanned = id > 0 && _bannedClassed?.Contains(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!.RootId) == true;
            elemens[slot].Init(id, slot, !_isSubclassUnlocked[slot], isBanned);
        }
        Changed?.Invoke();
    }
}
