using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Island;

/// <summary>The sign of a quest that can be served in a region. It tells the quest under the pointer.</summary>
public sealed class WorldMapQuest : Picture
{
    const float Side = 50;

    readonly LinkKeywordTooltipTrigger tooltip = new();

    public WorldMapQuest()
    {
        (Size, Mode) = (new(Side), PictureMode.Whole);
        Add(tooltip);
    }

    /// <param name="index">Its position in the row, counted from the middle.</param>
    /// <param name="offset">Centres a row that has no middle.</param>
    public void Init(string questKey, int index, float offset)
    {
        (Name, Place) = ($"Quest {questKey}", new(index * Side + offset, 0));
        Art = WorldQuest.FindGiver(questKey)?.iconQuest ?? Pictures.Find("island_quest");
        tooltip.InitData(TooltipData.Plain("", WorldInformation.GetQuest(questKey)?.GetLocalizeDes() ?? ""));
    }
}
