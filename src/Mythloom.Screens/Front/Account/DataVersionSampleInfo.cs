using System.Globalization;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>A summary of a save, with a button that keeps this save.</summary>
sealed class DataVersionSampleInfo : Panel
{
    const float Edge = 40, FirstRow = 322, RowStep = 52;

    static readonly string[] Rows = ["data_best_stage", "data_maps_unlocked", "data_challenge_levels", "data_saved_at"];

    readonly bool _isLocal;
    readonly Label title;
    readonly (Label Name, Label Value)[] content;
    readonly TextButton _keep;

    public DataVersionSampleInfo(bool isLocal, Action<bool> onChoiceData) : base(cornerRadius: CornerRadius.Panel)
    {
        (_isLocal, Size) = (isLocal, new(540, 640));
        Add(new Emblem(isLocal ? MaterialIconKind.Home : MaterialIconKind.Cloud, isLocal ? Soul.Green.Key : Soul.Blue.Key, 176)
        {
            Anchor = Anchor.Top, Place = new(0, -Edge),
        });
        Add(title = new Label(Theme.Type.Heading) { Anchor = Anchor.Top, Place = new(0, -234), Wraps = false });
        content = [.. Rows.Select((_, i) =>
            (Put(Theme.Type.Body, Anchor.TopLeft, Anchor.Left, Edge, i), Put(Theme.Type.Number(23), Anchor.TopRight, Anchor.Right, -Edge, i)))];
        Add(_keep = new TextButton("")
        {
            Name = isLocal ? "Keep local" : "Keep cloud", Anchor = Anchor.Bottom, Place = new(0, Edge), Size = new(340, 72),
            Clicked = () => onChoiceData(isLocal),
        });
    }

    /// <param name="data">Null for a save that cannot be read; it cannot be chosen.</param>
    public void OnSetup(PlayerData? data, string? timeSave)
    {
        title.Text = Texts.General(_isLocal ? "data_local" : "data_server");
        (_keep.Caption.Text, _keep.Interactable) = (Texts.General(data is null ? "data_damaged" : "keep_this_save"), data != null);
        object[] values = data is null ? ["–", "–", "–"] : [data.endlessInfoData?.highestStage ?? 0, UnlockedMaps(data), FinishedLevels(data)];
        foreach (var (i, (name, value)) in content.Index())
            (name.Text, value.Text) = (Texts.General(Rows[i]), i < values.Length ? $"{values[i]}" : LocalTime(timeSave));
    }

    static int UnlockedMaps(PlayerData data) => ConfigController.ConfigCampaignMap.Records.Count(
        map => data.campaignData.campaignMapDatas.GetValueOrDefault(StringUtility.ToKey(map.idMap)) is { isUnlocked: true });

    static int FinishedLevels(PlayerData data) => data.challengeModeData?.challengeDatas.Values
        .Sum(challenge => challenge?.challengeLevelDatas.Count(level => level?.state == ChallengeLevelState.Finished) ?? 0) ?? 0;

    static string LocalTime(string? time) =>
        string.IsNullOrEmpty(time) ? "" : Extentions.ParseDateTimeFormat(time).ToLocalTime().ToString("MM/dd/yyyy h:mm tt", CultureInfo.CurrentCulture);

    Label Put(TextStyle style, Anchor anchor, Anchor pivot, float x, int row) =>
        Add(new Label(style) { Anchor = anchor, Pivot = pivot, Place = new(x, -FirstRow - row * RowStep), Wraps = false });
}
