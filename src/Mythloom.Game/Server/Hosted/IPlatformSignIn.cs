namespace Mythloom.Game.Server;

/// <summary>What the game needs of the Google sign-in. The task ends cancelled when the player gives up, and faulted on any failure.</summary>
public interface IGoogleSignIn
{
    void Configure(string webClientId, bool requestIdToken);

    Task<(string IdToken, string AuthCode)> SignIn();

    void SignOut();
}

/// <summary>What the game needs of Sign in with Apple. Tasks end faulted on any failure.</summary>
public interface IAppleSignIn
{
    event Action<string> CredentialsRevoked;

    /// <summary>Once a frame; delivers what has happened meanwhile.</summary>
    void Update();

    Task<AppleCredential> SignIn(string hashedNonce);

    Task<AppleCredential> QuickLogin();

    Task<AppleCredentialState> GetCredentialState(string userId);
}

/// <param name="UserId">None unless it is the credential of an Apple ID.</param>
public sealed record AppleCredential(string? UserId, byte[]? IdentityToken, byte[]? AuthorizationCode);

public enum AppleCredentialState { Revoked, Authorized, NotFound }
