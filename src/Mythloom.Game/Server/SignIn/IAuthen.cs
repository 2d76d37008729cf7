namespace Mythloom.Game.Server;

/// <summary>Gets a credential from a platform account.</summary>
public interface IAuthen
{
    /// <summary>A request during another one replaces it: only the later one is answered.</summary>
    void SignIn(Action<AuthenResult> resultCallback);

    /// <summary>Also signs out of the account service.</summary>
    void SignOut();
}

/// <summary>The result of a platform sign-in. After a failure, no field is set.</summary>
public sealed class AuthenResult
{
    public bool isSuccess;
    public string? idToken, authCode;

    /// <summary>Sign in with Apple only: the random text of the request, and its SHA-256 digest.</summary>
    public string? rawNonce, nonce;
}

/// <summary>The result of Sign in with Apple without its nonces, for a caller that needs none.</summary>
[UnusedByGame]
public sealed class AppleAuthenResult
{
    public bool isSuccess;
    public string? idToken, authenCode;
}

public enum ServerAccountCallBackType { YES = 0, NO = 1, CANCEL = 2, ACCOUNT_ALREADY_LINKED = 3 }
