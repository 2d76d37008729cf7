using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A test panel that shows the result of a Google sign-in.</summary>
public sealed class TestAuthenGoogle : Column
{
    readonly InputField _idToken = new(0) { Size = new(900, 56) }, _authCode = new(0) { Size = new(900, 56) };

    public TestAuthenGoogle(IAuthen google)
    {
        (Anchor, Spacing) = (Anchor.Centre, Space.Large);
        Add(_idToken, _authCode, new TextButton("Get token") { Clicked = () => google.SignIn(Show) }, new TextButton("Sign out") { Clicked = google.SignOut });
    }

    void Show(AuthenResult result) =>
        (_idToken.Text, _authCode.Text) = (result.isSuccess ? result.idToken ?? "" : "get id token not success", result.authCode ?? "");
}
