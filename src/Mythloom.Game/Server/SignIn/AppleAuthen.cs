/*
 * Turns a sign-in with Apple into an AuthenResult for one stored callback. SignIn stores the
 * callback, creates a nonce pair and starts the request; Answer awaits it, fills the result and
 * reports it. AttemptQuickLogin shares that last step but takes no callback, so its outcome
 * reaches a caller only if SignIn ran before.
 */
using System.Security.Cryptography;
using System.Text;

namespace Mythloom.Game.Server;

/// <summary>Requests an identity token from Sign in with Apple. On a platform without it, requests are ignored and never answered.</summary>
public sealed class AppleAuthen(IAppleSignIn? manager) : IAuthen
{
    public const string APP_USER_ID = "APP_USER_ID", APPLE_IDENTIFY_TOKEN = "APPLE_IDENTIFY_TOKEN";

    /// <summary>
    /// These are 64 different ASCII characters, so each one drawn carries 6 random bits and a nonce
    /// of 32 carries 192.
    /// </summary>
    const string NonceAlphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    const int NonceLength = 32;

    /// <summary>
    /// Stays set after an answer, so that a later quick login can still report to it.
    /// </summary>
    Action<AuthenResult>? callbackResult;

    public static string GenerateRandomString(int length) =>
        length > 0 ? RandomNumberGenerator.GetString(NonceAlphabet, length) : throw new ArgumentException("Expected nonce to have positive length");

    /// <summary>
    /// The digest is written as 64 lowercase hexadecimal digits.
    /// </summary>
    public static string GenerateSHA256NonceFromRawNonce(string rawNonce) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(rawNonce)));

    /// <summary>Random bytes of this number, none of them zero, as Base64.</summary>
    [UnusedByGame]
    public static string GenerateNonce(int length)
    {
        byte[] bytes = new byte[length];
        using var random = RandomNumberGenerator.Create();
        random.GetNonZeroBytes(bytes);
        return Convert.ToBase64String(bytes);
    }

    /// <summary>
    /// Without an identity token both texts are empty, even if there is an authorization code; a
    /// missing code alone leaves only the second one empty.
    /// </summary>
    public static (string IdToken, string AuthCode) AppleIdentifyToken(AppleCredential credential) => credential.IdentityToken is { } token
        ? (Encoding.UTF8.GetString(token), Encoding.UTF8.GetString(credential.AuthorizationCode ?? []))
        : ("", "");

    public void Update() => manager?.Update();

    public void SignIn(Action<AuthenResult> callbackResult)
    {
        this.callbackResult = callbackResult;
        SignInWithApple();
    }

    public void SignOut() => ServerManager.SignOut();

    [UnusedByGame]
    public void InitializeLoginMenu()
    {
        if (manager is null) Log.Information("must login with up support platform");
        else manager.CredentialsRevoked += static text => Log.Information("Received revoked callback " + text);
    }

    /// <summary>Calls the callback of the last <see cref="SignIn"/>, and remembers the user.</summary>
    [UnusedByGame]
    public void AttemptQuickLogin()
    {
        if (manager != null) Answer(manager.QuickLogin(), new(), isQuick: true).Forget();
    }

    /// <summary>Removes the user if the credential no longer exists.</summary>
    [UnusedByGame]
    public async Task CheckCredentialStatusForUserId(string appleUserId)
    {
        try
        {
            // Every state other than Authorized deletes the stored user, whichever id was asked
            // about. If the query itself fails, the stored user is kept.
            if (manager != null && await manager.GetCredentialState(appleUserId) != AppleCredentialState.Authorized) Preferences.Delete(APP_USER_ID);
        }
        catch (Exception failure)
        {
            Log.Warning("Error while trying to get credential state " + failure.Message);
        }
    }

    void SignInWithApple()
    {
        if (manager is null) return;
        // Only the digest goes to Apple. The raw text returns to the caller in the result, so that
        // whoever checks the token can hash it and compare.
        string rawNonce = GenerateRandomString(NonceLength), nonce = GenerateSHA256NonceFromRawNonce(rawNonce);
        Answer(manager.SignIn(nonce), new() { rawNonce = rawNonce, nonce = nonce }, isQuick: false).Forget();
    }

    async Task Answer(Task<AppleCredential> request, AuthenResult result, bool isQuick)
    {
        try
        {
            var credential = await request;
            if (isQuick && credential.UserId is { } user) Preferences.SetText(APP_USER_ID, user);
            ((result.idToken, result.authCode), result.isSuccess) = (AppleIdentifyToken(credential), true);
        }
        catch (Exception failure)
        {
            Log.Warning("Quick Login Failed " + failure.Message);
            // Replaces the whole result, because the old one may already hold the nonces, and a
            // failure must leave every field unset.
            result = new();
        }
        // Outside the try block, so an exception thrown by the callback is not taken for a failed
        // sign-in and answered a second time.
        callbackResult?.Invoke(result);
    }
}
