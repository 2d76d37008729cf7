using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The status on the mirage tile: the remaining time, the best score with its rating, and a dot if there are rewards to claim.</summary>
sealed class MirageTileStatus : TileStatus
{
    readonly MirageTimerCountdown _textMirageCountdown = FootLine(static style => new MirageTimerCountdown(style));
    readonly Tag _best = new(size: 22) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(76, -48) };
    readonly RatingSeal _seal = new(72) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(50, -48), Angle = 8 };
    readonly NewsMark _dot = CornerDot();

    public MirageTileStatus() => Add(_textMirageCountdown, _best, _seal, _dot);

    protected override void OnEnabled()
    {
        Refresh();
        if (DataMirageModeAPI.Current is not { } mirage) return;
        int enemy = ConfigController.ConfigMonsterData.GetRecordByKeySearch(mirage.monsterCharacterID)!.idCharacter;
        ResourceLoader.ReadAhead([MirageStart.Scenery], [DataAPIController.GetEquippedSkinId(mirage.playerCharacterID), enemy]).Forget();
    }

    /// <summary>A countdown that kept running would change the mirage while its lobby is open.</summary>
    protected override void OnDisabled() => _textMirageCountdown.StopTime();

    void Refresh()
    {
        DataMirageModeAPI.ProcessNextMirageData();
        float left = (float)Math.Max(DataMirageModeAPI.SecondsLeft, 1);
        _textMirageCountdown.StartTime(left, left, static () => Texts.General("reset_in") + " ", Refresh);
        int best = DataMirageModeAPI.HighestPoint;
        _seal.Rating = DataMirageModeAPI.BestRating;
        _best.On = _seal.Rating != null;
        _best.Text = Texts.Compose($"{best:N0}");
        _dot.On = DataMirageModeAPI.HasRewardToClaim;
    }
}
