using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>
/// The portrait of a hero in a list, with level, favourite icon and an icon for a map he has won. Without colours, and with a lock, if he cannot be selected.
/// </summary>
public sealed class SelectHeroUIElement : Button
{
    public const MaterialIconKind BonusSign = MaterialIconKind.StarShooting, EventSign = MaterialIconKind.ChevronTripleUp;

    const double BackgroundFade = .25;

    readonly Surface _face;
    readonly Icon lockObj;
    readonly Node favoriteTagGO, clearedObj, testBonus, tempEnhanceNoti;
    readonly Label txtEnhanceLevel;
    Artwork? _head;
    bool _isSelected;

    public SelectHeroUIElement()
    {
        Size = new(184, 123);
        ClickSound = "tab";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_face = new Surface(Face));
        body.Add(lockObj = new Icon(MaterialIconKind.Lock, 42, Colour.Lamp));
        body.Add(favoriteTagGO = new FavouriteMark { Anchor = Anchor.TopLeft, Place = new(26, -24) });
        body.Add(clearedObj = new Seal(15, SealKind.Done) { Name = "Cleared", Anchor = Anchor.BottomLeft, Place = new(10, 9) });
        body.Add(new Row { Anchor = Anchor.TopRight, Place = new(2, 4), Spacing = Space.Hair }.With(
            tempEnhanceNoti = Mark("Event", EventSign, Colour.Water), testBonus = Mark("Bonus", BonusSign, Colour.Ember)));
        body.Add(autoModeFilter);
        body.Add(txtEnhanceLevel = new Label(Theme.Type.Number(26)) { Anchor = Anchor.BottomRight, Place = new(-14, 4), Wraps = false });
    }

    public HeroSelectionData data { get; private set; }

    /// <summary>Contains the icons of the expedition list. Hidden for a hero who cannot be selected.</summary>
    public Node autoModeFilter { get; } = new() { Fill = true, Blocks = false };

    public bool isSelected
    {
        get => _isSelected;
        set
        {
            _isSelected = value;
            _face.Show(Face);
        }
    }

    /// <param name="showsLevel">False where the level does not matter.</param>
    /// <param name="map">The campaign map whose icon he can have; 0 for none.</param>
    /// <param name="isBG">For the selection of the home screen's hero: it fades in, without level and icons.</param>
    public void Init(HeroSelectionData heroData, bool showsLevel, int map, bool isBG = false)
    {
        data = heroData;
        Name = $"Hero {heroData.id}";
        Interactable = true;
        _head = ResourceLoader.instance.GetIconCharacter(DataAPIController.GetEquippedSkinId(data.id));
        bool hasMarks = data.CanGo && !isBG;
        lockObj.On = !data.CanGo;
        favoriteTagGO.On = hasMarks && data.isFavorite;
        clearedObj.On = hasMarks && HasCleared(map);
        autoModeFilter.On = data.CanGo;
        testBonus.On = false;
        tempEnhanceNoti.On = data.CanGo && LimitedEventAPI.CURRENT_EVENT.Values.Any(id => LimitedEventAPI.GetMainCharacter(id) == data.id);
        txtEnhanceLevel.Text = hasMarks && showsLevel ? CharacterEnhancementLevelText.Of(data.level) : "";
        _face.Show(Face);
        if (!isBG) return;
        Alpha = 0;
        this.TweenAlpha(1, BackgroundFade).OnRealTime();
    }

    public void ShowEndlessMarks(int difficulty) =>
        (testBonus.On, clearedObj.On) = (DataEndlessModeAPI.BonusHeroes().Contains(data.id), data.CanGo && EndlessEntry.IsClearedBy(data.id, difficulty));

    /// <summary>Shows an empty frame.</summary>
    public void Clear()
    {
        data = default;
        Name = "NoHero";
        Interactable = false;
        _head = null;
        txtEnhanceLevel.Text = "";
        lockObj.On = favoriteTagGO.On = clearedObj.On = testBonus.On = tempEnhanceNoti.On = autoModeFilter.On = isSelected = false;
    }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    static RoundButton Mark(string name, MaterialIconKind sign, SKColor dye) => new(sign, 20, dye) { Name = name, Blocks = false, On = false };

    bool HasCleared(int map) => DataCampaignModeAPI.IsClearedBy(map, data.id);

    HeadFace Face(Vector2 size) => new(size, _head, !data.CanGo, _isSelected, State is ControlState.Hovered or ControlState.Pressed);

    /// <param name="IsDark">For a hero who cannot be selected.</param>
    sealed record HeadFace(Vector2 Size, Artwork? Head, bool IsDark, bool IsSelected, bool IsHovered) : Ornament(Size)
    {
        protected override float Reach => 46;

        public override void Paint(SKCanvas canvas)
        {
            using var window = Outlines.Plate(Box, CornerRadius.Button);
            if (Head == null)
            {
                canvas.FillPath(window, Colour.Ink.Fade(.3f));
                canvas.StrokePath(window, Colour.Haze.Fade(.22f), 2);
                return;
            }
            canvas.DrawShadow(window, 10, 4, .6f);
            if (IsSelected) canvas.DrawGlow(window, Colour.Lamp, 30, 1);
            PaintFilling(canvas, window, Head);
            if (IsDark) PaintLampOut(canvas, window);
            canvas.DrawMetal(window, IsSelected || IsHovered ? Metals.Gold : IsDark ? Metals.Iron : Metals.Copper, IsSelected ? 5 : 3);
        }

        public override void Sketch(SKCanvas canvas, float alpha)
        {
            if (Head == null) return;
            using var window = Outlines.Plate(Box, CornerRadius.Button);
            SketchWindow(canvas, window, IsDark ? Metals.Iron : Metals.Copper, alpha);
        }
    }
}
