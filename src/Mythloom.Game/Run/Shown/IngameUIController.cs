using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>The way from the rules of a run to what is shown around its stages. The screens put themselves here while a run is on stage.</summary>
public static class IngameUIController
{
    public static IIngameUI instance { get; set; } = IIngameUI.Unseen;
}

/// <summary>Header, cover and panels of a run. As it stands here it shows nothing and answers at once.</summary>
public partial interface IIngameUI
{
    static readonly IIngameUI Unseen = new Nothing();

    /// <summary>A run begins or goes on.</summary>
    void Init()
    {
    }

    /// <summary>The run is left.</summary>
    void Dispose()
    {
    }

    void InitHeader()
    {
    }

    void ShowHeader()
    {
    }

    void HideHeader()
    {
    }

    /// <summary>Covers the stage while it changes; at once where it is covered already.</summary>
    void BlockStageEventView(Action? callback, float alphaDuration) => callback?.Invoke();

    /// <summary>Uncovers the stage; at once where it lies open.</summary>
    void UnlockStageEventView(Action? callback, float alphaDuration) => callback?.Invoke();

    /// <param name="type">What the run earned or paid with.</param>
    /// <param name="value">The new total, never the difference.</param>
    /// <param name="startPos">Where it flies in from.</param>
    void SetCurrency(CurrencyType type, int value, Vector2? startPos = null)
    {
    }

    void SetClassCurrency(int id, int value, Vector2? startPos = null)
    {
    }

    /// <summary>Only some modes have a way that can be looked at.</summary>
    void SetPreviewMapButtonActive(bool isActive)
    {
    }

    /// <summary>The board with the quests of the run.</summary>
    void InitQuestBoard(int heroId, GameMode mode)
    {
    }

    /// <summary>The hero's health in a battle has changed.</summary>
    void OnHpChanged(float value)
    {
    }

    void SetMaxHP(float maxHp, float currentHp)
    {
    }

    /// <summary>A battle is over, and with it all that changed the hero's most health.</summary>
    void ResetHPBar(float maxHp)
    {
    }

    void SetActiveStage(bool isActive)
    {
    }

    /// <summary>Below 0 no stage is shown.</summary>
    void SetStage(int current)
    {
    }

    void SetMap(int current, int min, int max)
    {
    }

    void SetMapCampaign(string mapKey)
    {
    }

    void SetDiffLevel()
    {
    }

    void SetExpandButton(bool isExpand)
    {
    }

    void ShowRelicNConsumeButton(bool isShow)
    {
    }

    void SetNotiNewConsumableItem(bool isActive)
    {
    }

    void SetNotiNewRelic(bool isActive)
    {
    }

    /// <summary>An item flies from there into the bag.</summary>
    void AddConsumableItem(Vector2 startPos, string picture)
    {
    }

    /// <summary>The curses that the list of curses shows, besides those of the difficulty.</summary>
    void InitMonsterPassive(IReadOnlyList<int>? curseIndices, int loop)
    {
    }

    void OnClickOption()
    {
    }

    sealed class Nothing : IIngameUI;
}
