using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Skills from which the player chooses, and who receives the choice.</summary>
public sealed record SelectAdditionalSkillParam(List<AdditionalSkillSelectionData> Offer, IAdditionalSkillSelectManager Manager)
    : ViewParam<SelectAdditionalSkillParam>(ViewIndex.SelectAdditionalSkillView);

/// <summary>Offers skills to learn or upgrade, next to the hero's current skills. The handler that opened the view applies the choice.</summary>
public sealed class SelectAdditionalSkillView : FadingView, IViewWith<SelectAdditionalSkillParam>, IShowsBelongings
{
    const float ChoiceY = -10, KnownX = -690;

    /// <summary>Distance of the buttons from the middle of the last skill.</summary>
    const float ButtonsBelow = 218;

    readonly Heading header = new() { Place = new(0, 398) };
    readonly SkillChoice skillSelection;
    readonly AdditionalSkillPreviewContainer _known = new() { Place = new(KnownX, ChoiceY) };
    readonly PriceTagUI costCurrencyUI = new() { Blocks = false };
    readonly TextButton btnReroll = new("", icon: MaterialIconKind.Refresh) { Name = "Reroll", Size = new(440, 80) };
    readonly TextButton _skip = new("") { Name = "Skip", Size = new(440, 80) };

    IAdditionalSkillSelectManager manager = null!;
    List<AdditionalSkillSelectionData> _offer = [];

    public SelectAdditionalSkillView() : base(darkness: .6f)
    {
        openAudio = "page_turn";
        Add(header, skillSelection = new(Choose) { Place = new(0, ChoiceY) }, _known, btnReroll, _skip);
        // The price is shown crossed out, because it is waived.
        Add(costCurrencyUI).Add(new Picture(Colour.Ember) { Size = new(110, 5), Angle = 12, Blocks = false });
        btnReroll.Clicked = OnReroll;
        _skip.Clicked = () => manager.OnSelect(IAdditionalSkillSelectManager.Skip, IAdditionalSkillSelectManager.Skip);
    }

    /// <summary>The hero's skill in a slot; null if the slot is empty.</summary>
    internal static ConfigAdditionalSkillRecord? Known(int slot) =>
        DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER).ElementAtOrDefault(slot) is { id: > 0 } known
            ? SkillLook.Record(known.id)
            : null;

    public void OnSetup(SelectAdditionalSkillParam param)
    {
        (_offer, manager) = (param.Offer, param.Manager);
        WriteTexts();
    }

    protected override void OnEnabled() => Texts.Changed += ShowAgain;

    protected override void OnDisabled() => Texts.Changed -= ShowAgain;

    public void Refresh()
    {
        _offer = SkillOffer.Of(_offer.ConvertAll(skill => skill.groupID));
        ShowAgain();
    }

    /// <summary>The skill that the player has opened stays open.</summary>
    void ShowAgain()
    {
        var opened = skillSelection.Skills.FirstOrDefault(static skill => skill.isPreviewed);
        WriteTexts();
        opened?.isPreviewed = true;
    }

    void WriteTexts()
    {
        (header.Text, _skip.Caption.Text) = (Texts.General(Question()), Texts.General("skip"));
        (btnReroll.On, btnReroll.Interactable) = (manager.RerollAmount > 0, manager.IsAllowToReroll);
        btnReroll.Caption.Text = manager.IsAllowToReroll ? Texts.Compose($"{Texts.General("reroll_free")} 1/1") : Texts.Compose($"{Texts.General("reroll")} 0/1");
        costCurrencyUI.Init((int)CurrencyType.Coin, GameConfig.instance.GetRerollAdditionalSkillFee, isFree: false);
        costCurrencyUI.On = manager.IsAllowToReroll;
        ShowOffer();
        PlaceButtons();
        _known.OnShow();
    }

    /// <summary>There is nothing to choose from if only one skill is offered.</summary>
    string Question() => _offer is [var (_, known)] ? known < 0 ? "learn_this_skill" : "raise_this_skill" : "choose_a_skill";

    void ShowOffer()
    {
        if (_offer.Count > skillSelection.Skills.Count) Log.Error("There are more skill than selections");
        foreach (var (row, card) in skillSelection.Skills.Index())
        {
            card.On = row < _offer.Count;
            if (!card.On) continue;
            var (group, known) = _offer[row];
            if (known < 0) card.Show(SkillLook.Record(group), "learn", row);
            else if (SkillLook.Record(known).nextLevel is [var next, ..]) card.Show(SkillLook.Record(next), "level_up", row);
            else card.Show(SkillLook.Record(known), "max_level", row, canAct: false);
        }
        skillSelection.Arrange(_offer.Count);
    }

    void PlaceButtons()
    {
        float y = ChoiceY + SkillChoice.PlaceOf(_offer.Count - 1, _offer.Count) - ButtonsBelow;
        costCurrencyUI.Place = new(-550, y);
        btnReroll.Place = new(-240, y);
        _skip.Place = new(btnReroll.On ? 240 : 0, y);
    }

    void OnReroll() => AdsController.instance.RequestAds(new(placementName: "rerollAdditionalSkillAds"), (result, _) =>
    {
        if (result != AdsResultType.SUCCESS || !Active || !manager.IsAllowToReroll) return;
        _offer = manager.OnReroll();
        AudioController.SPlayAudioCue("page_turn");
        WriteTexts();
    });

    void Choose(int row) =>
        manager.OnSelect(_offer[row].groupID, _offer[row].skillID < 0 ? IAdditionalSkillSelectManager.Learn : IAdditionalSkillSelectManager.LevelUp);
}
