namespace Mythloom.Screens.Console;

/// <summary>A field for cheat commands that hides itself at the start and submits nothing; the console has taken its place.</summary>
public sealed class CheatUIMobile : Singleton<CheatUIMobile>
{
    public readonly TextField m_CheatCmmd;

    public CheatUIMobile() => Add(m_CheatCmmd = new(Theme.Type.Body) { Size = new(600, 48) });

    public void OnClose() => On = false;

    protected override void OnStart() => OnClose();
}
