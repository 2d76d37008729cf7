using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Maps;

public class MapGenerationTests
{
    [Theory]
    [InlineData(1, 11)]
    [InlineData(3, 13)]
    [InlineData(9, 14)]
    public void Every_map_leads_from_its_camp_through_five_regions_to_the_goal_without_crossing_roads(int loop, int camp)
    {
        using SavedGame game = new();
        HashSet<int> met = [];
        for (int i = 0; i < 200; i++)
        {
            var map = MapGeneration.Gen(loop);
            Assert.Equal([camp, -1], new[] { map.nodes[0], map.nodes[6] }.Select(layer => Assert.Single(layer).IdNode));
            foreach (var layer in map.nodes[1..6]) Assert.InRange(layer.Count, 1, 3);
            foreach (var node in map.nodes.SelectMany(layer => layer))
            {
                int y = node.Point.y;
                Assert.Equal((y > 0, y < 6), (node.Incoming.Count > 0, node.Outgoing.Count > 0));
                Assert.All(node.Outgoing, next => Assert.Contains(node.Point, map.nodes[y + 1].Single(above => above.Point == next).Incoming));
                var right = map.GetNode(new(node.Point.x + 1, y));
                Assert.False(node.Outgoing.Contains(new(node.Point.x + 1, y + 1)) && right?.Outgoing.Contains(new(node.Point.x, y + 1)) == true);
                if (y is 0 or 6) continue;

                Assert.Equal(10 * y, ConfigController.ConfigMap.GetRecordByKeySearch(node.IdNode)!.stageRange.x);
                met.Add(node.IdNode);
            }
            Assert.Distinct(map.nodes.SelectMany(layer => layer).Select(node => node.IdNode));
        }
        Assert.Equal(20, met.Count);
    }
}
