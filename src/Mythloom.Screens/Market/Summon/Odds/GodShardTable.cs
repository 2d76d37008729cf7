using Mythloom.Game.Gacha;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The probability of each possible amount for an entry with shards.</summary>
sealed class GodShardTable : InnerPopup
{
    readonly ScrollGrid<RateViewElement> _rows;
    List<ProbabilityData> _data = [];

    public GodShardTable() : base(new(780, 460), "shard")
    {
        _rows = new(RateViewElement.Room, static () => new(), (cell, i) => cell.SetData(_data[i], null))
        {
            Fill = true, SizeOffset = new(-50, -80), Place = new(14, -16), MaxColumns = 1,
        };
        Panel.Add(_rows);
    }

    public void OnShow(Item item, float rateShard, Int2 range)
    {
        _data = [.. Enumerable.Range(range.x, range.y - range.x + 1).Select(amount => new ProbabilityData(Item.Shard(item.id, amount), rateShard))];
        Open();
        _rows.Show(_data.Count);
    }
}
