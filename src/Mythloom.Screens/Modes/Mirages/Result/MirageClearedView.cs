/*
 * The result screen after a mirage battle. OnSetup takes the result and fills the name, the score
 * sheet and the hero, and OnShowView then fades the screen in and starts the reveal of the score.
 * From there the player restarts the same mirage or returns to the lobby, and both ways pass
 * through Leave, which lets only one of them start.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The score of a mirage battle, next to the hero. It only displays; everything was saved before.</summary>
public sealed class MirageClearedView : BaseView, IViewWith<MirageResult>
{
    const float Paper = 340, Feet = -130;

    readonly CharacterInformationView _characterInformationView;
    readonly MirageClearedPointFactorsView _mirageClearedPointFactorsView = new() { Place = new(Paper, 70) };
    readonly TitleRibbon _mirageName = new(size: 42) { Place = new(Paper, 432) };
    MirageResult _param = null!;

    public MirageClearedView()
    {
        Catches = true;
        // The inner Add runs first, so the water becomes a child before the hero and lies behind
        // it.
        Add(_characterInformationView = new(Add(new StillWater(Feet + 24)), new(-540, Feet), new(620, 540)), _mirageClearedPointFactorsView, _mirageName);
        Add(new TextButton(Texts.General("mirage_again")) { Size = new(380, 96), Place = new(Paper - 250, -420), Clicked = RestartBattle });
        Add(new TextButton(Texts.General("mirage_return"), isCall: true) { Size = new(440, 106), Place = new(Paper + 220, -420), Clicked = ReturnToLobby });
    }

    public void OnSetup(MirageResult param)
    {
        _param = param;
        // The winning sound is played for every result, whatever its score or rating.
        AudioController.instance.PlayResult(isWon: true);
        // The mirage and hero records may be missing: the title then falls back to the general
        // name, and the hero's view is not filled.
        _mirageName.Text = Texts.General(_param.ConfigMirageModeRecord?.nameLocalizedKey ?? "memory_mirage");
        _mirageClearedPointFactorsView.Setup(_param);
        if (_param.ConfigCharacterRecord is { } hero) _characterInformationView.Init(hero);
    }

    public override void OnShowView(Action? callBack)
    {
        Alpha = 0;
        this.TweenAlpha(1, Theme.Timing.Panel.Seconds);
        // The callback is passed on, so it is called when the seal begins to appear and not as
        // soon as the screen is visible.
        _mirageClearedPointFactorsView.Show(callBack);
    }

    public override void OnBack() => ReturnToLobby();

    public void RestartBattle()
    {
        // Without a mirage record the click does nothing, and the other exit still works because
        // Leave was not called.
        if (_param.ConfigMirageModeRecord is { } mirage) Leave(() => GameManager.StartMirageMode(mirage));
    }

    public void ReturnToLobby() => Leave(MirageGameplayMode.GoToLobby);

    /// <summary>Only the first click on one of the exits has an effect.</summary>
    void Leave(Action load)
    {
        if (!Interactable) return;
        // Set before loading starts, so a second call that arrives during the loading is already
        // turned away.
        Interactable = false;
        load();
    }
}
