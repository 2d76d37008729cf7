using Mythloom.Game.App;
using Mythloom.Game.Quests;
using Newtonsoft.Json;

namespace Mythloom.Screens.Home;

/// <summary>
/// The queue of popups and views that are shown after the arrival checks of the home screen, if their condition is met, once or once per day. Which
/// ones were shown is stored on the device. It is a child of the home screen, so that leaving it ends the queue.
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

    /// <summary>Returns an empty dictionary if the stored text is damaged.</summary>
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
