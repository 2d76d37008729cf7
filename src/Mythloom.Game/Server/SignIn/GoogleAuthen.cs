/*
 * Runs the Google sign-in and reports one AuthenResult to the callback stored by SignIn; a missing
 * library, a cancellation and an error all arrive there as a result without success.
 */
namespace Mythloom.Game.Server;

/// <summary>Requests an ID token from the Google sign-in. Without such a service, every request fails.</summary>
public sealed class GoogleAuthen : IAuthen
{
    readonly IGoogleSignIn? _library;
    Action<AuthenResult>? resultCallback;

    public GoogleAuthen(IGoogleSignIn? library, string webClientId)
    {
        _library = library;
        library?.Configure(webClientId, requestIdToken: true);
    }

    public void SignIn(Action<AuthenResult> resultCallback)
    {
        this.resultCallback = resultCallback;
        SignInWithGoogle().Forget();
    }

    public void SignOut()
    {
        ServerManager.SignOut();
        _library?.SignOut();
    }

    async Task SignInWithGoogle()
    {
        AuthenResult result = new();
        try
        {
            if (_library != null) ((result.idToken, result.authCode), result.isSuccess) = (await _library.SignIn(), true);
        }
        catch (Exception failure)
        {
            if (failure is not OperationCanceledException) Log.Warning("Exception.Message " + failure.Message);
        }
        // Cleared before the call, so that the callback can start another sign-in without its new
        // callback being erased, and none is called twice.
        var callback = resultCallback;
        resultCallback = null;
        callback?.Invoke(result);
    }
}
