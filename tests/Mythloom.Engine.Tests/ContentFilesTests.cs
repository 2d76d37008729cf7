using Mythloom.Tests.Look;

namespace Mythloom.Tests.Engine;

public class ContentFilesTests
{
    [Theory]
    [InlineData("id,cost\n1,2\n3,4\n", true)]
    [InlineData("id,cost\r\n1,2\r\n3,4\r\n", true)]
    [InlineData("id,cost\n1,2\n", false)]
    [InlineData(null, false)]
    public void An_interrupted_copy_of_a_published_game_is_noticed(string? copied, bool isSound)
    {
        using OtherContent content = new(("heroes.csv", "id\n7\n"));
        if (copied != null) File.WriteAllText(Path.Combine(ContentFiles.Root, "cards.csv"), copied);
        // Without the list there is an author, who may change everything.
        ContentFiles.CheckSizes();

        File.WriteAllText(Path.Combine(ContentFiles.Root, "sizes.txt"), "5 heroes.csv\n16 cards.csv\n");
        var failure = Record.Exception(ContentFiles.CheckSizes);
        Assert.Equal(isSound ? null : "cards.csv is missing or damaged. Please install or copy the game again.", failure?.Message);
    }
}
