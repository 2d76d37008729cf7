/*
 * Supplies the base pass with the event type and its scene, and adds a bell cell with a caption to
 * the board; OnSetup fills that cell after the base has set itself up.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>The pass of the quarry event with its three tracks, and the bell as a free bonus.</summary>
public sealed class QuarryPassContainer : DozuBattlePassContainer
{
    readonly RewardCell _bell = new(76) { Name = "Bonus bell", Anchor = Anchor.BottomLeft, Place = new(48, 30) };

    public QuarryPassContainer() : base(EventType.MiniGame, new QuarryScene(lift: -24))
    {
        // The seal is fixed and depends on no progress.
        _bell.Add(new Seal(14, SealKind.Done) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre });
        Board.Add(_bell, new LocalLabel(Theme.Type.Body with { Colour = Colour.Muted }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "quarry_pass_bell"))
        {
            Anchor = Anchor.BottomLeft, Place = new(148, 32), Size = new(600, 70), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
        });
    }

    public override string TabEventName() => Texts.General("quarry_pass_title");

    public override void OnSetup(int[] indexes)
    {
        base.OnSetup(indexes);
        // The amount is hidden because the bell has no counted stock; its button in the tool bar
        // shows an infinity sign instead.
        _bell.Init(QuarryEventAPI.ItemOf(QuarryTool.DiscoverChest), isShowAmount: false);
    }
}
