using Mythloom.Game.App;
using Mythloom.Game.Server;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Account;

/// <summary>Shows the local save and the cloud save side by side, and lets the player keep one.</summary>
public sealed class ChoiceDataVersionPopup : PanelPopup
{
    readonly DataVersionSampleInfo localInfo, serverInfo;

    /// <summary>Null after the player has chosen.</summary>
    ChoiceDataVersionPopupParam? _param;

    public ChoiceDataVersionPopup() : base(new(1220, 760), "choose_data_version")
    {
        Panel.Add(localInfo = new(isLocal: true, OnChoiceData) { Anchor = Anchor.Bottom, Place = new(-282, 48) });
        Panel.Add(serverInfo = new(isLocal: false, OnChoiceData) { Anchor = Anchor.Bottom, Place = new(282, 48) });
    }

    public override void OnSetup(IPopupParam? param)
    {
        _param = param as ChoiceDataVersionPopupParam;
        localInfo.OnSetup(_param?.dataLocal, _param?.timeSaveDataInLocal);
        serverInfo.OnSetup(_param?.dataServer, _param?.timeSaveDataInServer);
    }

    /// <summary>Closes the popup without a choice.</summary>
    public override void Hide() => Close(static param => param.onHideByHand?.Invoke());

    void OnChoiceData(bool isLocal) => Close(param => param.isChoiceServerCallback(isLocal));

    void Close(Action<ChoiceDataVersionPopupParam> answer)
    {
        var param = _param;
        _param = null;
        base.Hide();
        if (param != null) answer(param);
    }
}
