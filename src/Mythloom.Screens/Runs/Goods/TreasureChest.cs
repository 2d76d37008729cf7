using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Goods;

/// <summary>The closed chest after a victory. It drops onto the stage and rattles until the player opens it.</summary>
public sealed class TreasureChest : Button
{
    const float Drop = 260;

    readonly Node _body = new() { Size = ChestArt.FullSize, Anchor = Anchor.Bottom };
    readonly Surface _art = new(static _ => new ChestArt(IsOpen: false));
    readonly Tag _hint = new(Texts.General("open_chest"), 28) { Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, 36), Alpha = 0 };

    public TreasureChest(TreasureContainer treasure) : this(treasure.OnCollect) { }

    public TreasureChest(Action open)
    {
        Name = "Chest";
        Anchor = Anchor.Bottom;
        Size = ChestArt.FullSize;
        HoverSound = "hover";
        Place = ChestArt.Place;
        Motion = new AdvanceButtonMotion(_body);
        Clicked = open;
        Add(_body.With(_art), _hint);
        // Set before the first frame, in which the animation has not begun.
        (_body.Alpha, _body.Place) = (0, new(0, Drop));
    }

    protected override void OnStateChanged(ControlState state) => _art.Show(_ => new ChestArt(IsOpen: false, IsLit: state == ControlState.Hovered));

    protected override void OnStart()
    {
        new ChestArt(IsOpen: true).Prepare(1);
        new Sequence(this).Then(_body.TweenPlaceY(0, .3).Ease(Eases.InCubic)).Together(_body.TweenAlpha(1, .15))
            .Then(static () => AudioController.SPlayAudioCue("block"))
            .Then(_art.PunchScale(new(.06f, -.08f), .3, 3)).Together(_hint.TweenAlpha(1, .3))
            .OnCompleted(() => new Sequence(this).Interval(1.6).Then(_art.PunchAngle(2.5f, .5)).Loops(-1));
    }

    /// <summary>Paints the closed chest in advance.</summary>
    public static void Prepare() => new ChestArt(IsOpen: false).Prepare();
}
