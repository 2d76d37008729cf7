using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>Asks for a rating, and opens the store page after four or five stars.</summary>
public sealed class RateUsPopup : EmblemPopup
{
    public const string RATE_US_KEY = "RATE_US_KEY";

    const int DEFAULT_RATE = 4, MostStars = 5;

    readonly StarRow _stars = new(38) { Anchor = Anchor.Top, Place = new(0, -ContentTop) };
    int currentRate;

    public RateUsPopup() : base("rate_us", General("rate_us_des"), MaterialIconKind.Heart, Soul.Red.Key, "rate_btn", room: 100)
    {
        Action.Clicked = OnRateUs;
        RateUs(DEFAULT_RATE);
        Panel.Add(_stars);
        float step = _stars.Width / MostStars;
        foreach (int number in Enumerable.Range(1, MostStars))
        {
            Panel.Add(new Button
            {
                Name = $"Star {number}", Anchor = Anchor.Top, Place = new((number - 3) * step, -ContentTop), Size = new(step, _stars.Height),
                ClickSound = "toggle", Clicked = () => RateUs(number),
            });
        }
    }

    public static bool HasDatelyRateUsDone => Preferences.GetInt(RATE_US_KEY, -1) == 1;

    /// <summary>False without a store link; the popup must not be opened then.</summary>
    public static bool IsOffered => HTTPControl.ServerDefine.storeLink != "";

    public override void OnSetup(IPopupParam? param)
    {
        RateUs(DEFAULT_RATE);
        Action.On = IsOffered;
    }

    public void RateUs(int number) => _stars.Show(currentRate = number, MostStars);

    public void OnRateUs()
    {
        Hide();
        if (currentRate < DEFAULT_RATE) return;
        Preferences.SetInt(RATE_US_KEY, 1);
        Device.OpenLink(HTTPControl.ServerDefine.storeLink);
    }
}
