/*
 * Shows the gold, diamonds and defeated enemies of a finished run as a row of tiles. Setup reads
 * the amounts from the summary and asks EndlessSettlement for the paid shares, which WithRate
 * turns into a percentage beside gold and diamonds. The overview calls Setup again after doubling,
 * and uses DiamondsPlace as the target of the flying diamonds.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The numbers of a finished run: remaining gold and diamonds, and defeated enemies.</summary>
sealed class EndlessSummaryRecord : Node
{
    /// <summary>
    /// Two purses and three counts take 2 * 246 + 3 * 182 = 1038 of the row's 1070, which leaves 32
    /// for the four gaps. A wider tile needs a wider row.
    /// </summary>
    const float PurseWidth = 246, CountWidth = 182;

    readonly Row _row = new() { Anchor = Anchor.Centre, Spacing = Space.Small };
    readonly Tile _gold, _gems, _monsters, _elites, _bosses;

    public EndlessSummaryRecord()
    {
        Size = new(1070, Tile.Tall);
        _gold = new(PurseWidth);
        _gems = new(PurseWidth);
        _monsters = new(CountWidth);
        _elites = new(CountWidth);
        _bosses = new(CountWidth);
        Add(_row.With(_gold, _gems, _monsters, _elites, _bosses));
    }

    /// <summary>Position in pixels.</summary>
    public Vector2 DiamondsPlace => _gems.ScreenPlace;

    public void Setup(EndlessModeOverViewData data)
    {
        var art = ResourceLoader.instance;
        var paid = EndlessSettlement.PaidShares(data);
        _gold.Show(art.GetCurrencySprite(CurrencyType.Gold), WithRate(data.gold, paid.Gold), "run_gold");
        _gems.Show(art.GetCurrencySprite(CurrencyType.Diamonds), WithRate(data.gem, paid.Gems), "run_diamonds");
        _monsters.Show(art.GetEventIcon("monster"), $"{data.monster}", "run_monsters");
        _elites.Show(art.GetEventIcon("elite_monster"), $"{data.eliteMonster}", "run_elites");
        _bosses.Show(art.GetEventIcon("boss_monster"), $"{data.bossMonster}", "run_bosses");
    }

    static string WithRate(int amount, float share)
    {
        // The change from the full share in percent: 1.25 gives 25 and .8 gives -20. Rounding
        // comes before the cast, because a float such as -19.999998 would otherwise be cut to -19.
        int percent = (int)MathF.Round((share - 1) * 100, MidpointRounding.AwayFromZero);
        // A change that rounds to 0, such as a share of 1.004, shows the plain amount.
        return percent == 0 ? $"{amount}" : Texts.Adventure(percent > 0 ? "run_amount_raised" : "run_amount_lowered", amount, percent);
    }

    sealed class Tile : Node
    {
        public const float Tall = 108;

        const float TextLeft = 78;

        readonly Picture _icon = new() { Anchor = Anchor.Left, Place = new(Space.Medium, 0), Size = new(58), Mode = PictureMode.Whole };
        readonly Label _number, _name;

        public Tile(float width)
        {
            Size = new(width, Tall);
            Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = Colour.Button, Edge = Colour.Brass }), _icon);
            Add(_number = Line(Theme.Type.Number(40), 18), _name = Line(Theme.Type.Note with { Size = 20 }, -26, lines: 2));

            // Fills the width that the icon leaves free. The height is 1.4 times the text size for
            // one line and 2.3 times for two, so the name at size 20 gets 46.
            Label Line(TextStyle style, float y, int lines = 1) => new(style)
            {
                Anchor = Anchor.Left, Place = new(TextLeft, y), Size = new(width - TextLeft - Space.Small, style.Size * (lines > 1 ? 2.3f : 1.4f)),
                Align = Anchor.Left, Wraps = lines > 1, AutoSize = (Theme.Type.Smallest, style.Size),
            };
        }

        public void Show(Artwork? icon, string number, string nameKey)
        {
            _icon.Art = icon;
            _number.Text = number;
            _name.Text = Texts.Adventure(nameKey);
        }
    }
}
