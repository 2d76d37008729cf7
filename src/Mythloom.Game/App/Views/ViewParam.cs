namespace Mythloom.Game.App;

/// <summary>The data with which a view is opened. Each view has records of its own, derived from <see cref="ViewParam{TSelf}"/>.</summary>
/// <param name="View">The view that the data is for.</param>
public abstract record ViewParam(ViewIndex View)
{
    /// <summary>Returns false if the view does not take this kind of data.</summary>
    internal abstract bool TrySetup(BaseView view);
}

/// <typeparam name="TSelf">The record itself.</typeparam>
/// <inheritdoc/>
public abstract record ViewParam<TSelf>(ViewIndex View) : ViewParam(View) where TSelf : ViewParam<TSelf>
{
    internal sealed override bool TrySetup(BaseView view)
    {
        if (view is not IViewWith<TSelf> taker) return false;
        taker.OnSetup((TSelf)this);
        return true;
    }
}

/// <summary>A view that is opened with data.</summary>
public interface IViewWithData;

/// <summary>Implemented by a view for each kind of data that it takes.</summary>
public interface IViewWith<in TParam> : IViewWithData where TParam : ViewParam
{
    /// <summary>Called before the view is shown.</summary>
    void OnSetup(TParam param);
}

/// <summary>Brings nothing back to the previous view.</summary>
sealed record PlainReturn() : ViewParam(ViewIndex.EmptyView)
{
    internal override bool TrySetup(BaseView view)
    {
        view.OnComeBack();
        return true;
    }
}

/// <summary>Tells the previous view which hero the player was busy with. It names no view, because the player may have come from any.</summary>
/// <param name="IsChanged">Whether the hero's level, classes or deck may have changed.</param>
public sealed record HeroReturn(int Hero, bool IsChanged) : ViewParam(ViewIndex.EmptyView)
{
    internal override bool TrySetup(BaseView view)
    {
        view.OnReturn(this);
        return true;
    }
}
