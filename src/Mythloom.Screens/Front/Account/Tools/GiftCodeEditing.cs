using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Account;

/// <summary>A gift code as its issuer sees it. This file contains parts of an editor for such codes, which the game does not open.</summary>
public sealed class GilfCodeData
{
    public string code = "", giftCodeName = "";
    public int amount;
    public string expireTime = "";
    public bool isInfiniti;
    public List<string> rewardData = [];
}

public sealed record GiftCodeItemControlParam(GilfCodeData data, Action<GiftCodeItemControl> onClickCallback);

/// <summary>A code in a list.</summary>
public sealed class GiftCodeItemControl() : TextButton("")
{
    public GiftCodeItemControlParam? Param { get; private set; }

    [UnusedByGame]
    public void OnSetup(GiftCodeItemControlParam param)
    {
        Param = param;
        Caption.Text = param.data.giftCodeName;
        Clicked = () => param.onClickCallback(this);
    }

    [UnusedByGame]
    public void SetButtonColor(SKColor color) => Dye = color;
}

public sealed record RewardValueItemControlParam(string value, Action<RewardValueItemControl> onDeleteCallback);

/// <summary>A reward of a code, which can be edited or deleted.</summary>
public sealed class RewardValueItemControl : Row
{
    readonly InputField _field = new(0) { Size = new(420, 68) };
    readonly TextButton _delete = new("Delete");

    public RewardValueItemControl() => this.With(_field, _delete).Spacing = Space.Medium;

    [UnusedByGame]
    public string Value => _field.Text;

    [UnusedByGame]
    public void OnSetup(RewardValueItemControlParam param) => (_field.Text, _delete.Clicked) = (param.value, () => param.onDeleteCallback(this));
}

/// <summary>A panel for entering a code, hidden by default.</summary>
[UnusedByGame]
public sealed class ClaimGiftCode : Row
{
    public ClaimGiftCode()
    {
        (On, Spacing) = (false, Space.Medium);
        Add(new InputField(0) { Size = new(420, 68) }, new TextButton("OK") { Clicked = OnOk });
    }

    public void StartClaim() => On = true;

    public void OnOk() => On = false;
}
