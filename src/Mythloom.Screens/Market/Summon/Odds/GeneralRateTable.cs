using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>Probabilities in two columns. For a hero banner, heroes are on the left and shards on the right, each with their total.</summary>
sealed class GeneralRateTable : Node
{
    const float HeaderHeight = 96, Foot = 70, ColumnX = 338;

    readonly ScrollGrid<RateViewElement> _rows;
    readonly Node headerSummonTableObj = new() { Anchor = Anchor.Top, Place = new(0, -58), Size = new(1, HeaderHeight) };
    readonly Label godRateTitleTxt = Line(Theme.Type.Heading, -ColumnX, 0), shardRateTitleTxt = Line(Theme.Type.Heading, ColumnX, 0);
    readonly Label _heroTiers = Line(Theme.Type.Strong, -ColumnX, -54), _shardTiers = Line(Theme.Type.Strong, ColumnX, -54);
    readonly Label _note = new(Theme.Type.Body with { Colour = Colour.Muted }) { Anchor = Anchor.Bottom, Place = new(0, 28), Wraps = false };
    List<ProbabilityData> _data = [];

    public GeneralRateTable(Action<ProbabilityData> showAmounts)
    {
        Fill = true;
        Add(headerSummonTableObj.With(godRateTitleTxt, shardRateTitleTxt, _heroTiers, _shardTiers), _note);
        Add(_rows = new(RateViewElement.Room, static () => new(), (cell, i) => cell.SetData(_data[i], showAmounts))
        {
            Anchor = Anchor.Bottom, Place = new(14, Foot), MaxColumns = 2, Spacing = new(Space.Large, Space.Small),
        });
    }

    /// <summary>Returns the height required by the panel, up to the given maximum.</summary>
    public float SetData(ProbabilityPopupParam param, float mostHeight)
    {
        _rows.Clear();
        _data = param.Datas;
        headerSummonTableObj.On = param.Type is ShowType.SummonBannerTable or ShowType.SummonCircleTable;
        (godRateTitleTxt.Text, shardRateTitleTxt.Text) =
            (Texts.General("god_rate", Texts.Compose($"{param.GodRate * 100:0.#}")),
            Texts.General("shard_rate", Texts.Compose($"{param.ShardRate * 100:0.#}")));
        (_heroTiers.Text, _shardTiers.Text) = (TierLine(param.TierRate), TierLine(ProbabilityAPI.GetShardTierRate(_data)));
        _note.Text = param.IsWishlist ? Tinted.Text(Texts.General("active_wishlist"), Colour.Good) : param.Note;
        float around = Foot + 60 + (headerSummonTableObj.On ? HeaderHeight : 0);
        _rows.Size = new(1400, Math.Min(mostHeight - around, (_data.Count + 1) / 2 * (RateViewElement.Room.Y + Space.Small) + Space.Huge));
        _rows.Show(_data.Count);
        return around + _rows.Height;
    }

    static Label Line(TextStyle style, float x, float y) => new(style) { Anchor = Anchor.Top, Place = new(x, y), Wraps = false };

    static string TierLine(float[] shares) =>
        Texts.Join("     ", shares.Index().Where(tier => tier.Item > 0)
            .Select(tier => Texts.General("rate_tier", tier.Index + 3, Texts.Compose($"{tier.Item:0.#}"))));
}
