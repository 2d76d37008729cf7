using Mythloom.Game.App;
using Mythloom.Game.Save;
using static Mythloom.Game.Server.ServerAccountCallBackType;

namespace Mythloom.Game.Server;

public partial class ServerManager
{
    /// <summary>Shows the player the result of linking. There is no message if the player cancelled it.</summary>
    public static void CheckLinkAccoutCode(HTTPCode result)
    {
        if (result == HTTPCode.OK) Message.Notice("link_account_success");
        else if (result != HTTPCode.NO) Message.Warn(result == HTTPCode.Not_Acceptable ? "this_account_already_linked" : "login_account_failed");
    }

    /// <summary>Links a Google account and makes sure that the server has the save. A sign-in that fails or is cancelled reports nothing.</summary>
    public void LinkGoogleAndUploadData(Action<HTTPCode> resultCallback)
    {
        LoginCallbackDelegate = result =>
        {
            if (result == YES) CheckAccountExist(resultCallback, GoogleAuthen);
            else if (result != NO) resultCallback(result == CANCEL ? HTTPCode.NO : HTTPCode.Not_Acceptable);
        };
        LinkGoogle();
    }

    /// <summary>Sign in with Apple is not offered on this platform.</summary>
    [UnusedByGame]
    public void LinkAppleAndUploadData(Action<HTTPCode> resultCallback) => resultCallback(HTTPCode.Forbidden);

    /// <summary>Makes sure that the server has the save of the signed-in player.</summary>
    /// <param name="iauthen">Signed out if this fails.</param>
    public void CheckAccountExist(Action<HTTPCode> resultCallback, IAuthen iauthen)
    {
        if (IsNotSignin) resultCallback(HTTPCode.Unauthorized);
        else LookUp(_ => SaveDataPlayer(null, false, Saved, _ => Fail(HTTPCode.Unauthorized)), SignUp, _ => Fail(HTTPCode.Error));

        void SignUp() =>
            serverAPI.SigupDataPlayer(GetUserID(), DataAPIController.MainClone, _ => resultCallback(HTTPCode.OK), _ => Fail(HTTPCode.Unavailable));

        void Saved(string answer)
        {
            Message.HideLoading();
            resultCallback(HTTPCode.OK);
        }

        void Fail(HTTPCode result)
        {
            iauthen.SignOut();
            resultCallback(result);
        }
    }

    /// <summary>Moves the save of an anonymous player to a Google account.</summary>
    /// <param name="authen">Signed out if the player chooses neither copy or the server fails.</param>
    public void ConvertAnonymousToPermanentAccount(Action<HTTPCode> resultCallback, IAuthen authen)
    {
        string anonymous = GameManager.UUID;
        LoginGoogle(result =>
        {
            if (result is YES or ACCOUNT_ALREADY_LINKED) LookUp(Choose, Convert, Fail);
            else resultCallback(HTTPCode.NO);
        });

        void Convert() => serverAPI.ConvertAnonDataToPermanentAccount(GetUserID(), anonymous, DataAPIController.MainClone, _ => Succeed(), Fail);

        void Choose(CloudCopy copy) => SelectDataVersion(_ => DropAnonymous(), _ => GiveUp(HTTPCode.NO), copy);

        void DropAnonymous()
        {
            // The request changes the local time stamp but not that of the account, and the next save would report a conflict.
            string agreed = GetTimeUpdateStr();
            serverAPI.DeleteAnonAccount(anonymous, Succeed, Succeed);
            SaveTimeUpdate(agreed);
            serverAPI.CheckUUID(GetUserID(), GameManager.UUID, isForce: true);
        }

        void GiveUp(HTTPCode result)
        {
            authen.SignOut();
            resultCallback(result);
        }

        void Succeed() => resultCallback(HTTPCode.OK);

        void Fail(string error) => GiveUp(HTTPCode.Error);
    }

    /// <summary>Converts the account and shows the player the result.</summary>
    public void HandleConvertAnonAccount(Action<HTTPCode>? func = null) => ConvertAnonymousToPermanentAccount(result =>
    {
        Message.HideLoading();
        CheckLinkAccoutCode(result);
        Log.Information($"Convert anon to account rs {result}");
        func?.Invoke(result);
    }, GoogleAuthen);

    /// <summary>Unlinks the platform accounts from the current user.</summary>
    [UnusedByGame]
    public async Task OnUnLink()
    {
        if (currentUser is not { } user) return;
        foreach (string provider in user.Providers.Where(id => id.Contains(Credential.Google) || id.Contains(Credential.Apple)).ToList())
        {
            await Auth.Unlink(provider);
            Log.Information($"Credentials successfully unlinked from user: {user.DisplayName} ({user.Id})");
        }
    }

    /// <summary>Moves the anonymous save to the signed-in account, without asking which copy to keep.</summary>
    [Command("admin.convertAnon")]
    void ConvertAnon()
    {
        if (currentUser is not { } user || GameManager.UUID == "") throw new InvalidOperationException("It needs an account and a save with an identity.");
        if (!CheckCanRequest()) return;
        serverAPI.ConvertAnonDataToPermanentAccount(user.Id, GameManager.UUID, DataAPIController.MainClone,
            static _ => Log.Information("convert success"), static _ => Log.Warning("convert fail"));
    }

    static ServerAccountCallBackType ClassifyLinkFailure(string text) =>
        text.Contains("null reference") ? CANCEL : text.Contains("already associated") ? ACCOUNT_ALREADY_LINKED : NO;

    void LinkGoogle()
    {
        if (currentUser is null) SignInGoogle();
        else GoogleAuthen.SignIn(google => Present(Auth.Link, google, ClassifyLinkFailure).Forget());
    }
}
