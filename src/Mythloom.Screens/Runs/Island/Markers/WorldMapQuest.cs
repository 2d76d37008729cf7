using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Island;

/// <summary>The icon of a quest that can be advanced in a region, with the quest as a tooltip.</summary>
public sealed class WorldMapQuest : Picture
{
    const float Side = 50;

    readonly LinkKeywordTooltipTrigger tooltip = new();

    public WorldMapQuest()
    {
        (Size, Mode) = (new(Side), PictureMode.Whole);
        Add(tooltip);
    }

    /// <param name="index">Position in the row, relative to its middle.</param>
    /// <param name="offset">Shifts a row with an even number of icons, so that it is centred.</param>
    public void Init(string questKey, int index, float offset)
    {
        (Name, Place) = ($"Quest {questKey}", new(index * Side + offset, 0));
        Art = WorldQuest.FindGiver(questKey)?.iconQuest ?? Pictures.Find("island_quest");
        tooltip.InitData(TooltipData.Plain("", WorldInformation.GetQuest(questKey)?.GetLocalizeDes() ?? ""));
    }
}
