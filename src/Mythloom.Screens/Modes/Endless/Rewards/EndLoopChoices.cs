/*
 * Draws the two rewards side by side, a loom with the shadows of heroes and an open chest with
 * items above it. The owner calls Offer to fill in texts and pictures, and Show after each change
 * to mark what is still open and at which price. Clicks go straight to the callback from the
 * constructor with the type of reward; no claim is decided or stored here.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Items;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>The two rewards at the end of a loop or an expedition: a hero summon and a chest of consumable items.</summary>
public sealed class EndLoopChoices : Node
{
    /// <summary>
    /// Apart is the distance of each option from the middle. With options 640 wide, 390 leaves a
    /// gap of 2 * 390 - 640 = 140 between them.
    /// </summary>
    const float Apart = 390, FigureStep = 150;
    const int MostShadows = 3, MostGoods = 6;

    static readonly Vector2 LoomSize = new(640, 520);

    readonly Node _shadows = new() { Anchor = Anchor.Bottom, Place = new(0, LoomFace.Fell), Size = Vector2.Zero };
    readonly Node _goods = new() { Anchor = Anchor.Bottom, Place = new(0, 170), Size = Vector2.Zero };
    readonly EndLoopOption _summon, _consumables;

    public EndLoopChoices(Action<EndloopRewardType> chosen)
    {
        Size = new(2 * Apart + EndLoopOption.FullSize.X, EndLoopOption.FullSize.Y);
        var loom = new Node { Size = LoomSize }.With(new Surface(static size => new LoomFace(size, LoomDye)), _shadows);
        var chest = new Node { Size = LoomSize }.With(
            new Picture(new BeamsArt(330, 15, .4f)),
            new Node { Anchor = Anchor.Bottom, Place = new(0, 24), Size = ChestArt.FullSize, Scale = new(.72f) }
                .With(new Surface(static _ => new ChestArt(IsOpen: true))),
            _goods);
        Add(_summon = new(loom, () => chosen(EndloopRewardType.SpecialSummon), "Loop summon") { Place = new(-Apart, 0) });
        Add(_consumables = new(chest, () => chosen(EndloopRewardType.ConsumableItem), "Loop consumables") { Place = new(Apart, 0) });
    }

    /// <summary>The colour of the loop's summon.</summary>
    public static SKColor LoomDye => Colour.Ember;

    /// <summary>Sets the content of the two rewards.</summary>
    /// <param name="heroes">The summon's pool, highest tier first.</param>
    public void Offer(IReadOnlyList<int> heroes, int pulls, IReadOnlyList<WeightElement> consumables, int quantity)
    {
        _summon.Write(Texts.Adventure("endloop_summon"), Texts.Adventure("endloop_summon_des", pulls));
        _consumables.Write(Texts.Adventure("endloop_consumables"), Texts.Adventure("endloop_consumables_des", quantity));
        // Takes from the front, so the order of the list decides which heroes appear. A shorter
        // list simply shows fewer.
        ShowShadows([.. heroes.Take(MostShadows)]);
        // The amount of 1 serves the icon alone; the quantity that the player gets is in the text
        // above.
        ShowGoods([.. consumables.Take(MostGoods).Select(entry => Item.Consumable(entry.id, 1))]);
    }

    /// <param name="open">The rewards that were not claimed yet.</param>
    /// <param name="price">In feathers; 0 while the next claim is free.</param>
    public void Show(ICollection<EndloopRewardType> open, int price)
    {
        _summon.Show(open.Contains(EndloopRewardType.SpecialSummon), price);
        _consumables.Show(open.Contains(EndloopRewardType.ConsumableItem), price);
    }

    void ShowShadows(List<int> heroes)
    {
        // Offer runs again when the player returns to the rewards, so the old figures are removed
        // before new ones are added.
        _shadows.DestroyChildren();
        foreach (var (i, hero) in heroes.Index())
        {
            // Centres the row for any count: three heroes stand at -150, 0 and 150, two at -75 and
            // 75. Those on the right look left, towards the middle.
            float x = (i - (heroes.Count - 1) / 2f) * FigureStep;
            _shadows.Add(new Figure { Place = new(x, 0), Scale = new(.5f), Tint = Colour.Night, LooksLeft = x > 0 }).SetupGraphic(hero);
        }
    }

    /// <summary>Shows the items in an arc above the open chest.</summary>
    void ShowGoods(List<Item> goods)
    {
        const float radius = 250, step = .44f;
        _goods.DestroyChildren();
        foreach (var (i, item) in goods.Index())
        {
            // Spreads the items evenly around the top of a circle. Six items run from -2.5 * .44 =
            // -1.1 to 1.1 radians, which puts the outer ones about 223 to the side and 113 up, and
            // the middle ones near the full 250.
            float angle = (i - (goods.Count - 1) / 2f) * step;
            var place = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * radius;
            // Each item floats up and back without end. The time cycles through 1.2, 1.4 and 1.6
            // seconds, so that neighbours do not move in step.
            _goods.Add(new Picture(Item.GetIcon(item)) { Size = new(104), Mode = PictureMode.Whole, Place = place })
                .TweenPlaceY(place.Y + Space.Medium, 1.2 + i % 3 * .2).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
        }
    }
}
