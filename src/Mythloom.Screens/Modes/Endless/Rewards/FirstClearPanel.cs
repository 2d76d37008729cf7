using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Home;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Shows the hero and the icon of a difficulty that he has completed for the first time.</summary>
sealed class FirstClearPanel : Node
{
    readonly Figure _hero = new() { Anchor = Anchor.Bottom, Place = new(-230, BattleStage.FloorHeight), Scale = new(.92f) };
    readonly EndlessDifficultyIcon _medal = new(300, hasLevel: false) { Anchor = Anchor.Centre, Place = new(230, 70) };
    readonly Sparks _sparks = new(30) { Anchor = Anchor.Centre, Size = new(1300) };
    readonly Label _title = new(Theme.Type.Carved(104) with { Outline = 7 }) { Anchor = Anchor.Centre, Place = new(0, 380), Wraps = false };
    readonly Tag _line = new(size: 28) { Anchor = Anchor.Centre, Place = new(0, -260) };
    readonly TextButton _open;

    public FirstClearPanel(Action open)
    {
        Fill = true;
        Add(new Picture(new BeamsArt(620, 15, .4f)) { Place = _medal.Place, Blocks = false }, new Dust(90) { Size = new(1100, 800) });
        Add(_hero, _medal, _sparks, _title, _line);
        Add(_open = new("", isCall: true) { Name = "First clear", Anchor = Anchor.Centre, Place = new(0, -390), Size = new(460, 100), Clicked = open });
    }

    public void Show(int hero, ConfigEndlessDifficultyLevelRecord difficulty)
    {
        On = true;
        Interactable = true;
        _title.Text = Texts.Adventure("endloop_first_clear");
        _open.Caption.Text = Texts.General("claim_btn");
        _line.Text = Texts.Adventure("endloop_first_clear_des", CharacterNameLocalizer.GetCharacterNameLocalized(hero), Gates.NameOf(difficulty));
        _hero.SetupGraphic(DataAPIController.GetEquippedSkinId(hero));
        _medal.Setup(difficulty);
        this.Arrive();
        _medal.Pop(from: 2);
        _sparks.Burst();
        AudioController.SPlayAudioCue("chest_open");
    }
}
