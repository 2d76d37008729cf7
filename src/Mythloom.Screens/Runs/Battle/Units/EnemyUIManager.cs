using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The displays of the enemy, including its next cards.</summary>
public sealed class EnemyUIManager : UnitUIManager, IEnemyPanel
{
    /// <summary>Heights above the floor from which an enemy overlaps the usual place of its next cards, and that of the forecast.</summary>
    const float Tall = 502, Towering = 535;

    /// <summary>Distances of the forecast from the button for the next cards, and from the lower edge of their panel.</summary>
    const float BesideButton = 52, BelowCards = 40;

    /// <summary>The room for the forecast, from the next cards to the run's buttons at the edge of the window, or to the hero's forecast.</summary>
    const float RoomToEdge = 430, RoomToHero = 500;

    /// <summary>How fast the next cards appear and disappear, per second.</summary>
    const float FadeSpeed = 5;

    /// <summary>From the souls to the edge of the window. An upper row ends at the button that ends the turn.</summary>
    static readonly (float Left, float Right, float UpperRight) EffectRoom = (180, 516, 236);

    readonly UnitFeedbackManager _figure;
    readonly Tag _shape;
    readonly LinkKeywordTooltipTrigger _shapeMeaning;
    readonly Node _nextMove = new() { Anchor = Anchor.Bottom, Pivot = Anchor.BottomLeft, Blocks = false };
    bool _isDisposed, _isTall, _isTowering, _isEndKnown;

    public EnemyUIManager(UnitFeedbackManager figure) : base(figure, EffectRoom, "enemy_turn")
    {
        _figure = figure;
        Add(actionContainer = new EnemyActionContainer { Anchor = Anchor.Bottom, Pivot = Anchor.Centre });
        Add(_nextMove);
        infoRect.Add(_shape = new Tag(size: 20) { Pivot = Anchor.Centre, Place = new(147, 1), Blocks = true, On = false });
        _shape.Add(_shapeMeaning = new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft });
        lethalObject.Add(new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft })
            .InitData(new TooltipData(GameConfig.GENERAL_LOCALIZE_TABLE, "", "enemy_turn_fall"));
        lethalObject.Blocks = true;
        Explain(new(GameConfig.GENERAL_LOCALIZE_TABLE, "health", "enemy_health_hint"), TooltipData.EnemyBlock);
    }

    public EnemyActionContainer actionContainer { get; }

    /// <summary>Beside the next cards, or below them if the head leaves no room above itself.</summary>
    protected override Vector2 ForecastPlace
    {
        get
        {
            var above = base.ForecastPlace;
            var cards = actionContainer.Place;
            var board = actionContainer.Board;
            return _isTowering
                ? cards + board.Place - new Vector2(Math.Max(board.Size.X, predictContainer.RowWidth) / 2, board.Size.Y + BelowCards)
                : above with { X = Math.Max(above.X, cards.X + BesideButton + predictContainer.RowWidth / 2) };
        }
    }

    public void Init(EnemyUnit enemy)
    {
        (_isDisposed, _isEndKnown) = (false, false);
        OnShow();
        SetMaxHP(enemy.unitHealthManager.MaxHp, enemy.unitHealthManager.CurrentHP);
        OnSetShield(enemy.armorManager.CurrentBlock);
        ShowShape();
        (_isTall, _isTowering) = (_figure.Top > Tall, _figure.Top > Towering);
        actionContainer.Place = _isTall ? new(170, 950) : new(376, 930);
        predictContainer.MostWidth = _isTall ? RoomToHero : RoomToEdge;
    }

    /// <summary>Each of its shapes has its own Health, so that only the last one ends the battle.</summary>
    void ShowShape()
    {
        int count = DataAPIController.GetData<List<int>?>(DataPath.ENEMY_PHASES)?.Count ?? 0;
        int current = DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX) + 1;
        _shape.On = count > 1;
        _shape.Text = $"{current}/{count}";
        _shapeMeaning.InitData(TooltipData.Plain("", Texts.General("enemy_shape_hint", current, count)));
        lethalObject.IsEnd = current >= count;
    }

    /// <summary>Returns a node that covers the next cards and their forecast, so that a lesson can light both.</summary>
    public Node CoverNextMove()
    {
        Vector2 high = actionContainer.Place + actionContainer.Board.Place, low = high - actionContainer.Board.Size;
        if (predictContainer.On)
        {
            Vector2 middle = ForecastPlace, half = predictContainer.RowSize / 2;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        (_nextMove.Place, _nextMove.Size) = (low, high - low);
        return _nextMove;
    }

    public void SetActions(List<CardBehaviorData> hand) => actionContainer.Init(hand);

    public void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player)
    {
        CombatController.instance.playerUnit.SetupEnemyPredict(player);
        _isEndKnown = IsHerosTurn;
        Turn = enemy;
        predictContainer.Init(Turn);
        actionContainer.Refresh();
    }

    /// <summary>Called once per frame. Hides the next cards while something needs their place, as the cards of a tall enemy do during its turn.</summary>
    /// <param name="isUnknown">Nobody has seen the enemy yet, so his cards are not even seen to fade.</param>
    public void FadeNextCards(bool isInTheWay, bool isUnknown)
    {
        isInTheWay |= isUnknown || (_isTall && CombatController.instance?.IsTurnOwner(TargetType.Enemy) == true);
        float change = isUnknown ? 1 : FadeSpeed * Clock.RealDelta;
        actionContainer.Alpha = Math.Clamp(actionContainer.Alpha + (isInTheWay ? -change : change), 0, 1);
        actionContainer.Blocks = !isInTheWay;
        predictContainer.Alpha = _isTowering ? actionContainer.Alpha : 1;
    }

    public void SetCardPredictData(ExecutersPredictData? data)
    {
        FollowCard(data is not null, data?.enemyAfterwards);
        predictContainer.Init(Turn);
        if (data is null)
        {
            UnPredict();
            return;
        }
        Preview(data.isTargetDead, data.shown.targetLoss, -data.shown.targetBlockLoss);
    }

    public override void OnHide()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        base.OnHide();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        IsDoomed = _isEndKnown && IsHerosTurn && Turn is { isOwnerDead: true };
    }
}
