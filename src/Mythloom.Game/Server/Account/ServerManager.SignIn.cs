using Mythloom.Game.App;
using Mythloom.Game.Save;
using static Mythloom.Game.Server.ServerAccountCallBackType;

namespace Mythloom.Game.Server;

public partial class ServerManager
{
    /// <summary>What <see cref="UserSigin"/> answers.</summary>
    public const string CloudLoaded = "OK", CloudEmpty = "Not have data in server", CloudUnusable = "save data from server failed",
        CloudUnreachable = "can not get data";

    /// <summary>A sign-in is under way; a second one is ignored.</summary>
    bool isLoging;

    /// <summary>Hears the result of the next sign-in, once.</summary>
    public Action<ServerAccountCallBackType>? LoginCallbackDelegate { get; set; }

    public void LoginGoogle(Action<ServerAccountCallBackType> logInResult)
    {
        LoginCallbackDelegate = logInResult;
        SignInGoogle();
    }

    public void LoginAnonymous(Action<ServerAccountCallBackType> logInResult)
    {
        LoginCallbackDelegate = logInResult;
        SigninWithAnonymous();
    }

    /// <summary>Sign in with Apple is not offered on this platform, so the action is only stored.</summary>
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

    /// <summary>Gives the loaded save an anonymous account on the server. Playing on without a network counts as success.</summary>
    public void SigninWithAnonymous()
    {
        if (isLoging) return;
        if (!HTTPControl.Instance.IsInternetConnected) End(YES);
        else if (!CheckCanRequest()) End(NO);
        else
        {
            isLoging = true;
            serverAPI.CreateAnonAccount(DataAPIController.DataClone, () => End(YES), () => End(NO));
        }

        void End(ServerAccountCallBackType result)
        {
            isLoging = false;
            Deliver(result);
            AccountChanged?.Invoke();
        }
    }

    /// <summary>After a sign-in on the login view: makes the account's cloud copy the stored save, if there is one that this game can use.</summary>
    /// <param name="isStillWanted">Asked when the answer comes. The player may have stopped waiting and begun to play; then nothing happens.</param>
    public void UserSigin(Action<string> successCallback, Action<string> failedCallback, Func<bool> isStillWanted)
    {
        if (currentUser is null)
        {
            failedCallback("");
            return;
        }
        LookUp(Take, () => Take(null), _ => failedCallback(CloudUnreachable));

        void Take(CloudCopy? copy)
        {
            if (!isStillWanted()) return;
            if (copy is null or { Save: "" }) successCallback(CloudEmpty);
            else if (copy.IsTooNew) Message.Notice(UpgradeNeeded, () => failedCallback(CloudUnusable));
            else if (TryStore(copy.Save, copy.Time)) successCallback(CloudLoaded);
            else failedCallback(CloudUnusable);
        }
    }

    /// <summary>Asks the player to sign in before an operation that needs an account.</summary>
    void AskToLink(string question, Action signedIn, Action failed, Action declined) =>
        Message.Show(new("confirm", question, new ButtonData("yes", ButtonType.CTA, () => LoginHandling(signedIn, failed)), () =>
        {
            Message.HideLoading();
            declined();
        }));

    /// <summary>Hands a Google token to the account service and delivers what comes of it.</summary>
    /// <param name="classify">Turns the text of a failure into a result.</param>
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
