using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// How executers read the numbers of their step. Whole numbers lose their fraction; a number that the step lacks reads as 0.
public partial class Executer
{
    protected float Number(int index, float missing = 0)
    {
        var numbers = Params;
        return index < numbers.Count ? numbers[index] : missing;
    }

    protected int Whole(int index, int missing = 0) => (int)Number(index, missing);

    /// <summary>A card by number and variant.</summary>
    protected Int2 Card(int index) => new(Whole(index), Whole(index + 1));

    /// <summary>The step that this one carries within its own numbers. It acts on the same unit.</summary>
    /// <param name="id">The place of its executer's id.</param>
    /// <param name="parameters">The place where its own numbers begin.</param>
    protected ExecuterTargetData Nested(int id, int parameters) => new(Whole(id), ownerEntity.GetTarget(target),
        ExecuterTargetData.GetNestedData(Params, parameters, ""), dataTarget.parameters.feedbackEntity, XCostPower.None, 0, 1);

    /// <summary>Runs the step within. A count or strength below 0 runs nothing.</summary>
    protected void Launch(ExecuterTargetData step, ExecuteStepData stepData, Vector2 position, int count, float strength) =>
        ownerEntity.OnExecuted(source, step, stepData, position, count, strength);
}
