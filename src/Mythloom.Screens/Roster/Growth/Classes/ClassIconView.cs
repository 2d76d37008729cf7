using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The icon of a class with a star for each of its levels.</summary>
public sealed class ClassIconView : Button
{
    const float Shade = .4f;

    readonly ClassUIElement _icon;
    readonly StarRow _level;
    readonly Seal _lock;
    readonly Sparks _sparks;

    public ClassIconView(float radius)
    {
        Size = new(radius * 2);
        Blocks = false;
        ClickSound = "press";
        Add(_icon = new ClassUIElement(radius) { Blocks = false });
        Add(_level = new StarRow(radius * .22f) { Place = new(0, -radius) });
        Add(_lock = new Seal(radius * .34f, SealKind.Locked) { Place = new(radius * .72f, -radius * .72f) });
        Add(_sparks = new Sparks(18) { Size = new(radius * 7) });
    }

    /// <param name="classID">The class id at any level; below 1 hides everything.</param>
    public void Init(int classID, Action<int>? onSelected = null) => Init(classID, ConfigInitCardDeckRecord.LevelOf(classID), onSelected);

    /// <param name="level">0 for a locked class.</param>
    public void Init(int classID, int level, Action<int>? onSelected = null) => Init(classID, level, classID, onSelected);

    /// <param name="onSelected">Called with the callback value on a click. If null, clicks are passed to the elements behind.</param>
    public void Init(int classID, int level, int callbackValue, Action<int>? onSelected)
    {
        Alpha = classID < 1 ? 0 : 1;
        Blocks = onSelected != null;
        Clicked = () => onSelected?.Invoke(callbackValue);
        if (classID < 1) return;
        _icon.InitWithoutText(ConfigInitCardDeckRecord.RootOf(classID), isLocked: false);
        _icon.Alpha = level > 0 ? 1 : Shade;
        (_level.On, _lock.On) = (level > 0, level < 1);
        _level.Show(level, GameConfig.MAX_CLASS_LEVEL);
    }

    public void HideLevel() => _level.On = false;

    /// <summary>Plays the animation after an upgrade.</summary>
    public void PlayUpgrade()
    {
        _sparks.Burst();
        _icon.Pop();
        _level.Pop(2);
    }
}
