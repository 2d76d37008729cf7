namespace Mythloom.Game.Run;

public enum CardModifyGemStatus
{
    Success = 0,
    Failed = 1,
}
