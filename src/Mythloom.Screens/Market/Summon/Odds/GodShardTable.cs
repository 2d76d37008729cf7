using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The chance of each amount that a row of shards can give.</summary>
sealed class GodShardTable : Node
{
    readonly ScrollGrid<RateViewElement> _rows;
    readonly Panel _panel;
    List<ProbabilityData> _data = [];

    public GodShardTable()
    {
        (Fill, On) = (true, false);
        _rows = new(RateViewElement.Room, static () => new(), (cell, i) => cell.SetData(_data[i], null))
        {
            Fill = true, SizeOffset = new(-50, -80), Place = new(14, -16), MaxColumns = 1,
        };
        Add(new NightVeil { Clicked = OnHide }, _panel = new Panel("", OnHide) { Anchor = Anchor.Centre, Size = new(780, 460), Catches = true }.With(_rows));
    }

    public void OnShow(Item item, float rateShard, Int2 range)
    {
        _data = [.. Enumerable.Range(range.x, range.y - range.x + 1).Select(amount => new ProbabilityData(Item.Shard(item.id, amount), rateShard))];
        (_panel.Title, On) = (Texts.General("shard"), true);
        _rows.Show(_data.Count);
        _panel.Arrive();
    }

    public void OnHide() => On = false;
}
