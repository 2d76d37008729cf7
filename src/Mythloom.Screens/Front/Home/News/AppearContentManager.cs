using Mythloom.Game.App;
using Mythloom.Game.Quests;
using Newtonsoft.Json;

namespace Mythloom.Screens.Home;

/// <summary>
/// The queue of popups and views that home shows after its arrival checks, each when its condition holds, once or once a day. Which were shown
/// is kept on the device. It hangs under the home view, so that leaving home ends the queue.
/// </summary>
public sealed class AppearContentManager(params IReadOnlyList<ContentAppearAtHomeSO> contentsAppearAtHome) : Node, IUIMiddleware
{
    public const string AppearContentKey = "AppearContentShowedFlag";

    void IUIMiddleware.Active() =>
        StartRoutine(IEShowAllContent([.. contentsAppearAtHome.OrderByDescending(content => content.Piority).Where(content => content.IsPass())]));

    protected override void OnWake()
    {
        ViewController.instance.OnSwitchViewEvent.Add(OnSwitchViewHandle);
        QuestnAchievementController.OnResetDataDailyEvent += OnResetDataDailyHandle;
    }

    protected override void OnDestroyed() => QuestnAchievementController.OnResetDataDailyEvent -= OnResetDataDailyHandle;

    /// <summary>A damaged text counts as empty.</summary>
    static Dictionary<string, bool> ReadFlags()
    {
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, bool>>(Preferences.GetText(AppearContentKey)) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    static void SetShown(IEnumerable<ContentAppearAtHomeSO> contents, bool isShown)
    {
        var flags = ReadFlags();
        foreach (var content in contents) flags[content.KeyUnique] = isShown;
        Preferences.SetText(AppearContentKey, JsonConvert.SerializeObject(flags));
    }

    static IEnumerator<Wait> IEShowAllContent(List<ContentAppearAtHomeSO> contentsShow)
    {
        foreach (var content in contentsShow.Where(content => !ReadFlags().GetValueOrDefault(content.KeyUnique)))
        {
            yield return Wait.Until(static () => PopupController.instance.TopPopup is null);
            SetShown([content], true);
            content.Show();
        }
    }

    void OnSwitchViewHandle(BaseView view)
    {
        if (Alive && view.index == ViewIndex.HomeView) view.InsertViewMiddleWare(this);
    }

    void OnResetDataDailyHandle() => SetShown(contentsAppearAtHome.Where(content => content.TypeAppear != ContentAppearTimeType.OneTime), false);
}
