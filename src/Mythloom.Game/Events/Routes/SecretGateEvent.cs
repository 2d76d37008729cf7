using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Events;

/// <summary>A shortcut in the endless mode: for diamonds to any later map, or straight to the final boss.</summary>
public sealed class SecretGateEvent : Encounter, IWorldMapManager
{
    const int ToTheMap = 0;

    public override StageEventType Type => StageEventType.SecretGate;

    static int Price => GameConfig.instance.config.selectMapInSecretGate;

    static int DiamondsOfRun => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Diamonds);

    /// <summary>The part of the price that is paid with diamonds of the account.</summary>
    static int Missing => Math.Max(Price - DiamondsOfRun, 0);

    static EndlessGameplayMode? Mode => BaseGameplayMode.instance as EndlessGameplayMode;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (Mode is not { } mode) CloseDialogue(OnEndCallback);
        else if (index != ToTheMap) PassThrough(mode.GoStraightToFinalBoss);
        else if (DataInventoryAPI.IsHaveEnoughCurrency((int)CurrencyType.Diamonds, Missing)) PassThrough(ShowMap);
        else EventDialogueProvider.ShowProviderNonSave(Dialogue("NotEnoughMoney"), OnEndCallback);
    }

    /// <summary>The price is paid only now, so a player who leaves during the choice of a map returns to the gate for free.</summary>
    public void OnSelectMap(Node node)
    {
        if (IsRunOver || Saved.eventType != Type) return;

        int missing = Missing;
        if (missing > 0) DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Diamonds, missing));
        ChangeMoney(CurrencyType.Diamonds, missing - Price);
        Mode!.OnSelectMap(node, isForce: true);
    }

    public bool IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint) => nodePoint.y > currentPoint?.y;

    public int? GetFinalBossCurse(Node node) => Mode?.GetCurseOfSkippingTo(node);

    protected override void QuoteValues()
    {
        var difficulty = ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(WorldInformation.instance!.CurrentStage);
        var curses = difficulty.skippedRegionCurse.ConvertAll(id => ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!);
        Quote("skipped-region-might", MightOf(curses[0]));
        Quote("skipped-all-might", MightOf(curses[^1]));

        // As the curse's own text says it: the stacks of its effect, each worth so much.
        static string MightOf(ConfigMapPassiveRecord curse) => $"{RuleNumber.Find(curse, "step1*step1.strength")!.Value.Value * 100:0}";
    }

    void PassThrough(Action then) => CloseDialogue(() => Ui.BlockStageEventView(InThisRun(() =>
    {
        Ui.UnlockStageEventView(null, Uncovering);
        then();
    }), Covering));

    void ShowMap()
    {
        Ui.SetStage(-1);
        Ui.OnShowEndlessMap(this, isNewLoop: false, null);
    }
}
