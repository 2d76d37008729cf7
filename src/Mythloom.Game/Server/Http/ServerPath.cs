/*
 * Holds the paths that ServerAPI hands to HTTPControl, which appends them unchanged to the server
 * host; BaseUrl already ends in a slash, so a path here must not begin with one.
 */
namespace Mythloom.Game.Server;

/// <summary>The endpoints of the game server, relative to its base URL.</summary>
public static class ServerPath
{
    public const string AUTHEN_DATA_PLAYER = "authen/authen";
    public const string SAVE_DATA_PLAYER = "data-user/save-data-user";
    public const string DELETE_ACCOUNT = "data-user/delete-user-data";
    public const string SAVE_DATA_PLAYER_BY_PATH = "data-user/save-data-user-by-path", SAVE_DATA_INGAME_BY_PATH = SAVE_DATA_PLAYER_BY_PATH;
    /// <summary>
    /// ServerAPI compares the path with this text: here an answer may be any single JSON value,
    /// such as a number, while for the other paths it must be an object.
    /// </summary>
    public const string GET_DATA_PLAYER_BY_PATH = "data-user/get-data-user-by-path", GET_DATA_INGAME_BY_PATH = GET_DATA_PLAYER_BY_PATH;
    public const string CHECK_USER_EXIST = "data-user/check-user-exist";
    public const string CLAIM_GIFT_CODE = "data-user/claim-gift-code";
    public const string CHECKK_UUID = "data-user/check-uuid";
    public const string CREATE_DATA_ANONYMOUS_USER = "data-user/create-data-anonymous-user";
    public const string DELETE_DATA_ANONYMOUS_USER = "data-user/delete-data-anonymous-user";
    public const string CONVERT_DATA_ANONYMOUS_USER_TO_PERMANENT = "data-user/convert-anonymous-user-to-permanent-user";
    public const string Report = "report", Suggestion = "suggestion";
}
