using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Starts a mode. The caller has set the paths of the run, and has created its record or found the one to resume.</summary>
public static class GameplayModes
{
    extension(GameManager)
    {
        public static void StartCampaignMode() => Start(GameMode.Campaign, static () => new CampaignGameplayMode());
    }

    /// <param name="template">Makes the mode, once the scene stands.</param>
    /// <param name="beforeLoading">Runs behind the loading screen before the old scene goes. If it throws, the player is led home.</param>
    public static void Start(GameMode mode, Func<BaseGameplayMode> template, Action? beforeLoading = null)
    {
        GameManager.CurrentGameMode = mode;
        GameManager.ActiveCombatState(false);
        int scene = mode == GameMode.Tutorial ? SceneNumber.Tutorial : SceneNumber.Gameplay;
        LoadingController.instance.LoadSceneByIndex(scene, () => Enter(template()), OnLoadModeError, beforeLoading);
    }

    /// <summary>Called when the scene is loaded. Without a screen, the battles of the run still need a place in it.</summary>
    static void Enter(BaseGameplayMode mode)
    {
        if (CombatController.instance is null) Stage.Root.Add(new CombatController());
        PreloadCardIcon();
        Stage.Root.Add(mode);
        mode.Init();
    }

    /// <summary>Preloads the pictures of the cards that the hero's classes can get.</summary>
    static void PreloadCardIcon()
    {
        if (DataAPIController.GetData<int[]?>(DataPath.CURRENT_ADVENT_CLASS) is not { } classes) return;
        foreach (int id in classes.Where(id => id > 0)) ResourceLoader.instance.PreloadCardByLabel($"class_{ConfigInitCardDeckRecord.RootOf(id)}");
        ResourceLoader.instance.PreloadCardByLabel("curse_card");
    }

    /// <summary>Called when the run cannot begin or go on.</summary>
    internal static void OnLoadModeError(Exception failure)
    {
        Log.Exception(failure);
        BootLoader.GoToMain(ViewIndex.HomeView, static () => Message.Show(new("warning", "recommend_to_report",
            new ButtonData("confirm", ButtonType.CTA, GameManager.OfferReport))));
    }
}
