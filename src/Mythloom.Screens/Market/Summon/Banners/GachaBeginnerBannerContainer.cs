using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The banner for new players, with three milestone rewards on a progress bar.</summary>
public sealed class GachaBeginnerBannerContainer : GachaBannerContainer
{
    /// <summary>Scale from the units of the milestones to those of the bar, and the radius of a milestone.</summary>
    const float Zoom = 1.9f, MarkRadius = 30;

    static readonly float[] MILESTONE_OFFSET_X = [90, 255, 420];

    readonly Bar pityProgress = new(Colour.Flame) { Anchor = Anchor.Bottom, Size = new(MILESTONE_OFFSET_X[^1] * Zoom, 30) };
    readonly Label pityTimeTxt = new(Theme.Type.Number(36)) { Anchor = Anchor.Left, Pivot = Anchor.Right, Place = new(-14, 0), Wraps = false };
    readonly Label countdownTxt = new(Theme.Type.Strong with { Size = 24 }) { Fill = true, Align = Anchor.Centre };
    readonly List<Treasure> _treasures = [];

    public GachaBeginnerBannerContainer() : base(GachaBannerType.Beginner, Soul.Green.Papers[3], MaterialIconKind.Sprout)
    {
        bannerMotion = new BeginnerBannerMotion(Loom);
        Loom.Extras.Add(countdownTxt);
        Loom.Pity.Add(pityProgress.With(pityTimeTxt));
        pityProgress.Place = new(BannerLoom.StageX + 50, 76);
        foreach (var (i, x) in MILESTONE_OFFSET_X.Index())
        {
            Treasure treasure = new(i) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(x * Zoom, 0), Clicked = () => OnClaimTreasure(i) };
            _treasures.Add(pityProgress.Add(treasure));
        }
    }

    protected override BeginnerBanner Banner { get; } = new();

    protected override string Title => Texts.General("beginner_banner");

    /// <summary>Width of the bar after a number of summons. Between two milestones it runs from the edge of one to the edge of the next.</summary>
    public static float BarWidth(int pulls)
    {
        var marks = BeginnerBanner.MILESTONE;
        int next = marks.SkipLast(1).Count(mark => pulls >= mark);
        var (from, start) = next == 0 ? (0, 0) : (marks[next - 1], MILESTONE_OFFSET_X[next - 1]);
        float share = (float)(pulls - from) / (marks[next] - from);
        return share == 0 ? start : share * (MILESTONE_OFFSET_X[next] - start - 2 * MarkRadius) + start + MarkRadius;
    }

    public override void Initialize(GachaView gachaView, int i, AnimatedToggle tab)
    {
        base.Initialize(gachaView, i, tab);
        tab.FollowNews(NotiType.BeginnerBannerRewardNoti);
    }

    public override void SetupTab(AnimatedToggle tab)
    {
        base.SetupTab(tab);
        BeginnerBanner.RaiseBadge();
    }

    public override void OnSetup(int bannerParam)
    {
        Loom.Write(Title, Texts.General("beginner_banner_des", [.. BeginnerBanner.MILESTONE]));
        Loom.ShowHeroes(Banner.TreasureHeroes);
        SetupProgressBar();
    }

    public override void OnClickShowRate() => ShowRates(Banner.Rates);

    void SetupProgressBar()
    {
        (pityProgress.Value, pityTimeTxt.Text) = (BarWidth(BeginnerBanner.Pulls) / MILESTONE_OFFSET_X[^1], $"{BeginnerBanner.Pulls}");
        countdownTxt.Text = IsLimitPull
            ? Texts.General("beginner_banner_done")
            : Texts.General("banner_close_after_x_pull", Tinted.Text(BeginnerBanner.PullsLeft, Colour.Gold));
        foreach (var treasure in _treasures) treasure.Refresh();
    }

    void OnClaimTreasure(int index)
    {
        if (Banner.ClaimTreasure(index, CloseIfDone)) SetupProgressBar();
        else if (!BeginnerBanner.IsClaimed(index))
            FlashNoti.ShowPopup(Texts.General("beginner_treasure_locked", BeginnerBanner.MILESTONE[index] - BeginnerBanner.Pulls));
    }

    void CloseIfDone()
    {
        if (!IsOpen()) View?.DisableBanner(Index);
    }

    /// <summary>A milestone reward: dark until it is reached, lit while it can be claimed, then ticked.</summary>
    sealed class Treasure : Button
    {
        readonly int _milestone;
        readonly Surface _face;
        readonly Icon _sign = new(MaterialIconKind.TreasureChest, 54, Colour.Text) { Anchor = Anchor.Centre };
        readonly NewsMark _dot = new() { Anchor = Anchor.TopRight };

        public Treasure(int milestone)
        {
            _milestone = milestone;
            Name = $"Treasure {milestone}";
            Size = new(92);
            ClickSound = "press";
            HoverSound = "hover";
            var body = Add(new Node { Fill = true });
            Motion = new AdvanceButtonMotion(body);
            body.Add(_face = new Surface(Face), _sign, _dot);
            Add(new Tag($"{BeginnerBanner.MILESTONE[milestone]}") { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -6) });
        }

        bool IsClaimable => BeginnerBanner.IsClaimable(_milestone);

        public void Refresh()
        {
            bool isClaimed = BeginnerBanner.IsClaimed(_milestone);
            (_sign.Kind, _dot.On) = (isClaimed ? MaterialIconKind.CheckBold : MaterialIconKind.TreasureChest, IsClaimable);
            _sign.Colour = IsClaimable ? Colour.Text : isClaimed ? Colour.Good : Colour.Muted;
            _face.Show(Face);
            if (IsClaimable) _dot.Pop();
        }

        MedallionFace Face(Vector2 size) =>
            new(size, Colour.Ember, IsClaimable ? ControlState.Normal : ControlState.Disabled, Metals.Gold) { Shines = IsClaimable };
    }
}
