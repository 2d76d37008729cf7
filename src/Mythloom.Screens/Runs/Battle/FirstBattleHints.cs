using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>Until the player has won a battle, a slip of paper between the figures says what can be done next. It never takes a click.</summary>
public sealed class FirstBattleHints : Node
{
    const float FadesPerSecond = 5;

    readonly CombatView _view;
    readonly ToastPanel _play, _guard, _endTurn;
    bool _isNewcomer;

    public FirstBattleHints(CombatView view)
    {
        _view = view;
        (Anchor, Place, Blocks) = (Anchor.Bottom, new(0, BattleStage.FloorHeight + 60), false);
        _play = Slip("hint_play_card", MaterialIconKind.GestureSwipeUp);
        _guard = Slip("hint_enemy_plan", MaterialIconKind.SwordCross);
        _endTurn = Slip("hint_end_turn", MaterialIconKind.TimerSand);
    }

    /// <summary>The key of what is said now; none while there is nothing to say.</summary>
    public string? Said => Current?.Name;

    ToastPanel? Current =>
        !_isNewcomer || _view.playerDeck is not { IsPlayable: true, IsModifying: false, currentCard: < 0, playerUnit: { } hero }
            || _view.Banner.IsShowingBG ? null
        : _view.endButtonUI.IsCalling ? _endTurn
        : hero.NumberOfCardsPlayedInBattle == 0 ? _play
        : hero.NumberOfCardsPlayedInBattle <= 2 && _view.EnemyPanel.predictContainer.IsAttack ? _guard
        : null;

    /// <summary>A battle comes on stage.</summary>
    public void Begin() => _isNewcomer = !DataAPIController.IsModelNull
        && QuestnAchievementController.instance.GetValue(Game.Quests.Task.GetTaskCollectionDataKey(TaskType.WinBattles)) == 0;

    protected override void OnUpdate()
    {
        var current = Current;
        foreach (var slip in (ReadOnlySpan<ToastPanel>)[_play, _guard, _endTurn])
            slip.Alpha = Math.Clamp(slip.Alpha + (slip == current ? 1 : -1) * FadesPerSecond * Clock.RealDelta, 0, 1);
    }

    ToastPanel Slip(string key, MaterialIconKind icon) => Add(new ToastPanel(Texts.Adventure(key), icon) { Name = key, Alpha = 0 });
}
