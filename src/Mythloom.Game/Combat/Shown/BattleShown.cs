using Mythloom.Game.App;

namespace Mythloom.Game.Combat;

/// <summary>The displays of a battle. Missing ones are replaced by implementations that show nothing.</summary>
public sealed class BattleShown
{
    /// <summary>Whether pauses have their full length. In a battle without a screen, each lasts one frame.</summary>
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

    /// <summary>The views for cards above the enemy, used in turn.</summary>
    public IReadOnlyList<IEnemyCardPreview> EnemyCards { get; init; } = [IEnemyCardPreview.Unseen];

    public AudioCueSO? PlayerTurnAudio { get; init; }

    public AudioCueSO? EnemyTurnAudio { get; init; }

    /// <summary>Played with the title of the battle.</summary>
    public AudioCueSO? StartBattleAudio { get; init; }

    /// <summary>Played when the last enemy falls.</summary>
    public AudioCueSO? VictoryAudio { get; init; }
}
