namespace Mythloom.Game.App;

/// <summary>A base for the way a view comes and goes; as with that of a popup, the stack itself never calls it.</summary>
public class BaseViewAnimation : BaseDialogAnimation;
