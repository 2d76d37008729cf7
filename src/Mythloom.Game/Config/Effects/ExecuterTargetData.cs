namespace Mythloom.Game.Config;

/// <summary>One step of what a card, a skill, a gem or a milestone of souls does.</summary>
public readonly struct ExecuterTargetData
{
    /// <summary>The row of the executer table that runs.</summary>
    [Refers(typeof(ConfigExecuterData))] public readonly int id;
    public readonly TargetType target;
    public readonly XCostPower xCostPower;

    /// <summary>The condition under which the step runs; 0 for always.</summary>
    [Refers(typeof(ConfigConditionExecuter), None = [0], CanBeNegated = true)] public readonly int idCondition;
    public readonly int executeTime;
    public readonly ExecuterTargetParamData parameters;
    public readonly string feedbackEntity;

    public ExecuterTargetData(int id, TargetType target, ExecuterTargetParamData parameters, string feedbackEntity, XCostPower xCostPower, int idCondition,
        int executeTime)
    {
        this.id = id;
        this.target = target;
        this.parameters = parameters;
        this.feedbackEntity = feedbackEntity;
        this.xCostPower = xCostPower;
        this.idCondition = idCondition;
        this.executeTime = executeTime;
    }

    /// <summary>Reads "target,executer,p1~p2,feedback,xCost,condition,count", of which the first two must be there.</summary>
    public ExecuterTargetData(string stringData)
    {
        Pieces parts = new(stringData, ',');
        target = (TargetType)parts.Member(0, typeof(TargetType));
        id = ExecuterNames.Read(parts.Text(1));
        parameters = parts.Count > 2 ? ExecuterTargetParamData.FromString(parts.Text(2), '~', EffectShapes.OfExecuter(id)) : new();
        feedbackEntity = parts.Text(3, "");
        xCostPower = (XCostPower)parts.Member(4, typeof(XCostPower), 0);
        idCondition = parts.Whole(5, 0);
        executeTime = parts.Whole(6, 1);
    }

    /// <summary>The numbers from <paramref name="startIndex"/> on, for executers that pass them to another one.</summary>
    public static ExecuterTargetParamData GetNestedData(List<float> param, int startIndex, string feedback) =>
        new(startIndex < param.Count ? param[startIndex..] : [0], feedback);
}

/// <summary>Steps joined by ";". A step that can't be read becomes one that does nothing, so that the others keep their positions.</summary>
public class JsonConvertExecuterTargetData : CellConverter
{
    static readonly ExecuterTargetData Nothing = new(0, TargetType.Both, new(), "", XCostPower.None, 0, 0);

    protected override object? Read(string text, Type type, Action<string> report) =>
        text.Length == 0 ? null : text.Split(';').Select(step => Step(step, report)).ToList();

    static ExecuterTargetData Step(string text, Action<string> report)
    {
        try
        {
            return new(text);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            report($"\"{text}\" is not an effect step, so it does nothing: {error.Message}");
            return Nothing;
        }
    }
}
