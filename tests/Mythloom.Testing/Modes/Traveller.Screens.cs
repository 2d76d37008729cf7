using Mythloom.Game.App;
using Mythloom.Game.Foundation;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Modes;

// Replacements for the screens of the run.
public sealed partial class Traveller
{
    /// <summary>Covering and uncovering the stage takes as long as <see cref="Pace"/> says.</summary>
    public class PacedUI(Traveller player) : UnseenIngameUI
    {
        public override void BlockStageEventView(Action? callback, float alphaDuration) => player.After(callback);

        public override void UnlockStageEventView(Action? callback, float alphaDuration) => player.After(callback);

        public override IDungeonMap CreateDungeonMap(Game.Maps.Dungeon dungeon) => new OfferedRooms(player, dungeon);

        public override void ShowDungeonRewards(DungeonResult result, Action onDone)
        {
            (player.Result, player.Results) = ((result.mapId, result.gameResult == GameEndResult.Win, 0), player.Results + 1);
            player.DungeonResult = result;
            player.After(onDone);
        }
    }

    void NoteResult(ViewIndex view, object?[] param)
    {
        if (Itinerary.ResultOf(view, param) is { } result) (Result, Results) = (result, Results + 1);
    }

    /// <summary>Receives the results that some modes show in the menus.</summary>
    sealed class MenuView(Traveller player) : BaseView
    {
        public override void OnSetup(params object[] param) => player.NoteResult(index, param);
    }

    sealed class PacedRunView(Traveller player) : UnseenRunView
    {
        public override void ShowChest(TreasureContainer chest) => player.After(chest.OnCollect);

        public override void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack) =>
            player.After(() => onChosen(player.Mind.ChooseReward(cards)));
    }

    sealed class AnsweredViews(Traveller player) : UnseenIngameViews
    {
        public override void InitView(ViewIndex index, params object?[] param)
        {
            if (index == ViewIndex.StageEventSelectingView) player._choice = (ISelectingEventState)param[0]!;
        }

        public override void OnSwitchView(ViewIndex index, Action? callBack = null, params object?[] param)
        {
            if (index == ViewIndex.StageEventSelectingView)
            {
                player._offer = (List<CurrentStageEventSelectionData>)param[0]!;
                var entries = player._offer.Select(entry => $"{entry.stageEventType}.{entry.specialID}");
                player.Offers.Add($"{WorldInformation.instance!.CurrentStage}: {string.Join(' ', entries)}");
            }
            player.NoteResult(index, param);
            player._isInView = false;
            player.After(callBack);
            if (!player.ViewAnswers.TryGetValue(index, out var answer)) return;
            player.After(() =>
            {
                player._isInView = true;
                answer(param);
            });
        }
    }
}
