/*
 * Creates the map of a dungeon and runs the dialogs around leaving or finishing it.
 * CreateDungeonMap stores the map in dungeonMap, wires its events and returns it to the game
 * rules. The popups for help and for abandoning are created when first needed and then kept.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.DungeonMap;

namespace Mythloom.Screens.Run;

// Elements that only exist in dungeons.
public sealed partial class RunUI
{
    AbandonDungeonConfirmationPopup? abandonDungeonConfirmationPopup;
    StageEventTypeInformationPopup? stageEventTypeInformationPopup;

    /// <summary>Null outside dungeons.</summary>
    public MapVisualizer? dungeonMap { get; private set; }

    public IDungeonMap CreateDungeonMap(Dungeon dungeon)
    {
        MapPreload.Begin([dungeon.mapRecord.backgroundId], dungeon.monsterCollectionRecord);
        HeaderUIManager.currentStageProgressBar.SetName(
            Texts.General("dungeon_name_and_tier", Texts.Adventure(dungeon.mapRecord.nameLocalizedKey), NumberUtility.IntToRoman(dungeon.tierRecord.tier)));
        // Read from the saved state, so a run that is continued during a stage event tells the map
        // that the player is inside a room.
        bool isInRoom = DataAPIController.GetData<GameplayState>(DataPath.CURRENT_ADVENTURE_STATE) == GameplayState.StageEvent;
        var map = dungeonMap = Add(new MapVisualizer(dungeon, DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID), isInRoom));
        map.HelpButtonClickedHandler += () => (stageEventTypeInformationPopup ??= Add(new StageEventTypeInformationPopup())).Show();
        map.Shown += mode =>
        {
            // Dialogues started by items are shown above the map, but the preview of the map covers the dialogue of the room.
            map.Order = 0;
            // The order is first reset to 0 on each showing, so a map shown as a preview and then
            // in another mode does not stay raised.
            if (mode == MapVisualizer.Mode.Preview) map.Order = DialogueLayer.Order;
        };
        return map;
    }

    /// <summary>Closes the settings, then asks for confirmation while the game is paused.</summary>
    public void ConfirmDungeonAbandon(int attemptsLeft, Action onConfirm) => PopupController.instance.HidePopup(PopupIndex.SettingPopup, () =>
    {
        // The settings pause the game only while they are open, so it is stopped again here, once
        // they have closed.
        GameManager.OnStopGame();
        abandonDungeonConfirmationPopup ??= Add(new AbandonDungeonConfirmationPopup());
        abandonDungeonConfirmationPopup.SetRemainingAttempts(attemptsLeft).Show(new(onConfirm, GameManager.OnContinueGame));
    });

    public void ShowDungeonRewards(DungeonResult result, Action onDone)
    {
        // After a win the view is emptied first, and RewardView receives onDone. With any other
        // result there is nothing to show, and onDone runs at once.
        if (result.gameResult == GameEndResult.Win) Views.OnSwitchView(ViewIndex.EmptyView, () => Add(new RewardView(result, onDone)));
        else onDone();
    }
}
