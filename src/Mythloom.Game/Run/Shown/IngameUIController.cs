using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>The way from the rules of a run to what is shown around its stages. The screens put themselves here while a run is on stage.</summary>
public static class IngameUIController
{
    public static IIngameUI instance { get; set; } = IIngameUI.Unseen;
}

/// <summary>Header, cover and panels of a run.</summary>
public partial interface IIngameUI
{
    static readonly IIngameUI Unseen = new UnseenIngameUI();

    /// <summary>A run begins or goes on.</summary>
    void Init();

    /// <summary>The run is left.</summary>
    void Dispose();

    void InitHeader();

    void ShowHeader();

    void HideHeader();

    /// <summary>Covers the stage while it changes; at once where it is covered already.</summary>
    void BlockStageEventView(Action? callback, float alphaDuration);

    /// <summary>Uncovers the stage; at once where it lies open.</summary>
    void UnlockStageEventView(Action? callback, float alphaDuration);

    /// <param name="type">What the run earned or paid with.</param>
    /// <param name="value">The new total, never the difference.</param>
    /// <param name="startPos">Where it flies in from.</param>
    void SetCurrency(CurrencyType type, int value, Vector2? startPos = null);

    void SetClassCurrency(int id, int value, Vector2? startPos = null);

    /// <summary>The board with the quests of the run.</summary>
    void InitQuestBoard(int heroId, GameMode mode);

    void ShowQuestBoard();

    /// <summary>The hero's health in a battle has changed.</summary>
    void OnHpChanged(float value);

    void SetMaxHP(float maxHp, float currentHp);

    /// <summary>A battle is over, and with it all that changed the hero's most health.</summary>
    void ResetHPBar(float maxHp);

    void SetActiveStage(bool isActive);

    /// <summary>Below 0 no stage is shown.</summary>
    void SetStage(int current);

    void SetMap(int current, int min, int max);

    void SetMapCampaign(string mapKey);

    void SetDiffLevel();

    void SetExpandButton(bool isExpand);

    void ShowRelicNConsumeButton(bool isShow);

    void SetNotiNewConsumableItem(bool isActive);

    void SetNotiNewRelic(bool isActive);

    /// <summary>An item flies from there into the bag.</summary>
    void AddConsumableItem(Vector2 startPos, string picture);

    /// <summary>The curses that the list of curses shows, besides those of the difficulty.</summary>
    void InitMonsterPassive(IReadOnlyList<int>? curseIndices, int loop);

    /// <summary>Shows the list of curses as it was last set.</summary>
    /// <param name="callback">The list has closed.</param>
    void ShowMonsterPassive(Action? callback);

    /// <summary>Lets the player pick one of these curses to lift.</summary>
    /// <param name="callback">Hears the curse, or a number below 1 for none.</param>
    void ShowAndRemoveMonsterPassive(List<int>? lsCanSelection, Action<int> callback);

    /// <summary>Shows the hero's stats before and after a new level, each under "K_" + its name.</summary>
    void LevelupPlayer(Dictionary<string, float> oldData, Dictionary<string, float> newData, int level);

    /// <summary>The title with which a special event opens. It needs no battle on the stage.</summary>
    void OnStartSpecialEvent(Action callback);

    /// <summary>The header shows a challenge's mission and turn count in place of the stages.</summary>
    void SwitchProgressChallengeType(int currentTurn, bool isWin, int turnCheck, bool isRequiredToKillEnemy);

    void SetChallengeContentText(int currentTurn, bool isWin);

    /// <summary>The header shows the stages again.</summary>
    void SwitchProgressNormalType();

    /// <summary>The header shows what is left of a mirage's rounds or cards.</summary>
    /// <param name="count">How many of them are used up.</param>
    void ShowMirageGoal(BattleGoal goal, int count, bool isFinished);

    void HideMirageGoal();

    void OnClickOption();

    /// <summary>Takes the place of giving up in the settings, question included.</summary>
    void OverrideSettingPopupAbandonAction(Action? action);
}
