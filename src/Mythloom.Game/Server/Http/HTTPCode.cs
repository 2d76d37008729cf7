namespace Mythloom.Game.Server;

/// <summary>Results of account operations: HTTP statuses, and three of the game's own (210, 211, 512).</summary>
public enum HTTPCode
{
    Continue = 101,
    OK = 200, Create = 201, Accepted = 202, Non_Authen = 203, No_Content = 204, ALREADY_REPORTED = 208, YES = 210, NO = 211,
    MUILTIPLE_CHOICES = 300, Found = 302, SEE_OTHER = 303, NOT_MODIFIED = 304,
    Bad_Request = 400, Unauthorized = 401, Payment_Required = 402, Forbidden = 403, Not_Found = 404, Method_Not_Allowed = 405, Not_Acceptable = 406,
    Request_Timeout = 408, Conflict = 409, Locked = 423, Failed_Dependency = 424, Upgrade_Required = 426, Precondition_Required = 428,
    Too_Many_Requests = 429,
    Error = 500, Not_Implemented = 501, Unavailable = 503, Function_Not_Work = 512,
}
