using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Starts a turn. The hero gets mana and cards.</summary>
public class CombatStartPhase : CombatPhase
{
    /// <summary>What the player does in one turn.</summary>
    static readonly KeyEvent[] KeyEventsOfTurn = [KeyEvent.SoulsInFirstTurn, KeyEvent.BlockInFirstTurn];

    /// <summary>Set when the battle was left; later callbacks are ignored.</summary>
    protected bool disposed;

    PlayerUnit Hero => parent.playerUnit;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        disposed = false;
    }

    public override void OnEnter()
    {
        DataAPIController.SetData(PhaseType.StartPhase, DataPath.CURRENT_COMBAT_PHASE);
        parent.PlayTurnAudio(parent.TurnOwner);
        if (parent.TurnOwner == TargetType.Self)
        {
            StartPlayerPhase();
            return;
        }
        parent.Shown.Banner.ShowTurn(TargetType.Enemy, 1, parent.InThisBattle(() =>
        {
            if (disposed) return;
            parent.enemyUnit.OnSetupNewTurn();
            OnGoToMainPhase();
            parent.BlockJob(null);
        }));
    }

    /// <summary>Called when the player keeps the starting hand.</summary>
    public void OnKeep(List<(CardBehaviorData Card, Vector2 Position)> cards)
    {
        if (disposed) return;
        parent.OnEnterMainPhase();
        ClearTurn();
        Hero.ResetMana();
        Hero.OnApplyPreviewDraw(cards, () =>
        {
            parent.Shown.Banner.ShowTurn(parent.TurnOwner, SavedRound, null);
            parent.BlockJob(null);
            OnGoToMainPhase();
        });
    }

    /// <summary>Called when the player refuses the starting hand, which is possible once. The refused cards are still in the pile and can come again.</summary>
    public void OnRedraw()
    {
        if (disposed) return;
        Hero.ResetMana();
        Hero.TryDrawFromPool(() => Hero.OnDraw(Hero.GetDrawTime(), () => IEStartPlayerPhase(1)), () => IEStartPlayerPhase(1));
        parent.BlockJob(null);
    }

    public override void Dispose()
    {
        disposed = true;
        parent.Shown.StartingHand.Hide();
    }

    protected virtual void StartPlayerPhase()
    {
        int round = SavedRound;
        if (round == 1 && parent.IsHasMulligan) parent.Shown.StartingHand.OnShow(this, Hero.GetPreviewDraw(Hero.GetDrawTime()));
        else IEStartPlayerPhase(round);
    }

    /// <summary>False in the first round if the player chooses the starting hand, because that choice already gives the cards.</summary>
    protected virtual bool IsAllowToDraw(int round) => round >= 2 || !parent.IsHasMulligan;

    protected virtual void IEStartPlayerPhase(int round)
    {
        if (disposed) return;
        parent.OnEnterMainPhase();
        ClearTurn();
        parent.Shown.Banner.ShowTurn(parent.TurnOwner, round, null);
        if (round >= 2) Hero.OnSetupNewTurn();
        if (IsAllowToDraw(round))
        {
            Hero.ResetMana();
            // A battle with fixed cards already has its starting hand.
            if (round > 1 || parent.FixCombatListener is null)
            {
                Hero.TryDrawFromPool(() => Hero.OnDraw(Hero.GetDrawTime(), OnGoToMainPhase), OnGoToMainPhase);
                return;
            }
        }
        OnGoToMainPhase();
    }

    protected void OnGoToMainPhase()
    {
        parent.BlockJob(null);
        if (!disposed) parent.GoToMainPhase();
    }

    static int SavedRound => DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER);

    static void ClearTurn()
    {
        foreach (var key in KeyEventsOfTurn) DataAPIController.ForceSetData(0, DataPath.CACHE_INT_FLAG, (int)key);
        DataAPIController.SetData(0, DataPath.PLAYER_CARD_PLAYED_IN_TURN);
        DataAPIController.SetData<List<int>>([], DataPath.LIST_CARD_DISCARDED_IN_ROUND);
    }
}
