using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>A result that belongs to a hero. When it is converted, the original result burns away and the received item remains.</summary>
abstract class HeroicResultElement : GachaResultElement
{
    readonly Dissolve _rolled = new() { Fill = true, Margin = 50 };
    readonly Node _credited = new() { Fill = true };
    readonly Surface _rolledFace = Layer(), _creditedFace = Layer();
    readonly Label _rolledAmount = Amount(), _creditedAmount = Amount();
    readonly StarRow _stars = new(12) { Anchor = Anchor.Top, Pivot = Anchor.Centre };
    readonly Tag _name = new(size: 22) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 6) };

    protected HeroicResultElement()
    {
        Face.Add(_credited.With(_creditedFace, _creditedAmount), _rolled.With(_rolledFace, _rolledAmount));
        Captions.Add(_stars, _name);
    }

    protected override (ItemRarity Rarity, Puppet? Puppet, MaterialIconKind Sign) Describe(Item item) =>
        (Item.GetItemRarity(item.itemType, item.id), ResourceLoader.GetSkeletonData(item.id).assetData, MaterialIconKind.Account);

    protected override void SetupFace()
    {
        var rolled = Data.item;
        Put(rolled, _rolledFace, _rolledAmount);
        if (Data.converItem is { } credited) Put(credited, _creditedFace, _creditedAmount);
        _rolled.On = true;
        _rolled.FadeAmount = 0;
        _credited.On = Data.converItem is not null;
        _creditedAmount.Scale = Vector2.Zero;
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(rolled.id);
        _stars.Show((int)(ConfigController.ConfigCharacter.GetRecordByKeySearch(rolled.id)?.tier ?? CharacterTier.Common));
    }

    protected override Sequence AddConversion(Sequence conversion)
    {
        if (Data.converItem is null) return conversion;
        Host.Play("convert");
        return conversion.At(.2, Sparkle)
            .At(.2, Tweens.To(_rolled, static face => face.FadeAmount, static (face, amount) => face.FadeAmount = amount, 1, .6))
            .At(.8, () => _rolled.On = false).At(.8, _creditedAmount.TweenScale(1, .3).Ease(Eases.OutBack));
    }

    protected override void ShowInfo() => PlayerInfomationPopup.ShowCharacterInfo(Data.item.id);

    static Label Amount() => new(Theme.Type.Number(46)) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 62), Wraps = false };

    void Put(Item item, Surface face, Label amount)
    {
        var metal = Metal.Of(Rarity);
        var card = item.itemType == ItemType.Hero ? ResourceLoader.instance.GetIconCharacterCard(item.id) : null;
        var exchange = item.itemType is ItemType.Hero or ItemType.Shard ? null : Item.GetIcon(item);
        face.Show(size => card is null
            ? new PieceFace(size, ResourceLoader.instance.GetIconCharacter(Data.item.id), metal, exchange)
            : new LightBoxFace(size, card, metal));
        string kind = item.itemType == ItemType.Shard ? Texts.General("shard") : Item.GetItemNameOnly(item);
        amount.Text = item.itemType == ItemType.Hero ? "" : Texts.Compose($"<size=23>{kind} </size>x{item.amount}");
    }
}

/// <summary>A hero, marked with a seal if he is new.</summary>
sealed class GachaResultHeroElement : HeroicResultElement
{
    readonly Node _new = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(4, -36), Size = new(96) };

    public GachaResultHeroElement() => Add(_new.With(new Surface(static size => new NewSeal(size)),
        new LocalLabel(Theme.Type.Carved(32, Colour.OnFlame, drop: false), new(GameConfig.GENERAL_LOCALIZE_TABLE, "new_hero"))
        {
            Anchor = Anchor.Centre, Wraps = false,
        }));

    protected override double RevealSeconds => IsHighRarity ? 1.5 : .9;

    public override ItemType GetElementType() => ItemType.Hero;

    protected override void SetupFace()
    {
        base.SetupFace();
        _new.Scale = Vector2.Zero;
    }

    protected override Sequence AddConversion(Sequence conversion) =>
        Data.isNew ? conversion.Then(_new.TweenScale(1, .2).Ease(Eases.OutBack)) : base.AddConversion(conversion);
}

/// <summary>Shards of a hero.</summary>
sealed class GachaResultShardElement : HeroicResultElement
{
    protected override double RevealSeconds => IsHighRarity ? 2 : 1.6;

    public override ItemType GetElementType() => ItemType.Shard;

    protected override Sequence AddConversion(Sequence conversion) => Data.converItem is null ? conversion.Then(Sparkle) : base.AddConversion(conversion);
}
