using Mythloom.Game.App;

namespace Mythloom.Game.Combat;

/// <summary>All places through which a battle can be seen. What nobody fills stays unseen, and the battle goes on all the same.</summary>
public sealed class BattleShown
{
    /// <summary>Somebody watches, so that things take the time that eyes need. Otherwise every such span lasts a frame.</summary>
    public bool IsPaced { get; init; }

    public ICombatView View { get; init; } = ICombatView.Unseen;

    public IBattleBanner Banner { get; init; } = IBattleBanner.Unseen;

    public IStartingHand StartingHand { get; init; } = IStartingHand.Unseen;

    public IHandView Hand { get; init; } = new UnseenHand();

    public IPlayerPanel PlayerPanel { get; init; } = IPlayerPanel.Unseen;

    public IEnemyPanel EnemyPanel { get; init; } = IEnemyPanel.Unseen;

    public IUnitFeedback PlayerFeedback { get; init; } = IUnitFeedback.Unseen;

    public IUnitFeedback EnemyFeedback { get; init; } = IUnitFeedback.Unseen;

    public IEffectIconContainer PlayerEffects { get; init; } = IEffectIconContainer.Unseen;

    public IEffectIconContainer EnemyEffects { get; init; } = IEffectIconContainer.Unseen;

    /// <summary>Cards above the enemy, used in turn.</summary>
    public IReadOnlyList<IEnemyCardPreview> EnemyCards { get; init; } = [IEnemyCardPreview.Unseen];

    public AudioCueSO? PlayerTurnAudio { get; init; }

    public AudioCueSO? EnemyTurnAudio { get; init; }

    /// <summary>A battle that was left goes on.</summary>
    public AudioCueSO? StartBattleAudio { get; init; }
}
