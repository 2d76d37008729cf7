namespace Mythloom.Tests.Foundation;

public class StateMachineTests
{
    readonly List<string> _heard = [];

    sealed class Phase(string name, List<string> heard, bool repeats = false) : IState, IStateWith<int>
    {
        FSMSystem _parent = null!;

        public Action<FSMSystem>? Leaving;

        public bool canTransitionToSelf => repeats;

        public void Initialize(FSMSystem parent) => _parent = parent;

        public void OnEnter() => heard.Add($"enter {name}");

        public void OnEnter(int data) => heard.Add($"enter {name} {data}");

        public void OnEnterFromSameState(int data) => heard.Add($"again {name} {data}");

        public void OnUpdate() => heard.Add($"{name} thinks");

        public void OnExit()
        {
            heard.Add($"leave {name}");
            Leaving?.Invoke(_parent);
        }

        public void Dispose() => heard.Add($"drop {name}");
    }

    [Fact]
    public void A_battle_goes_from_phase_to_phase()
    {
        using Headless game = new();
        Phase draw = new("draw", _heard), play = new("play", _heard, repeats: true);
        var battle = Stage.Root.Add(new FSMSystem());
        battle.RegisterState(draw);
        battle.RegisterState(play);
        battle.Initialize();
        battle.GotoState(draw);
        game.Step();
        battle.GotoState(play, 3);
        battle.GotoState(play, 4);
        battle.Destroy();
        battle.Dispose(false);

        Assert.Equal(
            ["enter draw", "leave draw", "draw thinks", "leave draw", "enter play 3", "leave play", "again play 4", "drop draw", "drop play"], _heard);
    }

    [Fact]
    public void A_machine_that_is_not_running_refuses()
    {
        using LogLines log = new();
        FSMSystem battle = new() { Name = "Battle" };
        battle.GotoState(new Phase("draw", _heard));

        Assert.Equal([$"Battle Trying to enter {typeof(Phase)} but it been disposed then nothing will happend"], log.Errors);
        Assert.Empty(_heard);
    }

    [Fact]
    public void A_phase_may_choose_another_one_while_it_is_left()
    {
        Phase draw = new("draw", _heard), lost = new("lost", _heard), play = new("play", _heard);
        FSMSystem battle = new();
        battle.SetEntryState(draw);
        battle.Initialize();
        draw.Leaving = machine => machine.GotoState(lost);
        battle.GotoState(lost);
        Assert.Equal(["enter draw", "leave draw", "enter lost"], _heard);

        battle.RegisterState(lost);
        lost.Leaving = machine => machine.Dispose(false);
        battle.GotoState(play);
        Assert.Null(battle.currentState);
        Assert.DoesNotContain("enter play", _heard);
    }

    [Fact]
    public void A_battle_begins_with_the_data_of_its_first_phase_until_it_is_over()
    {
        Phase draw = new("draw", _heard), play = new("play", _heard);
        FSMSystem battle = new();
        battle.SetEntryState(draw, 5);
        battle.SetEntryState(play);
        battle.Initialize();
        battle.Dispose(false);
        battle.SetEntryState(draw);
        battle.Initialize();
        Assert.Equal(["enter play 5", "drop draw", "drop play", "enter draw"], _heard);
    }

    sealed class Lobby : IState<int>
    {
        public int Seen;

        public bool CanTransitionToSelf => false;

        public void Initialize(FSMSystem<int> parent) => Seen = parent.Context;

        public void OnEnter() => Seen += 1;
    }

    [Fact]
    public void A_pooled_machine_starts_empty_and_keeps_its_context()
    {
        FSMSystem<int> machine = new();
        machine.Initialize(7);
        Assert.Equal((7, null), (machine.Context, machine.currentState));

        Lobby lobby = new();
        machine.RegisterState(lobby);
        machine.GotoState(lobby);
        Assert.Equal(8, lobby.Seen);

        machine.OnDespawned();
        machine.OnSpawned();
        Assert.Empty(machine.states);
        Assert.True(machine.isDispose);
    }
}
