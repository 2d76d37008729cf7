using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>Gives the rules of a run access to the user interface around its stages. The screens register it while a run is displayed.</summary>
public static class IngameUIController
{
    public static IIngameUI instance { get; set; } = IIngameUI.Unseen;
}

/// <summary>Header, cover and panels of a run.</summary>
public partial interface IIngameUI
{
    static readonly IIngameUI Unseen = new UnseenIngameUI();

    /// <summary>Called when a run begins or is resumed.</summary>
    void Init();

    /// <summary>Called when the run is left.</summary>
    void Dispose();

    void InitHeader();

    void ShowHeader();

    void HideHeader();

    /// <summary>Covers the stage while it changes. Immediate if it is covered already.</summary>
    void BlockStageEventView(Action? callback, float alphaDuration);

    /// <summary>Uncovers the stage. Immediate if it isn't covered.</summary>
    void UnlockStageEventView(Action? callback, float alphaDuration);

    /// <param name="type">The currency that has changed.</param>
    /// <param name="value">The new total, not the difference.</param>
    /// <param name="startPos">The position from which the currency flies in.</param>
    void SetCurrency(CurrencyType type, int value, Vector2? startPos = null);

    void SetClassCurrency(int id, int value, Vector2? startPos = null);

    /// <summary>Sets up the panel with the quests of the run.</summary>
    void InitQuestBoard(int heroId, GameMode mode);

    void ShowQuestBoard();

    /// <summary>Called when the hero's health in a battle has changed.</summary>
    void OnHpChanged(float value);

    void SetMaxHP(float maxHp, float currentHp);

    /// <summary>Called after a battle, when its changes to the hero's maximum health end.</summary>
    void ResetHPBar(float maxHp);

    void SetActiveStage(bool isActive);

    /// <summary>Below 0 hides the stage.</summary>
    void SetStage(int current);

    void SetMap(int current, int min, int max);

    void SetMapCampaign(string mapKey);

    void SetDiffLevel();

    void SetExpandButton(bool isExpand);

    void ShowRelicNConsumeButton(bool isShow);

    void SetNotiNewConsumableItem(bool isActive);

    void SetNotiNewRelic(bool isActive);

    /// <summary>Shows an item flying into the inventory.</summary>
    void AddConsumableItem(Vector2 startPos, string picture);

    /// <summary>Sets the curses to list in addition to those of the difficulty.</summary>
    void InitMonsterPassive(IReadOnlyList<int>? curseIndices, int loop);

    /// <summary>Shows the list of curses.</summary>
    /// <param name="callback">Called when the list has closed.</param>
    void ShowMonsterPassive(Action? callback);

    /// <summary>Lets the player choose one of these curses to remove.</summary>
    /// <param name="callback">Receives the curse, or a number below 1 for none.</param>
    void ShowAndRemoveMonsterPassive(List<int>? lsCanSelection, Action<int> callback);

    /// <summary>Shows the hero's stats before and after a level-up. The text key of each is "K_" and its name.</summary>
    [UnusedByGame]
    void LevelupPlayer(Dictionary<string, float> oldData, Dictionary<string, float> newData, int level);

    /// <summary>Shows the title of a special event. Works without a battle on the stage.</summary>
    void OnStartSpecialEvent(Action callback);

    /// <summary>Shows a challenge's mission and number of turns in the header instead of the stages.</summary>
    void SwitchProgressChallengeType(int currentTurn, bool isWin, int turnCheck, bool isRequiredToKillEnemy);

    void SetChallengeContentText(int currentTurn, bool isWin);

    /// <summary>Shows the stages in the header again.</summary>
    void SwitchProgressNormalType();

    /// <summary>Shows the remaining rounds or cards of a mirage in the header.</summary>
    /// <param name="count">How many of them are used up.</param>
    void ShowMirageGoal(BattleGoal goal, int count, bool isFinished);

    void HideMirageGoal();

    void OnClickOption();

    /// <summary>Replaces the action of the abandon button in the settings, including its confirmation.</summary>
    void OverrideSettingPopupAbandonAction(Action? action);
}
