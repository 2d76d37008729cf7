using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Summon;

/// <summary>
/// Interrupts the results for a Legendary hero or card, or a new hero: everything goes dark except for a large shadow, then the result is lit. A click
/// continues.</summary>
sealed class ResultSpotlight : Button
{
    const double LongPause = 1.1, ShortPause = .6, ShowSeconds = 2.2;

    readonly Queue<GachaResultElement> _waiting = new();
    readonly Node _light = new() { Anchor = Anchor.Centre };
    readonly Picture _ember = new(new PrizeGlow(new(1200))) { Anchor = Anchor.Centre, Size = new(1200), Colour = Colour.Flame };
    readonly Figure _figure = new() { Anchor = Anchor.Centre, Pivot = Anchor.Bottom, Place = new(0, -330) };
    readonly CardContainerUI _card = new() { Anchor = Anchor.Centre, Place = new(0, 40), Blocks = false };
    readonly Surface _cardShadow = new(static size => new PaperScreen(size, null, Soul.None.Icon, IsLit: false));
    readonly Node _caption = new() { Anchor = Anchor.Centre, Place = new(0, -380) };
    readonly TitleRibbon _name = new("", 64) { Anchor = Anchor.Centre };
    readonly StarRow _stars = new(26) { Place = new(0, -92) };
    readonly Sparks _sparks = new(40) { Anchor = Anchor.Centre, Size = new(1500) };
    Sequence? _scene;

    public ResultSpotlight()
    {
        Fill = true;
        On = false;
        Name = "Spotlight";
        Clicked = () => _scene?.Complete();
        Add(new Picture(Colour.Ink) { Fill = true },
            _light.With(new Picture(new HaloFace()) { Anchor = Anchor.Centre }, new Picture(Lantern.Beams), new Lantern()), _ember);
        Add(_figure, _card.With(_cardShadow), _caption.With(_name, _stars), _sparks);
    }

    public static bool IsWorthy(GachaResultElement result) =>
        result.Data.isNew || result.Rarity == ItemRarity.Legendary && result.GetElementType() != ItemType.Shard;

    /// <summary>Shows a result now, or after those already waiting.</summary>
    public void Enqueue(GachaResultElement result)
    {
        _waiting.Enqueue(result);
        if (On) return;
        (On, Alpha) = (true, 0);
        this.TweenAlpha(1, Timing.Panel.Seconds);
        ShowNext();
    }

    public void Stop()
    {
        _waiting.Clear();
        _scene?.Kill();
        On = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _light.Angle = (_light.Angle + 6 * Clock.Delta) % 360;
    }

    void ShowNext()
    {
        if (!_waiting.TryDequeue(out var result))
        {
            On = false;
            return;
        }
        var item = result.Data.item;
        (_figure.On, _card.On) = (item.itemType == ItemType.Hero, item.itemType != ItemType.Hero);
        if (_figure.On) SetupHero(item.id);
        else SetupCard(new(item));
        _light.Alpha = 0;
        _light.Scale = new(.5f);
        _ember.Alpha = 0;
        _caption.Scale = Vector2.Zero;

        double hush = result.Rarity == ItemRarity.Legendary ? LongPause : ShortPause;
        Sounds.Play("summon_hush");
        _scene = new Sequence(this).At(0, _ember.TweenAlpha(.9f, hush).Ease(Eases.InQuad)).At(hush, Burst)
            .At(hush, _light.TweenAlpha(1, .15)).At(hush, _light.TweenScale(1.2f, .6).Ease(Eases.OutCubic))
            .At(hush, Tweens.Number(0, 1, .35, share => (_figure.Tint, _cardShadow.Alpha) = (SKColors.Black.Mix(SKColors.White, share), 1 - share)))
            .At(hush + .25, _caption.TweenScale(1, .3).Ease(Eases.OutBack)).At(hush + ShowSeconds, ShowNext);
    }

    void SetupHero(int hero)
    {
        _figure.Clear();
        _figure.SetupGraphic(hero);
        _figure.Tint = SKColors.Black;
        _figure.Scale = new(1.45f);
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        _stars.Show((int)ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier);
    }

    void SetupCard(CardCollectionData card)
    {
        _card.Init(card, isShowGem: false);
        _card.ShowAmount(false);
        _card.Scale = new(1.6f);
        _cardShadow.Alpha = 1;
        _name.Text = Texts.General("legendary");
        _stars.Show((int)CardRarity.Legendary);
    }

    void Burst()
    {
        Sounds.Play("SFX_EPIC");
        _sparks.Burst();
        if (_figure.On) _figure.Attack();
    }
}
