using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;

namespace Mythloom.Game.Events;

/// <summary>A battle against a fixed enemy. The event ends with it.</summary>
public sealed class FixBattleEventBranchActionSO : SpecialEventBranchActionSO
{
    public int enemyID;
    public EnemyTier tier;

    /// <summary>Multiplied by the hero's level and added to the enemy's level.</summary>
    public float levelEnhanceFactor = 1;

    public bool isRecieveReward = true;

    /// <summary>Shown before the battle.</summary>
    public DialogueDataSO? prepareForBattleSO;

    /// <summary>The event that follows directly after a victory.</summary>
    public SpecialEventDataSO? winBattleActions;

    public override IEnumerable<SpecialEventDataSO> FollowUps => Present(winBattleActions);

    public override IEnumerable<string> Links =>
    [
        .. tier == EnemyTier.EliteMonster ? [KeywordTooltipDataExtension.LinkToElite(isRecieveReward)] : (string[])[],
        .. Enemy is { ActsFirst: true } first ? [KeywordTooltipDataExtension.LinkToFirstTurn(first.idCharacter)] : (string[])[],
        .. winBattleActions?.DefaultActions.OfType<InsertDeckActionSO>().Where(static cards => cards.IsPrice).SelectMany(static cards => cards.Links) ?? [],
    ];

    public override bool IsPrice => Links.Any();

    ConfigMonsterDataRecord? Enemy => ConfigController.ConfigMonsterData.GetRecordByKeySearch(enemyID);

    public override void OnExecuteAction(IBranchActionHandler handler)
    {
        int level = (int)MathF.Round(levelEnhanceFactor * BaseGameplayMode.instance!.GetPlayerLevelEnhance());
        EventBattle.Prepare(() => MonsterGenerator.CreateNewMonster(tier, enemyID, level, isRecieveReward));
        handler.HandleBattle(this);
    }

    public override string ToString() => $"Battle with enemy {enemyID} tier {tier}";
}
