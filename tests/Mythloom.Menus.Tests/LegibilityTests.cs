using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Look;
using Mythloom.Tests.Modes;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>In a window of 1280 x 720, letters have at least 11 pixels and buttons 32, and nothing lies over a button.</summary>
public sealed class LegibilityTests : IDisposable
{
    /// <summary>Patterns of faults that are meant.</summary>
    static readonly (string Fault, string Reason)[] Exceptions =
    [
        ("CardInHand.*: covered", "A card of the hand rises under the pointer."),
        ("CardInHand.*: letters of 10", "On a covered card, a long word shrinks a little rather than break."),
        ("EffectIconUIElement.*: a target", "Effects lie in a narrow row between Health and cards. A click on any of them explains all."),
        ("(Player|Enemy)UIManager/Button: covered", "The button over a figure is large, and its effects lie on its feet."),
        ("StillWater/Node/Mirror: covered", "The figure can be pressed too, but the button on it leads on."),
        ("MapSheet/Room.*: covered", "The name of the room under the pointer lies over the next one."),
        ("SettingPopup/Panel/Button: a target", "The version is only pressed by those who look for the console."),
        ("RewardCard/.*: letters", "Only the longest rules are small, and a click shows the card at full size."),
        ("ShopItemPicture/.*: letters", "A card that is sold is a small picture. Its explanation shows it at full size."),
    ];

    readonly StartedGame _game = new(1280, 720);
    readonly Legibility _legibility;
    readonly HashSet<string> _pressed = [];

    public LegibilityTests() => _legibility = new(_game.Stage);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Everything_outside_a_run_can_be_read_and_pressed()
    {
        _legibility.Check();
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        Gate[] gates =
        [
            Gates.Settings, Gates.Modes, Gates.Campaign, Gates.Heroes, Gates.Hero, Gates.Cards, Gates.Storage, Gates.Shop, Gates.Merchant,
            Gates.Summon, Gates.Gifts, Gates.DailyQuests, Gates.FirstWeek, Gates.Achievements, Gates.Event, Gates.Endless, Gates.Challenge,
            Gates.Mirage, Gates.Expedition, Gates.Dungeon, Gates.Energy, Gates.Feathers, Gates.Help, Gates.News,
        ];
        foreach (var gate in gates)
        {
            _game.GoHome();
            gate.TryEnter();
            Settle();
            while (Sight.Screen != nameof(ViewIndex.HomeView))
            {
                if (RunScene.Current is not null) _game.LeaveRun();
                else if (!PressNew()) _game.Stage.Press(Key.Escape);
                Settle();
            }
        }
        AssertLegible();
    }

    [Theory]
    [InlineData(SessionStart.Campaign)]
    [InlineData(SessionStart.Endless)]
    [InlineData(SessionStart.Dungeon)]
    public void Everything_in_a_run_can_be_read_and_pressed(SessionStart start)
    {
        const int mostDeeds = 250;
        _game.Begin(start, new(1));
        var player = new EndlessPointerPlayer(_game).Hands;
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, _game.Stage));
        for (int i = 0; i < mostDeeds && RunScene.Current is not null; i++)
        {
            if (Sight.View == ViewIndex.StageEventSelectingView) EndlessItinerary.MakeMighty();
            if (!PressNew()) player.Act(idle: 2);
            Settle();
        }
        AssertLegible();
    }

    [Fact]
    public void Nine_effects_on_both_sides_hide_neither_each_other_nor_the_end_of_the_turn()
    {
        _game.BeginAtChoice();
        _game.BeginBattle();
        var effects = ConfigController.ConfigBuffData.Records.Where(static buff => buff.isShowIcon).DistinctBy(static buff => buff.keyLocalize).Take(9);
        foreach (var unit in (IUnit[])[CombatController.instance.playerUnit, CombatController.instance.enemyUnit])
            foreach (var effect in effects) unit.passiveManager.InitBuff(effect.id, 12, EffectSource.General);
        // The health bars, and the effects with them, give way to a card under the pointer.
        _game.Stage.Hover(Stage.PixelSize * new Vector2(.5f, .6f));
        _game.Stage.Run(4);
        _legibility.Check();
        _game.Stage.Picture("nine-effects");
        AssertLegible();
    }

    [Fact]
    public void The_purse_of_a_lobby_is_explained_under_the_pointer()
    {
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        foreach (var (gate, purse) in (ReadOnlySpan<(Gate, string)>)[(Gates.Endless, "Energy"), (Gates.Dungeon, "Keys")])
        {
            _game.GoHome();
            gate.TryEnter();
            _game.Stage.Run(2);
            _game.Stage.Hover(purse);
            _game.Stage.Run(1);
            Assert.True(TooltipSystem.instance.IsActive, purse);
        }
    }

    /// <summary>Presses a button of a kind that was not pressed on this screen yet, if there is one.</summary>
    bool PressNew()
    {
        string screen = Sight.Screen;
        var next = InSight.Seen<Control>().FirstOrDefault(control =>
            control is Button or Toggle && !IsWayOut(control) && _game.Stage.CanPress(control) && _pressed.Add($"{screen} {Kind(control)}"));
        if (next is not null) _game.Stage.Tap(Sight.MiddleOf(next));
        return next is not null;
    }

    void Settle()
    {
        _game.Stage.Run(.6);
        _game.Stage.RunUntil(static () => !LoadingController.IsCovered, 30);
        _legibility.Check();
    }

    void AssertLegible()
    {
        string[] faults = [.. _legibility.Faults.Where(static fault => !Exceptions.Any(exception => Regex.IsMatch(fault, exception.Fault)))];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>Leaving or giving up a run would end the visit of its screens.</summary>
    static bool IsWayOut(Control control) => RunScene.Current is not null && PopupController.instance.GetTopPopupIndex() == PopupIndex.SettingPopup
        && control is TextButton;

    /// <summary>Cells of a list count as one kind, while buttons with a caption differ by it.</summary>
    static string Kind(Control control) =>
        string.Concat((control.Name + (control is TextButton or Toggle ? InSight.Seen<Label>(control).FirstOrDefault()?.Text : "")).Where(char.IsLetter));
}
