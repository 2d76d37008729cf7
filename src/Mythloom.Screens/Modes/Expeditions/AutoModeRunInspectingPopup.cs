using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The details of an expedition that has not ended: progress, chance of success and booster.</summary>
public sealed class AutoModeRunInspectingPopup : PanelPopup
{
    const float TrailWidth = 1220, HalfWidth = 590, Top = -284, Left = 56;

    readonly AutoModeExplorererElement runBasicInfo = new(new(TrailWidth, 190)) { Anchor = Anchor.Top, Place = new(0, -62) };
    readonly Label txtSucessRate = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(Left, Top), Size = new(HalfWidth - 90, 230), Align = Anchor.TopLeft,
    };
    readonly AutoModeItemSelectGrid itemSelectContainer = new() { Anchor = Anchor.TopRight, Place = new(-50, Top - 32), Size = new(HalfWidth, 260) };
    readonly TextButton _abandon = new("") { Name = "Call back", Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Size = new(300, 64), Dye = Colour.Danger };
    int _index;

    public AutoModeRunInspectingPopup() : base(new(1320, 670), "expedition", closesBeside: true)
    {
        _abandon.Clicked = () => AutoModeView.AskToAbandon(_index, Hide);
        itemSelectContainer.Chosen = booster =>
        {
            if (!AutoModeDataAPI.TryChangeItem(booster, _index)) return;
            Sounds.Play("gem");
            // The chance can still fall before the hero is back, so the booster stays packed.
            if (booster > 0 && AutoModeDataAPI.RunAt(_index) is { } run && AutoModeDataAPI.GetSuccessRate(run.diffLevel) >= 1)
                FlashNoti.ShowPopup(Texts.General("expedition_needs_no_booster", 1));
        };
        Panel.Add(runBasicInfo, txtSucessRate, itemSelectContainer, _abandon);
        Panel.Add(new RoundButton(MaterialIconKind.Help, 26)
        {
            Name = "Rates", Anchor = Anchor.TopLeft, Place = new(Left + HalfWidth - 74, Top), Clicked = OnClickHelp,
        });
    }

    public override void OnSetup(IPopupParam? param)
    {
        _index = (param as AutoModeRunInspectingPopupParam)?.dataIndex ?? -1;
        itemSelectContainer.Deselect();
    }

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        Refresh();
    }

    public void OnClickHelp()
    {
        if (AutoModeDataAPI.RunAt(_index) is { } run) ConfigController.ConfigAutomodeGeneral.OnClickHelp(run.diffLevel);
    }

    protected override void WriteTexts() => _abandon.Caption.Text = Texts.General("expedition_recall");

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AutoModeDataAPI.OnChanged += Refresh;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        AutoModeDataAPI.OnChanged -= Refresh;
    }

    void Refresh()
    {
        // Closes if the run ends while the popup is open.
        if (AutoModeDataAPI.RunAt(_index) is not { IsFinished: false } run)
        {
            Hide();
            return;
        }
        Panel.Title = CharacterNameLocalizer.GetCharacterNameLocalized(run.idCharacter);
        runBasicInfo.Init(run, _index);
        string booster = LocalizeUtility.GetFormatedCacheLocalizeString("auto_mode_booster_bonus", AutoModeRun.GetSuccessBaseItem(run.itemIDUsed));
        txtSucessRate.Text = ExpeditionRates.Breakdown(run.diffLevel, isExplained: false) + (run.itemIDUsed > 0 ? $"\n{booster}" : "");
        itemSelectContainer.SetupItem(run.itemIDUsed);
    }
}
