using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Console;
using Mythloom.Screens.Expeditions;
using Mythloom.Screens.Home;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame, including drawing, when each screen of the challenges, mirages and expeditions first opens.</summary>
static class SmallModeFigures
{
    const int Goal = 33, Swallow = 101;

    public static void Run()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            double longest = 0;
            game.Host.FrameShown += time => longest = Math.Max(longest, time.TotalMilliseconds);
            Grow();
            GoHome();
            Open("the modes", () => Gates.Modes.TryEnter(), seconds: 3);
            GoHome();
            Open("twelve expeditions", () => Gates.Expedition.TryEnter());
            Tap("an expedition", "Slot 1");
            PopupController.instance.HideAllPopup();
            var rewards = ViewController.instance.currentView!.Children.OfType<AutoModeEndRunRewardContainer>().Single();
            AutoModeDataAPI.Data.rewards.Add(new()
            {
                diffLevel = 1, pool = [.. ConfigController.ConfigCharacter.PlayableCharacter().Take(10)], open = [.. Enum.GetValues<EndloopRewardType>()],
            });
            Open("its two rewards", rewards.ShowWaiting);

            GoHome();
            Open("the challenges", () => Gates.Challenge.TryEnter());
            Open("a challenge", () => GotoViewUltility.TryGotoChallengeMode(Swallow));
            game.Host.Tap("Level 1");
            Fight(() => game.Host.Tap("Play level"));
            Open("its result", () => CombatController.instance.CombatEnded(TargetType.Enemy), seconds: 4);
            ((GameplayChallengeMode)BaseGameplayMode.instance!).OnReturnToMain();
            AwaitScene();

            // The mode's tile preloads the lobby's figures, and a player always comes from there.
            GoHome();
            Gates.Modes.TryEnter();
            game.Host.Run(1);
            GoHome();
            Open("the mirage", () => Gates.Mirage.TryEnter());
            foreach (string button in (string[])["Hero", "Score", "Rewards"]) Tap($"its page {button}", button);
            PopupController.instance.HideAllPopup();
            Fight(() => GameManager.StartMirageMode(DataMirageModeAPI.Current!));
            Open("its result", () => CombatController.instance.CombatEnded(TargetType.Self), seconds: 4);

            void Open(string what, Action open, double seconds = 1.5) => Measure(what, () => InsideAFrame(open).Forget(), seconds);

            void Tap(string what, string button) => Measure(what, () => game.Host.Tap(button), 1.5);

            void Measure(string what, Action begin, double seconds)
            {
                longest = 0;
                begin();
                game.Host.Run(seconds);
                Report.Under($"open {what}, the longest frame", longest, Goal, "ms");
            }

            void GoHome()
            {
                ViewController.instance.OnSwitchView(ViewIndex.HomeView);
                // The home screen announces the new modes one after another.
                do
                {
                    PopupController.instance.HideAllPopup();
                    game.Host.Run(2.5);
                }
                while (PopupController.instance.GetTopPopupIndex() != PopupIndex.None);
            }

            void Fight(Action start)
            {
                start();
                AwaitScene();
                game.Host.Run(4);
            }

            void AwaitScene()
            {
                game.Host.RunUntil(() => LoadingController.IsCovered, atMost: 60);
                game.Host.RunUntil(() => !LoadingController.IsCovered, atMost: 60);
            }
        });
    }

    /// <summary>Unlocks the modes, allows every hero to go on expeditions and fills all slots.</summary>
    static void Grow()
    {
        foreach (string command in (string[])["unlock-map 4", "unlock-endless"]) DebugConsole.Commands.Run(command);
        foreach (int hero in ConfigController.ConfigCharacter.PlayableCharacter())
        {
            if (!OwnedHeroes.All.Values.Any(owned => owned.id == hero)) DebugConsole.Commands.Run($"add-character {hero}");
            DebugConsole.Commands.Run($"character.high-score {hero} {60 * (hero % 9 + 1)}");
        }
        DataAPIController.SetData(AutoModeData.MIN_SLOT + AutoModeData.MAX_UNLOCKABLE_SLOT, DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT);
        DataStaminaAPI.WithdrawStamina();
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Energy, 400));
        AutoModeDataAPI.TryAutoFillSlot(out var plan);
        AutoModeDataAPI.ApplyFillState(plan.Record);
    }

    static async Task InsideAFrame(Action action)
    {
        await Wait.NextFrame;
        action();
    }
}
