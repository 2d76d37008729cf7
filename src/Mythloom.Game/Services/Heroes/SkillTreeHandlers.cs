using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The screen with a hero's skills.</summary>
public interface ISkillTreeUICallback
{
    /// <summary>The id is -1 if the slot was emptied.</summary>
    void UpdateSkill(int skillId);
}

/// <summary>The player's actions in an open skill tree.</summary>
public interface ISkillTreeHandler
{
    bool TryUpgradeSkill(int skillID, out int skillPointLeft);

    /// <summary>The callback runs after the points were returned.</summary>
    void ResetTree(Action? callback);
}

/// <summary>The player's actions while choosing a tree.</summary>
public interface ISelectSkillHandler
{
    void OnPreview(int idSkill);

    void OnLearn(int idSkill);
}

/// <summary>Learns skills in the tree of one of a hero's slots. The tree is changed in place, so that the screen shows each step.</summary>
public class CharacterInspectSkillTreeHandler : ISkillTreeHandler
{
    readonly int _idCharacter, _index;
    readonly SkillTreeData _skillTreeData;
    readonly SkillTreeNode _skillTreeNode;
    readonly ISkillTreeUICallback? _skillTreeUICallback;

    public CharacterInspectSkillTreeHandler(int idCharacter, int index, SkillTreeData skillTreeData, ISkillTreeUICallback? callback)
    {
        _idCharacter = idCharacter;
        _index = index;
        _skillTreeData = skillTreeData;
        _skillTreeUICallback = callback;
        _skillTreeNode = SkillTreeNode.CreateNode(skillTreeData.idSkillTree, 0, out int depth, []);
        // A deeper branch needs more entries than the first one.
        if (skillTreeData.skillPath.Length < depth) Array.Resize(ref skillTreeData.skillPath, depth);
    }

    public virtual bool TryUpgradeSkill(int skillID, out int skillPointLeft)
    {
        skillPointLeft = DataInventoryAPI.GetAvailableSkillPoint(_idCharacter);
        int price = DataInventoryAPI.GetSkillPointRequire(skillID);
        if (skillPointLeft < price)
        {
            FlashNoti.OnShow("not_enough_skill_point");
            return false;
        }
        if (_skillTreeData.skillPath.Contains(skillID) || !IsNext(skillID)) return false;

        int level = _skillTreeData.level;
        foreach (var node in SkillTreeNode.GetNodesAtDepth(level, _skillTreeNode)) node.Locked |= node.Id != skillID;
        _skillTreeData.skillPath[level] = skillID;
        _skillTreeData.level++;
        skillPointLeft -= price;
        DataInventoryAPI.StoreSkillTree(_idCharacter, _index, _skillTreeData, price);
        _skillTreeUICallback?.UpdateSkill(skillID);
        return true;
    }

    public virtual void ResetTree(Action? callback) => DataInventoryAPI.ResetSkillTree(_idCharacter, _index, _ =>
    {
        _skillTreeUICallback?.UpdateSkill(-1);
        callback?.Invoke();
    });

    bool IsNext(int skillID)
    {
        int level = _skillTreeData.level;
        if (level < 1) return skillID == _skillTreeNode.Id;
        int last = _skillTreeData.skillPath[level - 1];
        if (SkillTreeNode.GetNodesAtDepth(level - 1, _skillTreeNode).Find(node => node.Id == last) is not { } valid) Log.Error("cannot find any valid skill");
        else if (valid.ChildNode.Count == 0) Log.Error("Reach end of skill tree");
        else if (!valid.ChildNode.Exists(child => child.Id == skillID)) Log.Error("Skill is not valid");
        else return true;
        return false;
    }
}

/// <summary>Shows trees and lets the player choose one for an empty slot.</summary>
public class SelectingSkillTreeHandler(int idCharacter, int index, ISkillTreeUICallback? callback) : ISelectSkillHandler
{
    public virtual void OnPreview(int idSkill) => Show(new(idSkill));

    /// <summary>The root of a tree costs no points.</summary>
    public virtual void OnLearn(int idSkill)
    {
        SkillTreeData tree = new(idSkill) { level = 1 };
        tree.skillPath[0] = idSkill;
        DataInventoryAPI.StoreSkillTree(idCharacter, index, tree, 0);
        callback?.UpdateSkill(idSkill);
        Show(tree);
    }

    void Show(SkillTreeData tree) => IServicePresenter.Current.ShowSkillTree(tree, new CharacterInspectSkillTreeHandler(idCharacter, index, tree, callback),
        DataInventoryAPI.GetAvailableSkillPoint(idCharacter), idCharacter);
}
