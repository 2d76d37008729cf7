using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The result of an attempt. Leaving it collects the rewards of a completed dungeon.</summary>
public sealed class DungeonRunResultView : BaseView, IViewWith<DungeonResult>
{
    const float Aside = 330, ButtonY = -462;

    readonly Node _stage = new() { Fill = true };
    readonly Label _title = new(Theme.Type.Title) { Place = new(0, 456), Wraps = false };
    readonly Tag _line = new(size: 24) { Place = new(0, 356) };
    readonly DungeonResultBoard _board = new() { Place = new(0, -36) };
    readonly DungeonResultHero _hero = new() { Anchor = Anchor.Bottom, Place = new(-590, 14) };
    readonly BonusRewardButton bonusRunDropButton = new() { Place = new(-290, ButtonY) };
    readonly TextButton buttonReturn = new("", isCall: true) { Name = "Leave result", Size = new(460, 100) };
    readonly ClaimingBonusRewardPopup claimingBonusRewardPopup = new();
    DungeonResult _viewData = null!;
    bool _isLeaving;

    public DungeonRunResultView()
    {
        Catches = true;
        bonusRunDropButton.Clicked = OnHasBonusDropButtonClicked;
        buttonReturn.Clicked = OnReturnButtonClicked;
        Add(_stage, _hero, new Node { Place = new(Aside, 0) }.With(_title, _line, _board, bonusRunDropButton, buttonReturn), claimingBonusRewardPopup);
    }

    bool IsBonusClaimed => DungeonRuns.At(_viewData.runIndex) is not { isPackBonusRewardClaimed: false };

    /// <summary>Keeps the result when the player returns from the hero's classes.</summary>
    public override void OnSetup() { }

    public void OnSetup(DungeonResult result)
    {
        _isLeaving = false;
        _viewData = result;
        bool isWon = result.gameResult == GameEndResult.Win;
        string outcome = result.gameResult.ToString().ToLowerInvariant();
        AudioController.instance.PlayResult(isWon);
        _stage.DestroyChildren();
        string scenery = ConfigController.DungeonConfig.Map.GetRecordByKeySearch(result.mapId)!.backgroundId;
        _stage.Add(new ResultScene()).Show(scenery, DataAPIController.GetEquippedSkinId(result.playerCharacterId), result.gameResult != GameEndResult.Lose);
        _title.Style = Theme.Type.Outcome(isWon) with { Size = 120 };
        _title.Text = Texts.General($"dungeon_result_{outcome}");
        // A retreat can also end the dungeon.
        _line.Text = DungeonRuns.At(result.runIndex) is { } run
            ? Texts.General($"dungeon_result_{outcome}_des", run.attempt.amount)
            : Texts.General("dungeon_result_lose_des");
        _board.Init(result);
        _hero.Init(result);
        bonusRunDropButton.SetClaimed(IsBonusClaimed).On = isWon;
        buttonReturn.Place = new(isWon ? 300 : 0, ButtonY);
        WriteReturn();
        _title.Pop(from: 1.6f);
        _board.Arrive();
    }

    public override void OnBack() => OnReturnButtonClicked();

    public void OnReturnButtonClicked()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        if (DungeonRuns.Collect(_viewData)) Sounds.Play("claim");
        BootLoader.PlayMenuMusic();
        int slot = DungeonRuns.At(_viewData.runIndex) is null ? DungeonLobbyView.NoSlot : _viewData.runIndex;
        ViewController.instance.OnSwitchView(new DungeonLobbyViewData(slot));
    }

    /// <summary>Leaving also gives a bonus that was not claimed.</summary>
    void WriteReturn() => buttonReturn.Caption.Text =
        Texts.General(_viewData.gameResult != GameEndResult.Win ? "continue" : IsBonusClaimed ? "dungeon_collect" : "claim_all");

    void OnHasBonusDropButtonClicked() => claimingBonusRewardPopup.Show(
        new(_viewData.winRewards.Items, Texts.Adventure(_viewData.mapNameLocalizedKey), IsBonusClaimed, OnClaimingBonusRewardButtonClicked));

    /// <summary>The bonus is granted before it is shown.</summary>
    void OnClaimingBonusRewardButtonClicked()
    {
        if (!DungeonRuns.ClaimBonus(_viewData)) return;
        Sounds.Play("claim");
        bonusRunDropButton.SetClaimed(true);
        WriteReturn();
        PopupController.instance.ShowPopup(new RewardPopupParam([.. _viewData.winRewards.Items], [.. _viewData.winRewards.Results]));
    }
}
