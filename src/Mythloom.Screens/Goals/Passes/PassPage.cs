using System.Numerics;
using Mythloom.Game.Quests;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Passes;

/// <summary>
/// A shop page with a reward track: a picture, the player's progress, the track, and a button that claims all rewards.
/// It fills its parent (at least 1300 x 860) and is updated whenever it is switched on.
/// </summary>
public abstract class PassPage : Node
{
    protected const float TextLeft = 500;

    const float TabsHeight = 58, HeadHeight = 250, RibbonHeight = 450;

    private protected static readonly Vector2 PictureSize = new(440, HeadHeight);

    readonly Surface _picture = new(static size => new PanelFace(size)) { Anchor = Anchor.TopLeft, Size = PictureSize, Place = new(Space.Wide, 0) };
    readonly Label _title = Text(Theme.Type.Carved(44), 0, 60), _about = Text(Theme.Type.Body with { Size = 24 }, 62, 96);
    readonly Label _levelName = Text(Theme.Type.Note with { Size = 20 }, 160, 30), _level = Text(Theme.Type.Number(44, Colour.Lamp), 188, 60);
    readonly ClaimAllButton _claimAll;

    /// <param name="hasTabs">Leaves space for <see cref="Tabs"/> above the panel.</param>
    protected PassPage(bool hasTabs)
    {
        Fill = true;
        float top = hasTabs ? TabsHeight : 0;
        Add(Board = new Panel { Fill = true, SizeOffset = new(0, -top), Place = new(0, -top / 2) });
        Board.Add(Head = new Node { AnchorMin = Anchor.TopLeft, AnchorMax = Anchor.TopRight, Pivot = Anchor.Top, SizeOffset = new(0, HeadHeight) });
        Head.Place = new(0, -Space.Wide);
        Head.Add(_picture, _title, _about, _levelName, _level);
        Board.Add(Ribbon = new(Claim) { AnchorMin = Anchor.Left, AnchorMax = Anchor.Right, SizeOffset = new(-Space.Huge, RibbonHeight), Place = new(0, -100) });
        Board.Add(_claimAll = new("Claim all", ClaimAll) { Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Width = 360 });
        if (hasTabs) Add(Tabs = new(300, isColumn: false) { Anchor = Anchor.TopLeft, Place = new(Space.Huge, 0), Changed = _ => Show(keepPlace: false) });
    }

    /// <summary>Raised when something was claimed or can now be claimed.</summary>
    public event Action? RewardsChanged;

    /// <summary>The key with which the shop finds the tab; null for none.</summary>
    public abstract string? Key { get; }

    /// <summary>Whether the player has unlocked the tab.</summary>
    public abstract bool IsOpen { get; }

    public abstract bool HasReward { get; }

    protected Node Board { get; }

    /// <summary>Contains the picture and the texts next to it.</summary>
    protected Node Head { get; }

    protected Tabs? Tabs { get; }

    /// <summary>The selected track.</summary>
    protected abstract PassTrack Track { get; }

    protected float TextWidth
    {
        set => _title.Width = _about.Width = _levelName.Width = _level.Width = value;
    }

    private protected PassRibbon Ribbon { get; }

    protected virtual bool OnClaimReward(int index, bool isPremium) => Track.TryClaim(index, isPremium);

    protected virtual bool OnClaimAll() => Track.TryClaimAll();

    /// <summary>Updates picture, texts and the dots of the tabs.</summary>
    protected abstract void ShowHead();

    private protected void ShowHead(Tableau picture, string title, string about, string levelName, string level)
    {
        _picture.Show(size => new LightBoxFace(size, picture, Metals.Gold));
        _title.Text = title;
        _about.Text = about;
        _levelName.Text = levelName;
        _level.Text = level;
    }

    protected void Show(bool keepPlace)
    {
        ShowHead();
        Ribbon.Show(Track, keepPlace);
        _claimAll.Show(Track.HasClaimable);
    }

    /// <summary>Called when the save has changed, even if the page is not visible.</summary>
    protected void Refresh()
    {
        if (Active) Show(keepPlace: true);
        QuestBadges.RaiseAll();
        RewardsChanged?.Invoke();
    }

    static Label Text(TextStyle style, float top, float height) => new(style)
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -top), Size = new(760, height), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, style.Size),
    };

    void Claim(int index, bool isPremium)
    {
        if (OnClaimReward(index, isPremium)) Refresh();
    }

    void ClaimAll()
    {
        if (!OnClaimAll()) return;
        Refresh();
        Ribbon.JumpToClaimIndex(Timing.Slide.Seconds);
    }
}
