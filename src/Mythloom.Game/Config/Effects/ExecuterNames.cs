namespace Mythloom.Game.Config;

/// <summary>
/// Names for the rows of the executer table: "Heal" for its usual form, "FlatHeal", "PierceDealDamage" and "FlatPierceDealDamage" for the others.
/// </summary>
public static class ExecuterNames
{
    /// <summary>Each form has its own thousand, to which the number of the kind is added.</summary>
    public const int FORM_STEP = 1000;

    static readonly string[] Forms = ["", "Flat", "Pierce", "FlatPierce"];

    /// <summary>The row of a name or number. An unknown name throws.</summary>
    public static int Read(string text) =>
        int.TryParse(text, out int id) || TryFind(text, out id) ? id : MemberNames.Read(typeof(ExecuterType), text);

    static bool TryFind(string name, out int id)
    {
        for (int form = 0; form < Forms.Length; form++)
        {
            if (!name.StartsWith(Forms[form], StringComparison.Ordinal) || !MemberNames.TryFind(typeof(ExecuterType), name[Forms[form].Length..], out id))
                continue;
            id += form * FORM_STEP;
            return true;
        }
        id = 0;
        return false;
    }
}
