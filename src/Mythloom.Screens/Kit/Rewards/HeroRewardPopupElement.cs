using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Rewards;

/// <summary>
/// Shows the result of winning a hero: a new hero appears, a duplicate turns into shards or mileage, and shards that no hero needs any more are
/// converted as well.
/// </summary>
public class HeroRewardPopupElement : Node
{
    const float CardWidth = 320, CardHeight = 443, CellSide = 210, StarRadius = 15;

    const float CellNotch = CellSide * .11f;

    /// <summary>Space around the card for its glow, and around the cell for its amount.</summary>
    const float Margin = 90, CellMargin = 120;

    /// <summary>When the old picture begins to disappear, and when the new one appears.</summary>
    const double Pause = 1.2, Flash = .2, Wipe = .4;

    static readonly Curve newHeroCurve = new(new(0, 0, 0, 3), new(.7f, 1.18f), new(1, 1));

    readonly Node heroResultContainer, prizeContainer, newHeroTrans;
    readonly Dissolve heroMask, prizeMask;
    readonly Surface card, prizeGlow, heroForeGlow, yellowGlow;
    readonly Column star = new() { Anchor = Anchor.TopLeft, Place = new(19, -24), Spacing = 4 };
    readonly TitleRibbon txtName = new("", 54) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -29) };
    readonly Cell prize = new(CellSide) { Interactable = false };
    readonly Label txtAmount = new(Theme.Type.Number(64)) { Wraps = false };
    readonly Sparks shardConvertVFX = new(18) { Size = new(620) };
    Sequence? sequence;

    public HeroRewardPopupElement()
    {
        Size = new(CardWidth, CardHeight);
        Blocks = false;
        On = false;
        Add(heroResultContainer = new Node { Fill = true });
        heroResultContainer.Add(heroMask = new Dissolve { Fill = true, Margin = Margin });
        heroMask.Add(card = new Surface(static size => new CardBack()));
        heroMask.Add(star);
        heroMask.Add(heroForeGlow = new Surface(static size => new PrizeLight(size, CornerRadius.Panel)));
        heroMask.Add(txtName);
        heroResultContainer.Add(newHeroTrans = new Node { Size = new(128), Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-4, -14) }
            .With(new Surface(static size => new NewSeal(size))));
        newHeroTrans.Add(new LocalLabel(Theme.Type.Carved(42, Colour.OnFlame, drop: false), new(GameConfig.GENERAL_LOCALIZE_TABLE, "new_hero"))
        {
            Anchor = Anchor.Centre, Wraps = false,
        });

        Add(prizeContainer = new Node { Size = new(CellSide) });
        prizeContainer.Add(prizeGlow = new Surface(static size => new PrizeGlow(size)) { Anchor = Anchor.Centre, Size = new(CellSide * 3) });
        prizeContainer.Add(prizeMask = new Dissolve { Fill = true, Margin = CellMargin });
        prizeMask.Add(prize);
        prizeMask.Add(yellowGlow = new Surface(static size => new PrizeLight(size, CellNotch)));
        prizeMask.Add(txtAmount);
        txtAmount.Place = new(0, -CellSide * .78f);
        Add(shardConvertVFX);
    }

    /// <summary>Completes when the animation has ended.</summary>
    public IEnumerator<Wait> Init(GachaResultData data)
    {
        Tweens.Kill(this);
        sequence?.Complete();
        Scale = Vector2.Zero;
        if (data.item.itemType == ItemType.Hero) SetupConvertHero(data.item.id);
        else SetupConvertShard(data.item);
        if (data.converItem is { } result)
        {
            AudioController.instance.PlayAudioCue("convert");
            sequence = data.item.itemType == ItemType.Hero ? Convert(heroMask, heroForeGlow, result) : Convert(prizeMask, yellowGlow, result);
        }
        else
        {
            sequence = new Sequence(this).Then(this.TweenScale(1, .2)).At(.15, shardConvertVFX.Burst)
                .Then(newHeroTrans.TweenScale(1, .2).Ease(newHeroCurve.At));
        }
        yield return sequence.OnRealTime();
    }

    /// <summary>Starts painting the heroes that are shown later.</summary>
    public static void Prepare(IEnumerable<GachaResultData> results, float scale)
    {
        foreach (var result in results.Where(static result => result.item.itemType == ItemType.Hero))
            Face(new(CardWidth, CardHeight), result.item.id).Prepare(scale);
    }

    static Artwork Face(Vector2 size, int hero) => ResourceLoader.instance.GetIconCharacterCard(hero) is { } picture
        ? new LightBoxFace(size, picture, Metals.All[(int)Item.GetItemRarity(ItemType.Hero, hero)], IsLit: true) : new CardBack();

    void SetupConvertHero(int hero)
    {
        heroResultContainer.On = true;
        prizeContainer.On = false;
        newHeroTrans.Scale = Vector2.Zero;
        (heroMask.FadeAmount, heroForeGlow.Alpha) = (0, 0);
        card.Show(size => Face(size, hero));
        var record = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero);
        int tier = (int)(record?.tier ?? CharacterTier.Common);
        txtName.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        txtName.Dye(record?.recommendClass.FirstOrDefault() is { } root and > 0 ? Soul.OfClass(root).Papers[3] : Colour.Ember);
        while (star.Children.Count < tier) star.Add(new StarRow(StarRadius));
        foreach (var (i, one) in star.Children.Index())
        {
            ((StarRow)one).Show(1);
            one.On = i < tier;
        }
    }

    void SetupConvertShard(Item shards)
    {
        (heroResultContainer.On, prizeContainer.On) = (false, true);
        ShowPrize(shards);
        txtAmount.Scale = Vector2.One;
        prize.Alpha = 1;
        prizeGlow.Alpha = 0;
        yellowGlow.Alpha = 0;
        prizeMask.FadeAmount = 0;
    }

    /// <summary>Covers the old picture with light, which burns away together with it.</summary>
    Sequence Convert(Dissolve old, Surface light, Item result) => Reveal(new Sequence(this).Then(this.TweenScale(1, .2))
        .At(Pause, light.TweenAlpha(1, Flash)).At(Pause + Flash, shardConvertVFX.Burst)
        .At(Pause + Flash, Tweens.To(old, static mask => mask.FadeAmount, static (mask, amount) => mask.FadeAmount = amount, 1, Wipe)), result);

    /// <summary>Shows what the player receives instead of the duplicate.</summary>
    Sequence Reveal(Sequence conversion, Item result)
    {
        const double start = Pause + Flash + Wipe;
        return conversion.At(start, () => SetUpResult(result))
            .At(start, prize.TweenAlpha(1, .2)).At(start, prizeGlow.TweenAlpha(1, .2)).At(start, prizeGlow.TweenScale(1, .2))
            .At(start + .2, txtAmount.TweenScale(1, .3).Ease(Eases.OutBack)).At(start + .2, prizeGlow.TweenAlpha(.55f, .3));
    }

    void SetUpResult(Item item)
    {
        (heroResultContainer.On, prizeContainer.On) = (false, true);
        ShowPrize(item);
        txtAmount.Scale = Vector2.Zero;
        prize.Alpha = 0;
        prizeGlow.Alpha = 0;
        prizeGlow.Scale = new(1.3f);
        (yellowGlow.Alpha, prizeMask.FadeAmount) = (0, 0);
    }

    void ShowPrize(Item item)
    {
        item.SetupUI(prize, isShowAmount: false);
        txtAmount.Text = $"x{item.amount}";
    }
}
