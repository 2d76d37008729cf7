using Material.Icons;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

public interface ISelectStage
{
    void SetStartStage(int stage);
}

/// <summary>Selects the first stage of a loop that the hero has already reached. Not used by any screen yet.</summary>
public sealed class SkipStageViewer : Node
{
    readonly Label txtStage = new(Screens.Theme.Type.Number(34)) { Wraps = false };
    readonly RoundButton[] _decrease, _increase;
    ISelectStage? parent;
    int currentLoop, maxLoop;

    public SkipStageViewer()
    {
        Size = new(380, 56);
        _decrease = [Step("First", MaterialIconKind.PageFirst, -2, () => 1), Step("Loop before", MaterialIconKind.ChevronLeft, -1, () => currentLoop - 1)];
        _increase = [Step("Next loop", MaterialIconKind.ChevronRight, 1, () => currentLoop + 1), Step("Last", MaterialIconKind.PageLast, 2, () => maxLoop)];
        Add(txtStage);
    }

    public int TargetStage => EndlessEntry.FirstStageOf(currentLoop - 1);

    public void Setup(ISelectStage parent, PlayerHeroData data)
    {
        (this.parent, maxLoop) = (parent, DataEndlessModeAPI.GetDiffIDByStageID(data.highestStage - 1) + 1);
        Select(1);
    }

    RoundButton Step(string name, MaterialIconKind sign, int place, Func<int> loop) =>
        Add(new RoundButton(sign, 28) { Name = name, Place = new(place * 80, 0), Clicked = () => Select(loop()) });

    void Select(int loop)
    {
        (currentLoop, txtStage.Text) = (loop, $"{loop}");
        foreach (var button in _decrease) button.Interactable = loop > 1;
        foreach (var button in _increase) button.Interactable = loop < maxLoop;
        parent?.SetStartStage(TargetStage);
    }
}
