namespace Mythloom.Spare;

/// <summary>An unused field for cheat commands, replaced by the console. It hides itself at the start.</summary>
public sealed class CheatUIMobile : Singleton<CheatUIMobile>
{
    public readonly TextField m_CheatCmmd;

    public CheatUIMobile() => Add(m_CheatCmmd = new(Screens.Theme.Type.Body) { Size = new(600, 48) });

    public void OnClose() => On = false;

    protected override void OnStart() => OnClose();
}
