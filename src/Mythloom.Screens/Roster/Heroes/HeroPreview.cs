/*
 * Shows one hero standing on the floor of the scene, with name, stars, level, resistances and a
 * heart for favourites. Show fills all of this in for a selected hero and ends with Enter, which
 * sets up the figure and slides it in. ShowFavorite, PlayUpgrade and Shine change only parts of
 * what Show has set, so they come after it. The hearts report clicks to the callback and do not
 * switch themselves; the owner answers with ShowFavorite.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>The selected hero with his name, stars and level. The node is as high as the canvas.</summary>
sealed class HeroPreview : Node
{
    public const float FloorHeight = 280, FigureScale = 1.16f;

    /// <summary>Distances from the middle: of the favourite icon and the level, and of the start of the entry animation.</summary>
    const float Aside = 238, Entrance = 85;

    /// <summary>
    /// Holds shadow, figure and upgrade light, so that sliding this one node moves them together
    /// while the name and the stars stay in place.
    /// </summary>
    readonly Node _standing;
    readonly Figure skeletonGraphic = new() { Anchor = Anchor.Bottom, Place = default, Scale = new(FigureScale) };
    /// <summary>
    /// The maximum is stored one too high like the level, so a stored maximum of 21 reads "/20".
    /// </summary>
    readonly Label heroNameTxt, levelTxt, maxLevelTxt;
    readonly StarRow heroStarGroup;
    readonly RoundButton _favour, _unfavour;
    readonly Column elementalUIs;
    /// <summary>
    /// Skin for which the figure was last set up. Enter compares against it to avoid setting up the
    /// same skin again.
    /// </summary>
    int _currentSkinID = -1;

    /// <param name="favoured">Called when the player has marked or unmarked the hero as a favourite.</param>
    public HeroPreview(Action<bool> favoured)
    {
        Add(_standing = new Node { Anchor = Anchor.Bottom, Place = new(0, FloorHeight), Size = default });
        _standing.Add(new FootShadow { Place = new(0, -2), Scale = new(1.3f) }, skeletonGraphic);
        Add(new Dust(70) { Anchor = Anchor.Bottom, Place = new(0, FloorHeight), Size = new(700, 700) });
        Add(heroNameTxt = new Label(Theme.Type.Carved(58))
        {
            Anchor = Anchor.Top, Place = new(0, -96), Size = new(370, 80), Align = Anchor.Centre, Wraps = false, AutoSize = (30, 58),
        });
        Add(heroStarGroup = new StarRow { Anchor = Anchor.Top, Place = new(0, -175) });
        Add(new Label(Theme.Type.Number(18, Colour.Text), Texts.General("level"))
        {
            Anchor = Anchor.Top, Pivot = Anchor.Left, Place = new(Aside - 38, -114), Wraps = false,
        });
        // Starts at the same x as the caption above, 238 - 38 = 200 right of the middle, and grows
        // rightwards from there.
        var level = Add(new Row { Anchor = Anchor.Top, Pivot = Anchor.Left, Place = new(Aside - 38, -156), Align = Anchor.Left, Spacing = Space.Hair });
        level.Add(levelTxt = new Label(Theme.Type.Number(54)) { Wraps = false }, maxLevelTxt = new Label(Theme.Type.Number(28, Colour.Text)) { Wraps = false });
        // Both hearts lie at the same place, so Show and ShowFavorite turn on one at most. For a
        // hero who is not owned, neither null pattern in Show matches and both are off.
        Add(_favour = Heart("Favour", MaterialIconKind.HeartOutline, null, () => favoured(true)));
        Add(_unfavour = Heart("Unfavour", MaterialIconKind.Heart, Soul.Red.Key, () => favoured(false)));
        Add(elementalUIs = new Column { Anchor = Anchor.Top, Place = new(-Aside, -190), Spacing = Space.Medium });
    }

    /// <param name="hero">Null for a hero the player does not own.</param>
    /// <param name="level">The stored level, which is one higher than the displayed one.</param>
    public void Show(ConfigCharacterRecord record, PlayerHeroData? hero, int level)
    {
        heroNameTxt.Text = CharacterNameLocalizer.GetCharacterNameLocalized(record.id);
        heroStarGroup.Show((int)record.tier);
        (levelTxt.Text, maxLevelTxt.Text) = (CharacterEnhancementLevelText.Of(level), $"/{GameConfig.instance.GetMaxEnhanceLevel((int)record.tier) - 1}");
        (_favour.On, _unfavour.On) = (hero is { isFavorite: false }, hero is { isFavorite: true });
        // Without this, the resistances of the hero shown before would stay in the column.
        elementalUIs.DestroyChildren();
        foreach (var resistance in record.lsResistanceData) elementalUIs.Add(new HeroResistanceUIElement()).Init(resistance);
        Enter(DataAPIController.GetEquippedSkinId(record.id));
    }

    public void ShowFavorite(bool isFavorite)
    {
        (_favour.On, _unfavour.On) = (!isFavorite, isFavorite);
        if (!isFavorite) return;
        // Ends a punch that still runs from an earlier toggle, so that two do not work on the
        // scale at once.
        Tweens.Complete(_unfavour);
        _unfavour.PunchScale(new(.35f), Timing.Panel.Seconds * 2, swings: 2).OnRealTime();
    }

    /// <summary>Plays the hero's animation and highlights a new level.</summary>
    public void PlayUpgrade(int level)
    {
        skeletonGraphic.Attack();
        string shown = CharacterEnhancementLevelText.Of(level);
        // Compares the displayed texts, so the attack plays on each call but the number pops only
        // if it changes.
        if (levelTxt.Text == shown) return;
        levelTxt.Text = shown;
        levelTxt.Pop(2.2f);
    }

    /// <summary>Plays the light effect of an upgrade.</summary>
    public void Shine(int level)
    {
        PlayUpgrade(level);
        // Each call adds its own light, which destroys itself once faded. The rise lasts equally
        // long, so it is not cut short.
        var light = _standing.Add(new Picture(new BeamsArt(300, 15, .9f)) { Blocks = false });
        light.TweenPlaceY(520, 2 * Timing.RiseNumber.Seconds);
        light.TweenAlpha(0, 2 * Timing.RiseNumber.Seconds).Ease(Eases.InQuad).OnCompleted(light.Destroy);
    }

    static RoundButton Heart(string name, MaterialIconKind sign, SKColor? dye, Action clicked) =>
        new(sign, 27, dye) { Name = name, Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(-Aside, -140), ClickSound = "toggle", Clicked = clicked };

    void Enter(int skin)
    {
        // Selecting a hero with the same skin skips the setup but still plays the entry below.
        if (skin != _currentSkinID)
        {
            _currentSkinID = skin;
            skeletonGraphic.Clear();
            skeletonGraphic.SetupGraphic(skin);
            skeletonGraphic.Puppet?.PrepareIdle(FigureScale);
        }
        _standing.SlideIn(new(Entrance, 0), new(0, FloorHeight));
    }
}
