using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Tests.Save;

public class TreeFromTextTests
{
    [Fact]
    public void A_store_takes_a_tree_from_text_without_queueing_it()
    {
        using var game = new SavedGame();
        var tree = DataAPIController.DataClone;
        tree.UUID = "other";
        var store = new DataBaseLocal(new());
        string? seen = null;
        DataBaseLocal.OnRefreshPlayerpref = () => seen = store.GetDataClone().UUID;
        store.CreateNewData(JsonConvert.SerializeObject(tree));
        DataBaseLocal.OnRefreshPlayerpref = null;
        Assert.Equal(("other", false), (seen, store.IsDirty));

        DataAPIController.SaveIntoDeviceIfDirty();
        DataBaseLocal.DeleteAccount();
        Assert.False(DataAPIController.IsHavePlayerData);
    }
}
