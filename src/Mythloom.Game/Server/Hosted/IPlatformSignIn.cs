namespace Mythloom.Game.Server;

/// <summary>The interface to the Google sign-in. The task is cancelled if the player cancels, and faulted on any failure.</summary>
public interface IGoogleSignIn
{
    void Configure(string webClientId, bool requestIdToken);

    Task<(string IdToken, string AuthCode)> SignIn();

    void SignOut();
}

/// <summary>The interface to Sign in with Apple. Tasks are faulted on any failure.</summary>
public interface IAppleSignIn
{
    event Action<string> CredentialsRevoked;

    /// <summary>Called once a frame to report events on the main thread.</summary>
    void Update();

    Task<AppleCredential> SignIn(string hashedNonce);

    Task<AppleCredential> QuickLogin();

    Task<AppleCredentialState> GetCredentialState(string userId);
}

/// <param name="UserId">Null unless it is the credential of an Apple ID.</param>
public sealed record AppleCredential(string? UserId, byte[]? IdentityToken, byte[]? AuthorizationCode);

public enum AppleCredentialState { Revoked, Authorized, NotFound }
