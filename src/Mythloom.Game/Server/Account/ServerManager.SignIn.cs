using Mythloom.Game.App;
using Mythloom.Game.Save;
using static Mythloom.Game.Server.ServerAccountCallBackType;

namespace Mythloom.Game.Server;

public partial class ServerManager
{
    /// <summary>The answers of <see cref="UserSigin"/>.</summary>
    public const string CloudLoaded = "OK", CloudEmpty = "Not have data in server", CloudUnusable = "save data from server failed",
        CloudUnreachable = "can not get data";

    /// <summary>Whether a sign-in is in progress; a second one is ignored.</summary>
    bool isLoging;

    /// <summary>Called once, with the result of the next sign-in.</summary>
    public Action<ServerAccountCallBackType>? LoginCallbackDelegate { get; set; }

    public void LoginGoogle(Action<ServerAccountCallBackType> logInResult)
    {
        LoginCallbackDelegate = logInResult;
        SignInGoogle();
    }

    [UnusedByGame]
    public void LoginAnonymous(Action<ServerAccountCallBackType> logInResult)
    {
        LoginCallbackDelegate = logInResult;
        SigninWithAnonymous();
    }

    /// <summary>Sign in with Apple is not offered on this platform, so the action is only stored.</summary>
    [UnusedByGame]
    public void LoginApple(Action<ServerAccountCallBackType> logInResult) => LoginCallbackDelegate = logInResult;

    /// <summary>Signs in for an operation that needs a permanent account.</summary>
    public void LoginHandling(Action signInSuccess, Action signinFail) => LoginGoogle(result => (result == YES ? signInSuccess : signinFail)());

    public void SignInGoogle()
    {
        if (isLoging) return;
        if (!HTTPControl.Instance.IsInternetConnected)
        {
            Deliver(NO);
            return;
        }
        isLoging = true;
        GoogleAuthen.SignIn(google =>
        {
            isLoging = false;
            if (google.isSuccess) Present(Auth.SignIn, google, static _ => NO).Forget();
            else Deliver(NO);
        });
    }

    /// <summary>
    /// Creates an anonymous account on the server for the loaded save. Without a network this counts as success, so that the player can continue.
    /// </summary>
    public void SigninWithAnonymous()
    {
        if (isLoging) return;
        if (!HTTPControl.Instance.IsInternetConnected) End(YES);
        else if (!CheckCanRequest()) End(NO);
        else
        {
            isLoging = true;
            serverAPI.CreateAnonAccount(DataAPIController.MainClone, () => End(YES), () => End(NO));
        }

        void End(ServerAccountCallBackType result)
        {
            isLoging = false;
            Deliver(result);
            AccountChanged?.Invoke();
        }
    }

    /// <summary>
    /// Called after a sign-in on the login view. Replaces the stored save by the account's cloud copy, if there is one that this version can read.
    /// </summary>
    /// <param name="isStillWanted">Checked when the answer arrives. If the player has stopped waiting and begun to play, nothing happens.</param>
    public void UserSigin(Action<string> successCallback, Action<string> failedCallback, Func<bool> isStillWanted)
    {
        if (currentUser is null)
        {
            failedCallback("");
            return;
        }
        LookUp(UseCopy, () => UseCopy(null), _ =>
        {
            if (isStillWanted()) failedCallback(CloudUnreachable);
        });

        void UseCopy(CloudCopy? copy)
        {
            if (!isStillWanted()) return;
            if (copy is null or { Save: "" }) successCallback(CloudEmpty);
            else if (copy.IsTooNew) Message.Notice(UpgradeNeeded, () => failedCallback(CloudUnusable));
            else if (TryStore(copy.Save, copy.Time)) successCallback(CloudLoaded);
            else failedCallback(CloudUnusable);
        }
    }

    /// <summary>Asks the player to sign in before an operation that needs an account.</summary>
    void AskToLink(string question, Action signedIn, Action failed, Action declined)
    {
        Message.Ask(question, () => LoginHandling(signedIn, failed), Decline, Decline);

        void Decline()
        {
            Message.HideLoading();
            declined();
        }
    }

    /// <summary>Passes a Google token to the account service and reports the result.</summary>
    /// <param name="classify">Converts the text of a failure to a result.</param>
    async Task Present(Func<Credential, Task<AccountUser>> operation, AuthenResult google, Func<string, ServerAccountCallBackType> classify)
    {
        var result = YES;
        try
        {
            await operation(new(Credential.Google, google.idToken));
        }
        catch (OperationCanceledException)
        {
            result = NO;
        }
        catch (Exception failure)
        {
            result = classify(failure.Message);
            GoogleAuthen.SignOut();
        }
        Deliver(result);
    }

    void Deliver(ServerAccountCallBackType result)
    {
        var callback = LoginCallbackDelegate;
        LoginCallbackDelegate = null;
        callback?.Invoke(result);
    }
}
