using System.Runtime.InteropServices;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

/// <summary>The body of a problem report or a suggestion. Names and order of the fields are what the server expects.</summary>
public sealed class ReportData(string email, string description)
{
    public string email = email, description = description;
    public string lang = Preferences.GetText(GameSettingConfig.LANGUAGE_INDEX, Texts.Language);
    public string cultureInfo = Device.CultureName, build = $"{Device.Version}.{GameManager.gameBundle}", os = RuntimeInformation.OSDescription;

    /// <summary>Compressed; in problem reports only.</summary>
    public byte[]? log;

    public int dataVersion = DataAPIController.CURRENT_DATA_VERSION;

    /// <summary>The compressed save; in problem reports only.</summary>
    public byte[]? userData;
}

/// <summary>A report in readable form, with the log and the save decompressed.</summary>
[UnusedByGame]
public sealed record ConvertedReportData(
    string id = "", string email = "", string description = "", string lang = "", string log = "", int dataVersion = 0, string userData = "");
