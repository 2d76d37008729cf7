/*
 * Checks who hears a change on the two static buses, DataTrigger with paths and DataNotiTrigger
 * with notification types. Listeners have to leave by the end of a test, because the buses outlive
 * it.
 */
namespace Mythloom.Tests.Foundation;

public class ChangeBusTests
{
    [Fact]
    public void A_header_hears_its_currency_until_it_leaves()
    {
        const string path = "playerInventory/currencyData";
        List<object?> heard = [];
        Action<object?> header = heard.Add;
        DataTrigger.RegisterValueChange(path, header);
        DataTrigger.RegisterValueChange(path, header);

        DataTrigger.TriggerEventData(5, path);
        DataTrigger.TriggerEventData(6, path + "/");
        // Registering twice means hearing twice, and the path with a slash at its end counts as a
        // different one.
        Assert.Equal([5, 5], heard);

        // A single call removes both registrations; otherwise 7 would still be heard once.
        DataTrigger.UnRegisterValueChange(path, header);
        DataTrigger.TriggerEventData(7, path);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Who_leaves_while_the_news_goes_round_still_hears_it_once()
    {
        List<string> heard = [];
        IDisposable? second = null;
        // The second round disposes the second registration again, so repeated disposal has to be
        // harmless.
        using var first = DataNotiTrigger.RegisterValueChange(NotiType.DailyQuestFinish, (_, _) => second!.Dispose());
        second = DataNotiTrigger.RegisterValueChange(NotiType.DailyQuestFinish, (type, data) => heard.Add($"{type} {data}"));

        DataNotiTrigger.TriggerEventData(NotiType.DailyQuestFinish, true);
        DataNotiTrigger.TriggerEventData(NotiType.DailyQuestFinish, false);
        Assert.Equal(["DailyQuestFinish True"], heard);
    }
}
