using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The selection of the hero on the home screen. All heroes can be previewed, but only owned ones can be chosen.</summary>
sealed class SelectBackroundContainer : Node
{
    const int ElementPerRow = 4;

    const float Side = 124, Gap = 13, Margin = 60, Foot = 170, Outside = 80;

    readonly Panel _panel;
    readonly ScrollGrid<HeroCell> _grid;
    readonly Label _name = new(Theme.Type.Heading) { Anchor = Anchor.Bottom, Place = new(0, Foot - 40), Wraps = false };
    readonly TextButton rectConfirmBtn, _unlock;
    readonly DarkButton rectLockedBtn;
    readonly Action<int> _preview;
    List<HeroCollectionData> datas = [];

    /// <param name="preview">Shows a hero on the home screen.</param>
    public SelectBackroundContainer(Action<int> preview, Action confirm, Action back)
    {
        Fill = true;
        On = false;
        _preview = preview;
        Add(_panel = new Panel("", back) { Anchor = Anchor.Right, Place = new(-100, -20), Size = new(660, 860) });
        _grid = new(new(Side), () => new(Select), (cell, i) => cell.Show(datas[i], datas[i].record.id == idCharacter))
        {
            Anchor = Anchor.Top, Place = new(Space.Medium, -Margin), Size = new(600, _panel.Height - Margin - Foot - Space.Huge), Spacing = new(Gap),
            MaxColumns = ElementPerRow,
        };
        _panel.Add(_grid, _name);
        _panel.Add(_unlock = new("", isCall: true, MaterialIconKind.LockOpen)
        {
            Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(300, 80), Clicked = Unlock,
        });
        _panel.Add(rectConfirmBtn = new("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(300, 80), Clicked = confirm });
        _panel.Add(rectLockedBtn = new("", MaterialIconKind.Lock, () => Texts.General("required_unlock_character", _name.Text))
        {
            Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(300, 80),
        });
    }

    /// <summary>The previewed hero.</summary>
    public int idCharacter { get; private set; }

    public void OnShowView(int hero)
    {
        _panel.Title = Texts.General("change_hero_title");
        rectConfirmBtn.Caption.Text = Texts.General("confirm");
        rectLockedBtn.Caption.Text = Texts.General("lock");
        _unlock.Caption.Text = Texts.General("unlock");
        On = true;
        Blocks = true;
        Alpha = 0;
        Place = new(Outside, 0);
        ShowHeroes(hero);
        Move(1, 0);
    }

    public void OnHideView(Action callback)
    {
        Blocks = false;
        Move(0, Outside).OnCompleted(() =>
        {
            On = false;
            callback();
        });
    }

    protected override void OnDisabled() => Tweens.Kill(this);

    void ShowHeroes(int selected)
    {
        datas = [.. HeroCollection.datas.OrderByDescending(hero => hero.isUnlocked).ThenByDescending(hero => hero.record.tier).ThenBy(hero => hero.record.id)];
        _grid.Show(datas.Count);
        _grid.JumpTo(Math.Max(0, datas.FindIndex(hero => hero.record.id == selected)));
        Select(selected);
    }

    void Select(int hero)
    {
        idCharacter = hero;
        _grid.Refresh();
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        rectConfirmBtn.On = DataInventoryAPI.IsUnlockedCharacter(hero);
        _unlock.On = !rectConfirmBtn.On && datas.Exists(entry => entry.record.id == hero && entry.isUnlockable);
        rectLockedBtn.On = !rectConfirmBtn.On && !_unlock.On;
        _preview(hero);
    }

    /// <summary>Unlocks the hero with the player's shards.</summary>
    void Unlock()
    {
        if (DataInventoryAPI.IsUnlockedCharacter(idCharacter) || !DataInventoryAPI.TryUnlockHero(idCharacter)) return;
        Sounds.Play("unlock");
        ViewController.RefreshHeroCollection();
        HeroCollection.ForceUpdateData();
        ShowHeroes(idCharacter);
    }

    Tween Move(float alpha, float aside)
    {
        Tweens.Kill(this);
        this.TweenPlaceX(aside, Timing.Panel.Seconds).Ease(Timing.Panel.Ease).OnRealTime();
        return this.TweenAlpha(alpha, Timing.Panel.Seconds).OnRealTime();
    }

    sealed class HeroCell : Cell
    {
        readonly Seal _lock = new(20, SealKind.Locked) { Place = new(Side * .4f) };
        int _hero;

        public HeroCell(Action<int> select) : base(Side)
        {
            (ClickSound, Clicked) = ("press", () => select(_hero));
            Add(_lock);
        }

        public void Show(HeroCollectionData hero, bool isSelected)
        {
            _hero = hero.record.id;
            Name = $"Hero {hero.record.id}";
            IsLit = isSelected;
            _lock.On = !hero.isUnlocked;
            Show(ResourceLoader.instance.GetIconCharacter(_hero), (int)Item.GetItemRarity(ItemType.Hero, _hero));
        }
    }
}
