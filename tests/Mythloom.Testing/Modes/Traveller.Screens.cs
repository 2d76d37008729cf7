using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;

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

    void NoteResult(ViewParam param)
    {
        if (Itinerary.ResultOf(param) is { } result) (Result, Results) = (result, Results + 1);
    }

    /// <summary>Receives the results that some modes show in the menus.</summary>
    sealed class MenuView(Traveller player) : BaseView, IViewWith<ViewParam>
    {
        public override void OnSetup() { }

        public void OnSetup(ViewParam param) => player.NoteResult(param);
    }

    sealed class PacedRunView(Traveller player) : UnseenRunView
    {
        public override void ShowChest(TreasureContainer chest) => player.After(chest.OnCollect);

        public override void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack) =>
            player.After(() => onChosen(player.Mind.ChooseReward(cards)));
    }

    sealed class AnsweredViews(Traveller player) : UnseenIngameViews
    {
        public override void InitView(ViewParam param)
        {
            if (param is StageChooserParam { Chooser: var chooser }) player._choice = chooser;
        }

        public override void OnSwitchView(ViewIndex index, Action? callBack = null)
        {
            player._isInView = false;
            player.After(callBack);
        }

        public override void OnSwitchView(ViewParam param, Action? callBack = null)
        {
            if (param is StageOfferParam { Offers: var offers })
            {
                player._offer = offers;
                var entries = player._offer.Select(entry => $"{entry.stageEventType}.{entry.specialID}");
                player.Offers.Add($"{WorldInformation.instance!.CurrentStage}: {string.Join(' ', entries)}");
            }
            player.NoteResult(param);
            OnSwitchView(param.View, callBack);
            if (!player.ViewAnswers.TryGetValue(param.View, out var answer)) return;
            player.After(() =>
            {
                player._isInView = true;
                answer(param);
            });
        }
    }
}
