using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// Reads the parameters of a step. Whole numbers drop their fraction; a missing parameter reads as 0.
public partial class Executer
{
    protected float Number(int index, float missing = 0)
    {
        var numbers = Params;
        return index < numbers.Count ? numbers[index] : missing;
    }

    protected int Whole(int index, int missing = 0) => (int)Number(index, missing);

    /// <summary>A card's number and variant, from two parameters.</summary>
    protected Int2 Card(int index) => new(Whole(index), Whole(index + 1));

    /// <summary>The step that this one carries within its own numbers. It acts on the same unit.</summary>
    /// <param name="id">Index of the parameter that holds the nested step's executer id.</param>
    /// <param name="parameters">Index at which the nested step's own parameters begin.</param>
    protected ExecuterTargetData Nested(int id, int parameters) => new(Whole(id), ownerEntity.GetTarget(target),
        ExecuterTargetData.GetNestedData(Params, parameters, ""), dataTarget.parameters.feedbackEntity, XCostPower.None, 0, 1);

    /// <summary>Runs a nested step. Does nothing if count or strength is below 0.</summary>
    protected void RunNested(ExecuterTargetData step, ExecuteStepData stepData, Vector2 position, int count, float strength) =>
        ownerEntity.OnExecuted(source, step, stepData, position, count, strength);
}
