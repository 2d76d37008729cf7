using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The passive of a class as main or sub class. Its tooltip contains the values of all three levels.</summary>
sealed class ClassPassiveInformationElement : Node
{
    const float Margin = 20, TitleHeight = 44;

    readonly Surface _plate = new(static size => new Plate(size));
    readonly Label namePassive = new(Theme.Type.Label) { Anchor = Anchor.TopLeft, Place = new(Margin, -10), Wraps = false };
    readonly Label levelPassive = new(Theme.Type.Note) { Anchor = Anchor.TopRight, Place = new(-Margin, -16), Wraps = false };
    readonly Label txtDes = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(Margin, -TitleHeight), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 22),
    };
    readonly LinkKeywordTooltipTrigger triggerTooltip = new() { seeksQuietPlace = true };

    public ClassPassiveInformationElement(Vector2 size)
    {
        Size = size;
        txtDes.Size = size - new Vector2(2 * Margin, TitleHeight + Space.Small);
        Add(_plate, namePassive, levelPassive, txtDes, triggerTooltip);
    }

    /// <param name="title">Shown above the text.</param>
    /// <param name="isLit">Whether it applies to the hero, or would in the selected slot.</param>
    /// <param name="showsAllLevels">Shows the values of all levels side by side.</param>
    public void Init(ConfigInitCardDeckRecord record, bool isMainClass, string title, bool isLit, bool showsAllLevels = false)
    {
        int root = record.RootId;
        _plate.Show(size => new Plate(size, isLit ? Soul.OfClass(root).Key : null));
        (namePassive.Text, levelPassive.Text) = (title, showsAllLevels ? "" : ClassBooks.LevelText(record.Level));
        txtDes.Text = showsAllLevels ? ClassPassiveHandle.GetFullDescriptionPassive(root, isMainClass, record.Level) : At(record.Level);
        txtDes.Align = Anchor.TopLeft;
        triggerTooltip.InitData([.. Enumerable.Range(1, GameConfig.MAX_CLASS_LEVEL).Select(Explain)]);

        string At(int level) => ClassPassiveHandle.GetSingleDescriptionPassive(root, isMainClass, level);

        TooltipData Explain(int level)
        {
            string name = ClassBooks.LevelText(level);
            if (level < record.Level) return TooltipData.Plain(name, At(level));
            return level == record.Level
                ? TooltipData.Plain(Texts.General("class_level_current", name), At(level))
                : TooltipData.Plain(Texts.General("class_level_locked", name), Tinted.Text(At(level), Colour.Muted));
        }
    }

    /// <summary>Shows the passive of an equipped class below the class's name.</summary>
    /// <param name="classID">The class id at any level; below 1 for an empty slot.</param>
    public void Init(int classID, bool isMainClass, bool isLit = true)
    {
        if (ConfigInitCardDeckRecord.IsValid(classID))
        {
            var record = ClassBooks.Record(classID);
            Init(record, isMainClass, isMainClass ? Texts.General("main_passive_of", record.Name) : record.Name, isLit);
            return;
        }
        _plate.Show(static size => new Plate(size));
        namePassive.Text = "";
        levelPassive.Text = "";
        txtDes.Align = Anchor.Top;
        txtDes.Text = Tinted.Text(Texts.General("empty_class_slot"), Colour.Muted);
        triggerTooltip.InitData([]);
    }
}
