using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Items;

namespace Mythloom.Screens.Summon;

/// <summary>A card pack made of folded paper, with the icon of its class if it has one.</summary>
sealed class PackPicture : Node
{
    readonly Picture _loose = new() { Fill = true, Mode = PictureMode.Whole, On = false };
    readonly Picture _tied = new() { Fill = true, Mode = PictureMode.Whole };
    readonly Picture _thread = new() { Fill = true, Mode = PictureMode.Whole, On = false };
    int _pack;

    public PackPicture(float side)
    {
        (Size, Blocks) = (new(side), false);
        Add(_loose, _tied, _thread);
    }

    public void Show(int pack)
    {
        _pack = pack;
        _tied.Art = WithClassSign(ResourceLoader.instance.GetCardPack(pack));
        _tied.On = true;
        _loose.On = false;
        _thread.On = false;
    }

    /// <summary>Plays the animation of the thread that is pulled off the pack.</summary>
    public Tween PullThread(double seconds)
    {
        (_loose.Art, _thread.Art) = (WithClassSign(ResourceLoader.instance.GetOpenCardPack(_pack)), ResourceLoader.instance.GetCardPackThread(_pack));
        _tied.On = false;
        _loose.On = true;
        _thread.On = true;
        _thread.Place = default;
        _thread.Angle = 0;
        _thread.Alpha = 1;
        return Tweens.Number(0, 1, seconds, share =>
        {
            _thread.Place = new(Width * 1.1f * share, Height * .2f * share);
            _thread.Angle = 18 * share;
            _thread.Scale = new(1 + share, 1 - .6f * share);
            _thread.Alpha = 1 - share * share;
        }).Ease(Eases.InBack);
    }

    Artwork? WithClassSign(Artwork? paper) =>
        paper is not null && CardPackBanner.IsClassPack(_pack) && ResourceLoader.instance.GetNewIconClass(_pack) is { } sign
            ? new SignedPicture(paper, sign)
            : paper;
}
