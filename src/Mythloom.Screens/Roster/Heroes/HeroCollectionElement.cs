/*
 * Draws a hero's card as a button and keeps the hero it shows. Init is the entry point: it stores
 * the data, has ShowCard paint face, name and stars, and then sets the marks and the shard bar
 * from level, shards and canGrow. A card may be given another hero at any time, so Init sets each
 * mark anew, on or off. OnUpdate moves the arrow, and ShowEffectEnhance plays the effect after a
 * level is gained.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>The card of a hero in the collection: rarity, level, and the shards he has and needs for the next level or for unlocking him.</summary>
public class HeroCollectionElement : Button
{
    const float CardWidth = 222, CardHeight = 308, Bob = 10;

    /// <summary>
    /// Time the arrow takes from its lowest to its highest point.
    /// </summary>
    const double Bobbing = .4;

    readonly Node _body, _favourite, _arrow, _lock;
    readonly Surface _face;
    readonly TitleRibbon _name = new("", 26) { MostWidth = 274, Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 8) };
    readonly StarRow _stars = new(12) { Anchor = Anchor.Bottom, Place = new(0, 38) };
    readonly Tag _level = new(size: 24) { Anchor = Anchor.TopLeft, Place = new(-8, 8) };
    readonly NewsMark _dot = new() { Name = "Dot", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-8, -8) };
    readonly Tag _unlock = new(Texts.General("ready_to_join"), 20, MaterialIconKind.LockOpenVariant);
    /// <summary>
    /// Two bars in the same spot with different colours; Init shows exactly one of them.
    /// </summary>
    readonly Bar _progress = ShardBar(Colour.Flame), _full = ShardBar(Colour.Good);
    readonly Portrait _shardIcon = new(22) { Anchor = Anchor.BottomLeft, Place = new(0, 0) };
    readonly Sparks _sparks = new(16) { Size = new(420) };

    public HeroCollectionElement()
    {
        Size = new(CardWidth, CardHeight + 76);
        ClickSound = "press";
        HoverSound = "hover";
        Add(_body = new Node { Fill = true });
        // The motion is given _body, so the parts that belong to the card go in there. The sparks
        // are added beside it.
        Motion = new AdvanceButtonMotion(_body);
        var card = _body.Add(new Node { Anchor = Anchor.Top, Size = new(CardWidth, CardHeight) });
        card.Add(_face = new Surface(static size => new CardBack()), _stars, _name, _level, _unlock, _dot);
        card.Add(_lock = new Seal(34, SealKind.Locked));
        card.Add(_favourite = new FavouriteMark { Anchor = Anchor.TopRight, Place = new(-32, -32) });
        _body.Add(_progress, _full, _shardIcon);
        // The inner node carries both icons, so that OnUpdate can move them together as
        // Children[0] while the outer node keeps its anchor.
        _body.Add(_arrow = new Node { Anchor = Anchor.BottomRight, Place = new(-8, 24), Size = default })
            .Add(new Node().With(new Icon(MaterialIconKind.ArrowUpBold, 54, Colour.Ink), new Icon(MaterialIconKind.ArrowUpBold, 44, Colour.Good.Hot)));
        Add(_sparks);
    }

    public HeroCollectionData? Data { get; private set; }

    /// <summary>
    /// 0 until the first Init.
    /// </summary>
    public int CharacterID => Data?.record.id ?? 0;

    /// <param name="canGrow">Whether his shards are enough for the next level or for unlocking him.</param>
    public void Init(HeroCollectionData data, bool canGrow)
    {
        var config = GameConfig.instance;
        // Must be worked out before Data is replaced, as CharacterID still names the previous hero
        // here. ShowCard uses it to tell a change of hero from a refresh of the same one.
        bool isOther = CharacterID != data.record.id;
        (Data, Name) = (data, $"Hero {data.record.id}");
        // Data has to be set by now, because ShowCard looks up picture and name by CharacterID.
        ShowCard(data, canGrow, isOther);
        (_level.Text, _favourite.On) = (data.isUnlocked ? CharacterEnhancementLevelText.Of(data.level) : "", data.isFavorite);
        _level.On = data.isUnlocked;
        // A hero who is not unlocked loses the lock once his shards suffice; the arrow below is
        // kept for unlocked heroes who can grow.
        _lock.On = !data.isUnlocked && !canGrow;
        _unlock.On = data.isUnlockable;
        _arrow.On = data.isUnlocked && canGrow;
        _dot.IsReward = data.isHavingRewardToClaim;
        // Lit for a reward to claim, or for unspent skill points if the hero has reached the level
        // for skill trees and may be played.
        _dot.On = data.isHavingRewardToClaim || data.level >= config.config.levelUnlockSkillTree
            && ConfigCharacter.IsAllowToPlay(CharacterID) && DataInventoryAPI.GetAvailableSkillPoint(CharacterID) > 0;

        bool isHighest = data.level >= config.GetMaxEnhanceLevel((int)data.record.tier);
        int cost = config.GetShardRequiredToEnhance(data.level);
        _progress.Text = _full.Text = isHighest ? Texts.General("hero_max_level") : $"{data.shard}/{cost}";
        // This condition and the next are exact opposites. Keep them so, or both bars or neither
        // would show.
        _full.On = isHighest || canGrow;
        _progress.On = !isHighest && !canGrow;
        // The cast forces a fractional result: 30 of 40 shards give .75, where whole numbers would
        // give 0. It has no visible effect while _full is shown, which stays at 1.
        _progress.Value = (float)data.shard / cost;
        _shardIcon.Picture = ResourceLoader.instance.GetIconCharacter(CharacterID);
    }

    /// <summary>Plays the entry animation, or keeps the card transparent until it is requested.</summary>
    /// <param name="place">Index among the cards that appear together; later ones have a longer delay.</param>
    [UnusedByGame]
    public void OnShow(bool isApplyMotion, int place = 0)
    {
        this.Arrive(place);
        if (!isApplyMotion) Tweens.Kill(this);
    }

    /// <summary>Finishes the entry animation, because the row is reused.</summary>
    [UnusedByGame]
    public void ScrollCellReturn() => Tweens.Complete(this);

    /// <summary>
    /// Only plays the effect; the new level must have been shown through Init before.
    /// </summary>
    public void ShowEffectEnhance()
    {
        _sparks.Burst();
        _level.Pop(1.8f);
    }

    /// <summary>Hides all icons and shows level and shards as plain numbers.</summary>
    [UnusedByGame]
    protected void ShowPlain(HeroCollectionData data)
    {
        // Overrides what Init has set, so it has to run after it.
        _favourite.On = _dot.On = _unlock.On = false;
        _level.Text = data.isUnlocked ? CharacterEnhancementLevelText.Of(data.level) : "";
        _progress.Text = _full.Text = $"{data.shard}";
    }

    protected override void OnUpdate()
    {
        // The absolute value turns the sine into hops: the arrow is at 0 at time 0, at its height
        // of 10 at .4, and back at 0 at .8.
        if (_arrow.On) _arrow.Children[0].Place = new(0, Bob * MathF.Abs(MathF.Sin((float)(Clock.Time / Bobbing * Math.PI / 2))));
    }

    /// <summary>
    /// Fixed to the right edge and 30 narrower than the card, which leaves room for the shard icon
    /// at the left.
    /// </summary>
    static Bar ShardBar(SKColor dye) => new(dye) { Anchor = Anchor.BottomRight, Place = new(0, 8), Size = new(CardWidth - 30, 28), Value = 1 };

    void ShowCard(HeroCollectionData hero, bool canGrow, bool isOther)
    {
        if (ResourceLoader.instance.GetIconCharacterCard(DataAPIController.GetEquippedSkinId(CharacterID)) is { } picture)
        {
            // Tiers count from 1, so the first tier takes the first metal.
            Artwork Face(Vector2 size) => new LightBoxFace(size, picture, Metals.All[(int)hero.record.tier - 1], IsLit: canGrow, IsLocked: !hero.isUnlocked);
            if (isOther) _face.ShowOther(Face);
            else _face.Show(Face);
        }
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(CharacterID);
        // The ribbon is dull for heroes not yet unlocked, otherwise dyed after the first
        // recommended class. An empty or missing list doesn't match the pattern and falls back to
        // Ember.
        _name.Dye(!hero.isUnlocked ? Colour.Dusk : hero.record.recommendClass is [var root, ..] ? Soul.OfClass(root).Ribbon : Colour.Ember);
        _stars.Show((int)hero.record.tier);
    }
}
