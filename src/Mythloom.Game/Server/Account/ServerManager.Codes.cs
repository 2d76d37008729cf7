using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

public partial class ServerManager
{
    /// <summary>Redeems a code, after a sign-in and a choice between two saves if necessary.</summary>
    /// <param name="dataCallback">Called with null if the player is not signed in.</param>
    public void ClaimGiftCode(string code, int giftCodeVersion, Action<ServerHTTPDataReponse?> dataCallback, bool doNotCheckConflick)
    {
        if (IsSignin) Check();
        else AskToLink("link_account_after_claim_giftcode", () => CheckAccountExist(Linked, CurrentPlatform), GiveUp, GiveUp);

        void Linked(HTTPCode result)
        {
            if (result == HTTPCode.OK) Message.Notice("link_account_success", () => serverAPI.SiginDataPlayer(GetUserID(), _ => Check(), _ => Fail()));
            else Fail();
        }

        void Check()
        {
            if (doNotCheckConflick) Claim(true);
            else CheckDataConflictAfterDoNext(Claim);
        }

        void Claim(bool isSettled)
        {
            if (isSettled) serverAPI.ClaimGiftCode(GetUserID(), code, giftCodeVersion, dataCallback);
            else dataCallback(new($"{(int)GiftCodeCodeReturn.GIFT_CODE_CONFLICT}", "", 0));
        }

        void Fail()
        {
            GiveUp();
            Message.Warn("login_account_failed");
        }

        void GiveUp() => dataCallback(null);
    }

    /// <param name="mode">0 for a problem report, which carries the save and the captured log; anything else for a suggestion.</param>
    public void SubmitReport(ReportData submitData, int mode, Action<ServerHTTPDataReponse> dataCallback)
    {
        if (mode != 0)
        {
            serverAPI.SubmitReport(submitData, ServerPath.Suggestion, dataCallback);
            return;
        }
        submitData.userData = DataBaseLocal.GetCompressData(DataAPIController.GetSafeCloneData());
        submitData.log = StringCompressor.Zip(ProLog.Extract(out long lastEntry));
        serverAPI.SubmitReport(submitData, ServerPath.Report, answer =>
        {
            if (answer.error == "") ProLog.Clear(lastEntry);
            dataCallback(answer);
        });
    }
}
