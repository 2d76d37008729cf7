/*
 * Shows how an endless run ended, with a button that doubles the diamonds and one that leaves.
 * There are two ways in: with a finished summary, or from the menus, where EndlessSettlement first
 * has to settle the stored run. Both lead to Show, which fills the scene, texts, road, numbers,
 * hero and deck from the summary. OnShowView then starts the motion, so a setup must come before
 * it. The summary is kept in data and replaced once the diamonds are doubled, and
 * isComeFromHomeView decides which view follows.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Ends the stored run from the menus, and shows its result.</summary>
/// <param name="IsForced">The run cannot go on in this version of the game, so it counts as a retreat and not as lost.</param>
public sealed record AbandonedEndlessRunParam(bool IsForced) : ViewParam<AbandonedEndlessRunParam>(ViewIndex.EndlessModeOverView);

/// <summary>The result of an endless run.</summary>
public sealed class EndlessModeOverView : BaseView, IViewWith<EndlessModeOverViewData>, IViewWith<AbandonedEndlessRunParam>
{
    const float Aside = 330;
    const double Coming = .5;

    readonly Node _stage = new() { Fill = true };
    readonly Label _title = new(Theme.Type.Title) { Place = new(0, 446), Wraps = false };
    readonly Tag _line = new(size: 24) { Anchor = Anchor.Centre, Pivot = Anchor.Centre, Place = new(0, 332) };
    readonly Panel _board = new() { Size = new(1140, 676), Place = new(0, -44) };
    readonly EndlessSummaryRoad _road = new() { Anchor = Anchor.Top, Place = new(0, -26) };
    readonly EndlessSummaryRecord _record = new() { Anchor = Anchor.Top, Place = new(0, -176) };
    readonly EndlessSummaryDeckInfo _deck = new() { Anchor = Anchor.Bottom, Place = new(0, 20) };
    readonly EndlessSummaryCharacterInfo _hero = new() { Anchor = Anchor.Bottom, Place = new(-590, 22) };
    readonly FloatingCurrencyUI _diamonds = new();
    readonly PriceButton _double;
    readonly TextButton _leave;
    /// <summary>
    /// Null while there is no summary to show, which OnShowView takes as the sign to leave at once.
    /// </summary>
    EndlessModeOverViewData? data;
    bool isComeFromHomeView;

    public EndlessModeOverView()
    {
        Catches = true;
        _double = new("", height: 84) { Name = "Double diamonds", Width = 540, Place = new(-280, -456), Dye = Colour.Deed, Clicked = OnX2 };
        _leave = new("", isCall: true) { Name = "Leave overview", Size = new(460, 100), Clicked = OnClickHome };
        Add(_stage, _hero, new Node { Place = new(Aside, 0) }.With(_title, _line, _board.With(_road, _record, _deck), _double, _leave), _diamonds);
    }

    public override bool IsIgnoreByStack => true;

    public void OnSetup(EndlessModeOverViewData param)
    {
        isComeFromHomeView = false;
        Show(param);
    }

    public void OnSetup(AbandonedEndlessRunParam param)
    {
        isComeFromHomeView = true;
        // Clears the summary of an earlier visit, so that a failed settlement makes OnShowView go
        // back instead of showing an old result.
        data = null;
        if (EndlessSettlement.OnCaculateRunResult(param.IsForced) is { } summary) Show(summary);
        else Log.Error("There is no endless run to abandon.");
    }

    void Show(EndlessModeOverViewData summary)
    {
        data = summary;
        AnalyticsEventManager.PushEvent($"finish_ci_diff_{DataEndlessModeAPI.GetDiffIDByStageID(data.stage - 1)}", "result", $"{data.gameResult}");
        // Any result other than Lose gets the sound, scene and title style of a success, while its
        // texts still depend on the exact result.
        bool isLost = data.gameResult == GameEndResult.Lose;
        AudioController.instance.PlayResult(!isLost);
        // The view can be set up again, so the scene of an earlier result has to go first.
        _stage.DestroyChildren();
        _stage.Add(new ResultScene()).Show(data.scenery, DataAPIController.GetEquippedSkinId(data.characterID), !isLost);

        // The enum name becomes part of the text keys: Win reads run_title_win and run_des_win, so
        // a new result needs two new texts.
        string outcome = data.gameResult.ToString().ToLowerInvariant();
        (_title.Text, _line.Text) = (Texts.Adventure($"run_title_{outcome}"), Texts.Adventure($"run_des_{outcome}"));
        _title.Style = Theme.Type.Outcome(!isLost) with { Size = 130 };
        _road.Setup(data);
        _record.Setup(data);
        _hero.Init(data);
        _deck.Init(data.deckInfo);
        (_double.Caption.Text, _leave.Caption.Text) = (Texts.Adventure("run_double_diamonds"), Texts.CampaignMode("result_continue"));
        _double.Price.Init(Item.Currency(CurrencyType.PhoenixFeather, GameConfig.instance.config.x2EndlessResultFeatherCost), InventoryAddess.General);
        // There is nothing to double without diamonds.
        _double.On = data.gem > 0;
        // Stands beside the double button, or in the middle when that is hidden. It is placed here
        // alone, so it does not jump under the pointer after doubling.
        _leave.Place = new(_double.On ? 320 : 0, _double.Place.Y);
    }

    public override void OnShowView(Action? callBack)
    {
        // Runs before the null check, so the caller gets its callback even when the view leaves at
        // once.
        callBack?.Invoke();
        if (data is null)
        {
            OnClickHome();
            return;
        }
        _title.Pop(from: 1.6f);
        _board.Arrive();
        if (data.leftoverInventory is { Count: > 0 } leftovers) StartRoutine(ShowLeftovers(leftovers));
    }

    public override void OnBack() => OnClickHome();

    public void OnX2()
    {
        if (!_double.On) return;

        // Null means that the diamonds were not doubled; the popup then offers feathers for the
        // price, and the button stays on for another try.
        if (EndlessSettlement.TryDoubleDiamonds(data!) is not { } doubled)
        {
            PopupController.instance.ShowPopup(new FeatherSupplyPopupParam(needed: _double.Price.Cost.amount));
            return;
        }
        _diamonds.Init(CurrencyType.Diamonds);
        // Must run before data is replaced below, because the flying amount is the one from before
        // doubling.
        _diamonds.InvokeWithAmount(data!.gem, _double.ScreenPlace, _record.DiamondsPlace);
        AudioController.SPlayAudioCue("gem");
        (data, _double.On) = (doubled, false);
        _record.Setup(data);
    }

    public void OnClickHome()
    {
        BootLoader.PlayMenuMusic();
        ViewController.instance.OnSwitchView(isComeFromHomeView ? ViewIndex.ChooseEndlessDifficultyView : ViewIndex.HomeView);
    }

    /// <summary>Shows the leftovers after the result.</summary>
    static IEnumerator<Wait> ShowLeftovers(List<Item> leftovers)
    {
        // Waits until the loading cover is gone and then another second (.5 * 2), so that the
        // reward popup does not hide the arriving result.
        yield return Wait.Until(static () => !LoadingController.IsCovered);
        yield return Wait.Seconds(Coming * 2);
        IServicePresenter.Current.ShowRewards(leftovers, []);
    }
}
