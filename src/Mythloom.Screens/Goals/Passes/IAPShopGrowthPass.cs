using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>The growth funds, with a tab for each tier of heroes.</summary>
public sealed class IAPShopGrowthPass : PassPage
{
    static readonly Tableau[] Pictures =
    [
        new(PictureSize, "coast_dawn", .4f, 1, new("atalanta", 150, 236, .4f), new("enkidu", 310, 238, .4f, true)),
        new(PictureSize, "sands", .4f, 1, new("mulan", 130, 238, .4f), new("anubis", 320, 238, .4f, true)),
        new(PictureSize, "jade", .4f, 1, new("odin", 130, 238, .4f), new("wukong", 320, 238, .4f, true)),
    ];

    readonly GrowthFundAPI[] _funds = GrowthFundAPI.All;
    readonly Portrait _hero = new(48) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(Space.Wide + PictureSize.X - 28, 28) };

    public IAPShopGrowthPass() : base(hasTabs: true)
    {
        foreach (var _ in _funds) Tabs!.AddTab("");
        Ribbon.OpensAtBeginning = true;
        Head.Add(_hero);
    }

    public override string? Key => null;

    public override bool IsOpen => true;

    public override bool HasReward => _funds.Any(static fund => fund.Track.HasClaimable);

    protected override PassTrack Track => _funds[Tabs!.Selected].Track;

    protected override void OnWake() => DataInventoryAPI.OnMaxLevelChange += MaxLevelChangeHandle;

    protected override void OnDestroyed() => DataInventoryAPI.OnMaxLevelChange -= MaxLevelChangeHandle;

    protected override void OnEnabled() => Tabs!.Select(0);

    protected override void ShowHead()
    {
        foreach (var (i, each) in _funds.Index()) (Tabs![i].Caption, Tabs[i].HasDot) = (NameOf(each), each.Track.HasClaimable);
        var fund = _funds[Tabs!.Selected];
        var (hero, level) = DataInventoryAPI.GetHighestGodLevelByTier(fund.Tier);
        (_hero.On, _hero.Picture) = (hero > 0, hero > 0 ? ResourceLoader.instance.GetIconCharacter(hero) : null);
        ShowHead(Pictures[Tabs.Selected], Texts.General($"growth_pass_{(int)fund.Tier}_star_title"), Texts.General("growth_pass_sub_title", NameOf(fund)),
            Texts.General("highest_enhancement", NameOf(fund)),
            hero > 0 ? Texts.Compose($"{CharacterNameLocalizer.GetCharacterNameLocalized(hero)} +{level - 1}") : Texts.General("growth_pass_no_hero"));
    }

    static string NameOf(GrowthFundAPI fund) => Texts.General(fund.Tier.ToString().ToLowerInvariant());

    void MaxLevelChangeHandle(CharacterTier tier) => Refresh();
}
