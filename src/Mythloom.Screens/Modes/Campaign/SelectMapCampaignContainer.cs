using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>The list of maps side by side, centred if it fits and scrolling otherwise.</summary>
public sealed class SelectMapCampaignContainer : WholeNode
{
    const float Step = 525, Margin = 120, Rest = -36, Rise = 40, HALF_ELEMENT_SIZE = 175;

    const double Jumping = .2;

    /// <summary>Delay until the loading screen has disappeared, before the unlock animation.</summary>
    const double BeforeOpening = 1;

    readonly BasePrepareGamemodeView _parent;
    readonly List<MapCampaignUIElement> _elements = [];
    readonly ScrollArea scrollRect;
    readonly Node _track = new(), container = new();
    readonly RoundButton nextButton;
    readonly Label _end;
    IReadOnlyList<ConfigCampaignMapRecord> mapIDs = [];
    int _highestIndex;

    public SelectMapCampaignContainer(BasePrepareGamemodeView parent)
    {
        (_parent, Fill) = (parent, true);
        Add(scrollRect = new ScrollArea(_track.With(container)) { Fill = true, Horizontal = true, Vertical = false });
        Add(nextButton = new RoundButton(MaterialIconKind.Fire, 40)
        {
            Name = "Newest map", Anchor = Anchor.Right, Place = new(-30, 0), Clicked = GoToHighestIndex,
        });
        Add(_end = new LocalLabel(Theme.Type.Carved(28), new LocalText("General", "campaign_end_des"))
        {
            Place = new(0, -474), Size = new(1500, 92), Align = Anchor.Centre, AutoSize = (20, 28),
        });
    }

    public IReadOnlyList<MapCampaignUIElement> elements => _elements;

    public AudioCueSO? openAudioCue { get; } = "map_open";

    /// <summary>The scroll offset that centres the newest map as far as possible.</summary>
    float HighestOffset => Math.Clamp((_track.Width - Width) / 2 + _elements[_highestIndex].Place.X, 0, Math.Max(0, _track.Width - Width));

    /// <summary>Call this for each save that is loaded.</summary>
    public void InitData(IReadOnlyList<ConfigCampaignMapRecord> records)
    {
        mapIDs = records;
        container.DestroyChildren();
        _elements.Clear();
        FindHighest();
        foreach (var (i, record) in records.Index())
        {
            _elements.Add(container.Add(new MapCampaignUIElement(this, record) { Place = new((i - (records.Count - 1) / 2f) * Step, 0) }));
            _elements[i].Prepare(i == _highestIndex);
        }
        OnSizeChanged();
    }

    public void OnShowView()
    {
        FindHighest();
        foreach (var (i, card) in _elements.Index())
        {
            bool wasLocked = !card.IsUnlocked;
            card.InitData(i == _highestIndex);
            if (wasLocked && card.IsUnlocked) card.Open(BeforeOpening);
        }
        _end.On = mapIDs.All(map => map.Saved.state == MapState.Finshed);
        On = true;
        scrollRect.Offset = new(HighestOffset, 0);
        container.SlideIn(new(0, -Rise), new(0, Rest));
    }

    public void OnSelect(int idMap) => _parent.OnSelectMap(idMap, true);

    public void OnClickInfo(int idMap, bool isUnlocked) => _parent.OnSelectMapInfo(idMap, isUnlocked);

    public void GoToHighestIndex()
    {
        scrollRect.Stop();
        Tweens.To(scrollRect, static area => area.Offset, static (area, to) => area.Offset = to, new Vector2(HighestOffset, 0), Jumping);
    }

    protected override void OnSizeChanged()
    {
        if (scrollRect is null) return;
        float needed = (_elements.Count - 1) * Step + MapCampaignUIElement.CardSize.X + 2 * Margin;
        (_track.Size, scrollRect.Draggable) = (Size with { X = Math.Max(Width, needed) }, needed > Width);
    }

    protected override void OnLateUpdate()
    {
        float x = FromScreen(_elements[_highestIndex].ScreenPlace).X;
        nextButton.On = Math.Abs(x) > Width / 2 - HALF_ELEMENT_SIZE;
    }

    void FindHighest() => _highestIndex = mapIDs.Index().First(static map => map.Item == MapLook.Newest).Index;
}
