using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>
/// The scenery of Anansi's hall and the shop: he hangs in his web on the left and comments on the player's actions, with tabs next to him and the goods
/// on <see cref="Table"/>.
/// </summary>
public sealed class ShopScene : Node
{
    public const float TabWidth = 420;

    /// <summary>Distance of the goods from the lower edge.</summary>
    public const float TableFoot = 36;

    const float Middle = 290, FigureTop = 838, FigureHeight = 470;
    const int LinesOfAKind = 3;

    /// <summary>Where the threads of the tabs begin, relative to his feet.</summary>
    static readonly Vector2 ThreadStart = new(140, 70);

    static Action? shortage;

    readonly Figure _anansi;
    readonly Label _line = new(Theme.Type.OnPaper with { Size = 23 })
    {
        Name = "Anansi says", Fill = true, SizeOffset = new(-Space.Huge, -Space.Medium), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 23),
    };
    readonly Node _bubble = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(Middle, 906), Size = new(500, 112) };
    readonly Row _purseRow = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Huge, -40), Spacing = Space.Huge };
    readonly List<CustomResourceUIHeader> _purses = [];
    readonly ViewHeader _header;
    int _linesSaid;

    /// <param name="scale">Scale of Anansi; the tabs use the remaining space.</param>
    public ShopScene(float scale, Action back)
    {
        (Fill, Catches) = (true, true);
        float feet = FigureTop - FigureHeight * scale;
        var scene = new Node { Size = Stage.CanvasSize };
        Add(new Hall(), scene, _header = new(back), _purseRow);
        scene.Add(new Surface(static size => new WebFace(size))
        {
            Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Size = new(820), Place = new(Middle, (FigureTop + feet) / 2),
        });
        scene.Add(TabArea = new Node
        {
            Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(Middle, 0), Size = new(TabWidth + 60, feet - Space.Small),
        });
        foreach (int side in (int[])[-1, 1])
            TabArea.Add(new Picture(Colour.Lamp)
            {
                Anchor = Anchor.Bottom, Place = new(side * ThreadStart.X * scale, 0), Size = new(3, feet + ThreadStart.Y * scale),
            });
        scene.Add(_anansi = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(Middle, feet), Scale = new(scale) });
        scene.Add(_bubble.With(new Surface(static size => new BubbleFace(size)), _line));
        scene.Add(Table = new Node { Anchor = Anchor.BottomLeft, Place = new(570, TableFoot), Size = new(1320, 916) });
        _header.Back.StateChanged += state =>
        {
            if (state == ControlState.Hovered) SayGoodbye();
        };
    }

    /// <summary>The two threads below him, with the space for tabs.</summary>
    public Node TabArea { get; }

    public Node Table { get; }

    public string Title { set => _header.Title = value; }

    /// <summary>Shows that a price is too high, with a message and a comment by Anansi if he is visible.</summary>
    /// <param name="key">Key of a general text.</param>
    public static void Refuse(string key = "not_enough_currency", params object[] param)
    {
        FlashNoti.ShowPopup(Texts.General(key, param));
        shortage?.Invoke();
    }

    /// <summary>Shows a counter for each currency.</summary>
    /// <param name="onClickMore">Action of the plus buttons; if null, they are not shown.</param>
    public void SetCost(IReadOnlyList<Item> currencies, Action? onClickMore = null)
    {
        foreach (var (i, purse) in _purses.Use(currencies.Count, () => _purseRow.Add(new CustomResourceUIHeader())))
            purse.Set(currencies[i], onClickMore);
    }

    /// <param name="key">Key of a general text.</param>
    public void Say(string key)
    {
        _line.Text = Texts.General(key);
        _bubble.Pop(Timing.HoverScale);
    }

    protected override void OnEnabled()
    {
        _anansi.SetupGraphic(DataMysteriousMerchantAPI.MERCHANT_ID);
        shortage += SayShort;
        PopupController.OnPopupIndexHideEvent.Add(OnPopupHidden);
    }

    protected override void OnDisabled()
    {
        shortage -= SayShort;
        PopupController.OnPopupIndexHideEvent.Remove(OnPopupHidden);
    }

    void SayGoodbye() => SayOneOf("anansi_leave");

    void SayShort() => SayOneOf("anansi_short");

    void SayOneOf(string kind) => Say($"{kind}_{_linesSaid++ % LinesOfAKind + 1}");

    void OnPopupHidden(PopupIndex popup)
    {
        if (popup == PopupIndex.RewardPopup) SayOneOf("anansi_sold");
    }
}
