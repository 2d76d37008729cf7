using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>A test scene with the sign-in panel, or the account functions after signing in.</summary>
public sealed class DemoAuthenIAP : Node
{
    readonly DemoAuthenView _signIn;
    readonly Row _account = new() { Anchor = Anchor.Centre, Spacing = Space.Wide };

    public DemoAuthenIAP(IAccountService auth, IAuthen google)
    {
        Fill = true;
        Add(_signIn = new(auth, google, new(Show)), _account.With(
            new TextButton("Link") { Clicked = _signIn.Link },
            new TextButton("Unlink") { Clicked = _signIn.LogProviders },
            new TextButton("Sign out") { Clicked = _signIn.SignOut }));
    }

    void Show(AccountUser? user) => (_signIn.On, _account.On) = (user is null, user != null);
}
