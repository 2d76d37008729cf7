using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// The enemy's turn. Each card is shown shortly before it is played, and the next one waits until all effects of the last one have been shown.
/// </summary>
public sealed class EnemyUnitExecutingState : UnitStates
{
    public const float DELAY_TIME = 2;

    const float ShownBriefly = 0.3f, BriefSpeed = 4;

    public IReadOnlyList<IEnemyCardPreview> listCardPreview = [];

    readonly CardBehavior cardBehavior = new();
    readonly float speed = 3;
    EnemyUnit parent = null!;
    List<CardBehaviorData> actionCollection = [];
    int currentPreviewIndex, currentCardPreviewIndex = -1;
    bool isActivating, isShowingPreviewCard;
    float delayCounter;
    IEnemyCardPreview? currentCardPreview, nextCardPreview;

    public int currentActionIndex { get; private set; }

    static CombatController Battle => CombatController.instance;

    public override void Initialize(FSMSystem parent)
    {
        this.parent = (EnemyUnit)parent;
        HidePreviews();
    }

    public override void OnEnter()
    {
        isActivating = true;
        isShowingPreviewCard = false;
        delayCounter = 0;
        currentCardPreviewIndex = -1;
        currentActionIndex = 0;
        currentCardPreview = nextCardPreview = null;
        parent.OnNewActiveAction();
        // Copied, because the hand is replaced by that of the next turn while the last card is still being shown.
        actionCollection = [.. parent.CurrentCardBehaviorData];
        var (index, action) = TryGetAction(0);
        if (action is null)
        {
            parent.OnExitExecute();
            return;
        }
        currentPreviewIndex = index;
        currentCardPreview = GetCardPreview();
        currentCardPreview.Init(action, speed);
    }

    public override void OnUpdate()
    {
        if (isActivating)
        {
            delayCounter += Clock.Delta;
            if (delayCounter >= Battle.PaceSeconds(DELAY_TIME / speed) && !UnitFeedbackJobManager.instance.IsExecuting)
            {
                PlayNext();
                return;
            }
        }
        if (isShowingPreviewCard || delayCounter < Battle.PaceSeconds(1 / speed)) return;
        currentCardPreview?.Show(speed);
        isShowingPreviewCard = true;
        var (index, action) = TryGetAction(currentPreviewIndex + 1);
        if (action is null) return;
        nextCardPreview = GetCardPreview();
        nextCardPreview.Init(action, speed);
        currentPreviewIndex = index;
    }

    public override void OnExit()
    {
        isActivating = false;
        HidePreviews();
    }

    /// <summary>The first card from this index on that the enemy can play; (-1, null) if there is none.</summary>
    public (int Index, CardBehaviorData? Action) TryGetAction(int startIndex)
    {
        for (int i = startIndex; i < actionCollection.Count; i++)
        {
            if (parent.IsPlayable(actionCollection[i])) return (i, actionCollection[i]);
        }
        return (-1, null);
    }

    /// <summary>Shows a card that the enemy plays because of an effect.</summary>
    public void OnCardPlayed(CardBehaviorData card)
    {
        var preview = GetCardPreview();
        preview.ImmedateInit(card);
        preview.Show(BriefSpeed);
        Battle.After(ShownBriefly, () =>
        {
            preview.Show(1);
            preview.Hide();
        });
    }

    /// <summary>How often the card will still be played in this turn.</summary>
    [UnusedByGame]
    public int GetCardCount(Int2 cardID)
    {
        int count = 0;
        for (int i = currentActionIndex; i < actionCollection.Count; i++)
        {
            if (actionCollection[i].id == cardID) count++;
        }
        return count;
    }

    void PlayNext()
    {
        isActivating = false;
        var (index, action) = TryGetAction(currentActionIndex);
        if (action is null)
        {
            Battle.BlockJob(null);
            parent.OnExitExecute();
            return;
        }
        currentActionIndex = index + 1;
        parent.SetActionData(index);
        Execute(action, () =>
        {
            currentCardPreview = nextCardPreview;
            nextCardPreview = null;
            isActivating = true;
            isShowingPreviewCard = false;
            delayCounter = 0;
        });
    }

    void Execute(CardBehaviorData action, Action callback)
    {
        bool isMissing = false;
        parent.CheckWet(() => parent.CheckDazzle(() => Play(action, callback), Miss), () =>
        {
            Miss();
            parent.Dry();
        });
        parent.AddCardPlayCounter(action);
        parent.CardActivedInTurn++;
        if (isMissing) Battle.BlockJob(null);

        void Miss()
        {
            isMissing = true;
            OnMissCard("wet", callback);
        }
    }

    void Play(CardBehaviorData action, Action callback)
    {
        cardBehavior.Init(TargetType.Enemy, action, currentActionIndex, actionCollection.Count, -1);
        for (int i = 0; i < action.cardExecutingInfo.executeTime; i++)
            cardBehavior.OnExecute(Vector2.Zero, isAuto: false, isPlayed: true, isFirstExecute: true);
        currentCardPreview?.Hide();
        Battle.BlockJob(callback);
    }

    void OnMissCard(string key, Action callback)
    {
        parent.feedbackManager.Missed();
        if (currentCardPreview is null)
        {
            callback();
            return;
        }
        delayCounter = 0;
        currentCardPreview.Missed(key, callback);
    }

    IEnemyCardPreview GetCardPreview()
    {
        currentCardPreviewIndex = (currentCardPreviewIndex + 1) % listCardPreview.Count;
        return listCardPreview[currentCardPreviewIndex];
    }

    void HidePreviews()
    {
        foreach (var preview in listCardPreview) preview.Hide();
    }
}
