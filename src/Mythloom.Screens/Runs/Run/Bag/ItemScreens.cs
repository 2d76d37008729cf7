using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Run;

/// <summary>A second stack of views for choices that usable items ask for. The run's own view and dialogue are hidden and keep their state.</summary>
public sealed class ItemScreens(RunScene scene) : IItemScreens
{
    RunViews? _views;

    public bool IsOpen { get; private set; }

    public void ChooseCard(IReadOnlyList<CardInHandData> cards, ICardRewardManager source) =>
        Open(CardOffer.Of(cards, source) with { Leave = static then => then() });

    public void ChooseSkill(List<AdditionalSkillSelectionData> offer, IAdditionalSkillSelectManager manager) =>
        Open(new SelectAdditionalSkillParam(offer, manager));

    public void ChooseGod(List<int> gods, IGodBlessHandler handler) => Open(handler.IsSelectForm
        ? new SelectGodPassiveParam(gods, handler, "choose_shapeshift_form", GameConfig.GENERAL_LOCALIZE_TABLE)
        : new SelectGodPassiveParam(gods, handler));

    public void ChooseTreasure(List<OpenRewardData> offer, ITreasureContainer container) =>
        Open(new OpenTreasureParam(offer, container, IsAnimated: true));

    public void OpenShop(IMerchantShopManager manager, MerchantEventData stock) => Open(new MerchantShopParam(manager, stock));

    public void Close(Action? callback)
    {
        if (!IsOpen) return;
        _views!.OnSwitchView(ViewIndex.EmptyView, () =>
        {
            ShowRun(true);
            scene.Dialogue.Refresh();
            (scene.Views.currentView as IShowsBelongings)?.Refresh();
            scene.Ui.ShowHeader();
            scene.Ui.HeaderUIManager.Refresh();
            callback?.Invoke();
        });
    }

    /// <summary>Closes the current choice at the end of a run without notifying the item.</summary>
    public void Dismiss()
    {
        _views?.Destroy();
        _views = null;
        if (IsOpen) ShowRun(true);
    }

    void Open(ViewParam param)
    {
        ShowRun(false);
        (_views ??= scene.Ui.DialogueLayer.Add(new RunViews(scene.Boards))).OnSwitchView(param);
    }

    void ShowRun(bool isShown)
    {
        IsOpen = !isShown;
        scene.Ui.dungeonMap?.Blocks = isShown;
        foreach (var layer in new Node?[] { scene.Views, scene.Dialogue, scene.Ui.dungeonMap }.OfType<Node>())
        {
            layer.Interactable = isShown;
            Tweens.Kill(layer);
            layer.TweenAlpha(isShown ? 1 : 0, Timing.Panel.Seconds);
        }
    }
}
