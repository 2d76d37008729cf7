/*
 * Celebrates the first completion of a difficulty with the hero, a knot on paper, sparks and the
 * list of rewards. Show fills in the content and starts the motion and sound. The button runs the
 * callback from the constructor, and granting or finishing is up to the owner. The panel can be
 * shown more than once, so Show also undoes what the last use left behind.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Shows the hero, the knot of a difficulty that he has completed for the first time, and what he gets for it.</summary>
sealed class FirstClearPanel : Node
{
    readonly Figure _hero = new() { Anchor = Anchor.Bottom, Place = new(-230, BattleStage.FloorHeight), Scale = new(.92f) };
    readonly Node _knot = new() { Anchor = Anchor.Centre, Place = new(230, 84), Size = new(340) };
    readonly Sparks _sparks = new(30) { Anchor = Anchor.Centre, Size = new(1300) };
    readonly Label _title = new(Theme.Type.Carved(104) with { Outline = 7 }) { Anchor = Anchor.Centre, Place = new(0, 380), Wraps = false };
    readonly Tag _line = new(size: 28) { Anchor = Anchor.Centre, Place = new(0, -200) };
    readonly ItemList _rewards = new(112) { Anchor = Anchor.Centre, Place = new(0, -300) };
    readonly TextButton _open;

    public FirstClearPanel(Action open)
    {
        Fill = true;
        // Added first, so the beams and dust lie behind the hero and the knot. The beams take the
        // knot's place and have to follow if it moves.
        Add(new Picture(new BeamsArt(620, 15, .4f)) { Place = _knot.Place, Blocks = false }, new Dust(90) { Size = new(1100, 800) });
        Add(_hero, _knot, _sparks, _title, _line, _rewards);
        Add(_open = new("", isCall: true) { Name = "First clear", Anchor = Anchor.Centre, Place = new(0, -436), Size = new(460, 100), Clicked = open });
    }

    /// <param name="rewards">They are granted already. None if the run was resumed after that.</param>
    public void Show(int hero, ConfigEndlessDifficultyLevelRecord difficulty, IReadOnlyList<Item> rewards)
    {
        On = true;
        // EndLoopRewardView turns this off at the click, so without this line the button would
        // stay dead when the panel is shown again.
        Interactable = true;
        _title.Text = Texts.Adventure("endloop_first_clear");
        _open.Caption.Text = Texts.General("claim_btn");
        _line.Text = Texts.Adventure("endloop_first_clear_des", CharacterNameLocalizer.GetCharacterNameLocalized(hero), Gates.NameOf(difficulty));
        _hero.SetupGraphic(DataAPIController.GetEquippedSkinId(hero));
        _rewards.Init(rewards);
        // Removes the knot of an earlier call, which would otherwise remain under the new one.
        _knot.DestroyChildren();
        _knot.Add(new Surface(size => new TiedKnotFace(size, ResourceLoader.instance.GetTiedEndlessDifficult(difficulty.idDiffGroup), SoulOf(difficulty))));
        // The motion starts after the content is set, so that the panel does not arrive with old
        // texts or an old hero.
        this.Arrive();
        _knot.Pop(from: 2);
        _sparks.Burst();
        AudioController.SPlayAudioCue("chest_open");
    }

    /// <summary>
    /// Picks the colours of the paper behind the knot. Group 1 is green and 2 is yellow; any other
    /// group, including one added later, is red.
    /// </summary>
    static Soul SoulOf(ConfigEndlessDifficultyLevelRecord difficulty) => difficulty.idDiffGroup switch { 1 => Soul.Green, 2 => Soul.Yellow, _ => Soul.Red };
}
