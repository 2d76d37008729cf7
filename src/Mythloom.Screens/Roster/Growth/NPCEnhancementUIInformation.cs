/*
 * Builds the merchant's panel: a carved title, a column of stat rows and a note at the foot. Init
 * fills the rows from the shared merchant data, and OnEnhance later asks those same rows to play
 * their change, so Init has to run first.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The panel next to the merchant. As he never fights, it shows his shop instead of stats.</summary>
sealed class NPCEnhancementUIInformation : Node
{
    readonly Column _rows = new() { Anchor = Anchor.Top, Place = new(0, -130), Spacing = Space.Large };
    readonly List<NPCEnhancementStatInfo> infos = [];

    public NPCEnhancementUIInformation()
    {
        Fill = true;
        Add(new LocalLabel(Theme.Type.Carved(42), new(GameConfig.GENERAL_LOCALIZE_TABLE, "merchant_growth"))
        {
            Anchor = Anchor.Top, Place = new(0, -48), Wraps = false,
        });
        Add(_rows);
        Add(new LocalLabel(Theme.Type.Note with { Size = 22 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "merchant_growth_des"))
        {
            Anchor = Anchor.Bottom, Place = new(0, 44), Size = new(HeroEnhancementUIInfomation.InnerWidth, 80), Align = Anchor.Centre,
        });
    }

    public void Init(bool hasNext)
    {
        var stats = DataMysteriousMerchantAPI.NPCData;
        foreach (var (i, row) in infos.Use(stats.Count, () => _rows.Add(new NPCEnhancementStatInfo()))) row.Init(stats[i], hasNext);
    }

    /// <summary>Call this while the rows still show the previous level.</summary>
    public void OnEnhance()
    {
        int changed = 0;
        // The delay counts changed rows, not positions: if the first and third of three rows
        // change, they start after 0 and 1 intervals, and the unchanged row leaves no gap.
        foreach (var row in infos)
            if (row.OnEnhance(changed * Timing.CardInterval)) changed++;
    }
}
