using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The game modes as six tiles, which are larger for modes that should be tried first.</summary>
public sealed class SelectGameModePopup : BasePopup
{
    const float Below = 150, Sinking = 80, SmallLetters = 32;

    const double Rising = .3, Fading = .125;

    static readonly Vector2 Large = new(620, 820), Small = new(238, 394);

    readonly ModeTile[] gameModeButtons;
    readonly EndlessRecordBadge _endlessRecord = new();
    readonly PressShield _shield = new();
    Tween? _sequence;

    public SelectGameModePopup()
    {
        Tableau endless = new(new(1024, 390), "fjord", .5f, 133, new("atalanta", 370, 266, .46f), new("rider", 650, 266, .44f, true));
        gameModeButtons =
        [
            new("campaign", Gates.Campaign, Large, static () => PosterContent.OfCampaign(Large, 180).Picture, 62)
            {
                Rest = new(-530, 0), IsForemost = true, HasRun = static () => GotoViewUltility.HasCampaignRun, Clicked = OnClickCampaign,
            },
            new("endless", Gates.Endless, endless, 46)
            {
                Rest = new(328, 215), FirstSeen = nameof(PlayerInfo.isFirstTimeSeeingEndless), Clicked = () => Enter(static () => Gates.Endless.TryEnter()),
                HasRun = static () => EndlessEntry.HasRun,
            },
            SmallTile(0, "challenge_mode", Gates.Challenge, static () => GotoViewUltility.TryGotoChallengeMode(-1),
                nameof(PlayerInfo.isFirstTimeSeeingChallange), "sands", new("bronzeguard", 119, 286, .5f), status: new ChallengeTileStatus()),
            SmallTile(1, "memory_mirage", Gates.Mirage, GotoViewUltility.TryGoToMirageMode, nameof(PlayerInfo.isFirstTimeSeeingMirage), "birch_blue",
                new("isis", 166, 276, .42f, true), new("isis", 72, 276, .42f), new MirageTileStatus()),
            SmallTile(2, "dungeon", Gates.Dungeon, GotoViewUltility.TryGoToDungeonMode, nameof(PlayerInfo.isFirstTimeSeeingDungeon), "root_hall",
                new("lamassu", 120, 286, .46f), status: new DungeonTileStatus()),
            SmallTile(3, "expedition", Gates.Expedition, GotoViewUltility.TryGotoAutoMode, nameof(PlayerInfo.isFirstTimeSeeingAutoMode), "coast_noon",
                new("satyr", 118, 286, .46f), status: new ExpeditionTileStatus()),
        ];
        gameModeButtons[1].Add(_endlessRecord);
        Add(new PopupShade(.84f) { Clicked = Hide });
        foreach (var tile in gameModeButtons) Add(tile);
        Add(new RoundButton(MaterialIconKind.CloseThick, 34)
        {
            Name = "Close", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-64, -70), Clicked = Hide,
        });
        Add(_shield);
    }

    public Node campainContent => gameModeButtons[0];

    /// <summary>Paints the tiles in advance, so that they are ready when the popup opens.</summary>
    public void Prepare()
    {
        foreach (var tile in gameModeButtons) tile.Prepare();
    }

    public override void OnSetup(IPopupParam? param)
    {
        foreach (var tile in gameModeButtons) tile.Refresh();
        _endlessRecord.Refresh();
    }

    public override void OnShowPopup()
    {
        Alpha = 0;
        var show = Begin().At(0, this.TweenAlpha(1, .1));
        foreach (var (i, tile) in gameModeButtons.Index())
        {
            (tile.Place, tile.Alpha) = (tile.Rest - new Vector2(0, Below), 0);
            show.At(0, tile.TweenAlpha(1, Rising)).At(i < 2 ? 0 : (i - 1) * Timing.CardInterval / 2, tile.TweenPlace(tile.Rest, Rising).Ease(Eases.OutBack));
            if (tile.Reveal() is { } reveal) show.At(Rising + .15, reveal);
        }
        show.OnCompleted(() => _shield.On = false);
    }

    public override void OnHidePopup(Action callback)
    {
        var hide = Begin().At(0, this.TweenAlpha(0, Fading));
        foreach (var tile in gameModeButtons) hide.At(0, tile.TweenPlaceY(tile.Rest.Y - Sinking, Fading).Ease(Eases.InQuad));
        hide.OnCompleted(() => base.OnHidePopup(callback));
    }

    public void OnClickCampaign() => Enter(GotoViewUltility.TryGotoCampaign);

    void Enter(Func<bool> tryGo)
    {
        if (tryGo()) Hide();
    }

    /// <summary>Blocks clicks while the tiles are moving.</summary>
    Sequence Begin()
    {
        _sequence?.Kill();
        _shield.On = true;
        Sequence sequence = new(this);
        _sequence = sequence.OnRealTime();
        return sequence;
    }

    ModeTile SmallTile(
        int place, string entry, Gate gate, Func<bool> tryGo, string firstSeen, string scenery, PlacedFigure behind, PlacedFigure? before = null,
        TileStatus? status = null) =>
        new(entry, gate, new(Small, scenery, .5f, 106, behind, before), SmallLetters)
        {
            Rest = new(-65 + 262 * place, -213), FirstSeen = firstSeen, Status = status, Clicked = () => Enter(tryGo),
        };
}
