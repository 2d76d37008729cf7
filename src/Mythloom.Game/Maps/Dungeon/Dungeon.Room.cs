using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Maps;

public sealed partial class Dungeon
{
    /// <param name="coordinate">x is the index within the depth, y the depth.</param>
    public sealed class Room(Int2 coordinate)
    {
        public readonly Int2 coordinate = coordinate;

        /// <summary>The linked rooms of the previous and of the next depth, in the order in which they were linked.</summary>
        public readonly List<Room> parents = [], children = [];

        /// <summary>Null only while the graph is generated.</summary>
        public CurrentStageEventSelectionData? eventData;

        public State state = State.Unreachable;

        /// <summary>Shows the event itself instead of its group.</summary>
        public bool isReveal;

        public enum State
        {
            Visited = 0,
            Unreachable = 1,
            Current = 2,

            /// <summary>Can be entered now.</summary>
            Next = 3,

            /// <summary>Can be reached through a <see cref="Next"/> room.</summary>
            Far = 4,
        }

        public StageEventType EventType => eventData?.stageEventType ?? StageEventType.None;

        public bool HasOnlyParent => parents.Count == 1;

        public bool HasMultipleParents => parents.Count > 1;

        [UnusedByGame]
        public bool HasAtLeastOneChild => children.Count > 0;

        public bool HasOnlyChild => children.Count == 1;

        /// <summary>True if there is a choice of at least two rooms.</summary>
        public bool HasChildren => children.Count > 1;

        /// <summary>Links both rooms, unless they are linked already.</summary>
        public void AddChild(Room child)
        {
            if (children.Contains(child)) return;
            children.Add(child);
            child.parents.Add(this);
        }

        public void RemoveChild(Room child)
        {
            children.Remove(child);
            child.parents.Remove(this);
        }

        public override string ToString() => $"{coordinate} {EventType} {state}";
    }
}
