using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Who receives the player's choices in this run.</summary>
public sealed record StageChooserParam(ISelectingEventState Chooser) : ViewParam<StageChooserParam>(ViewIndex.StageEventSelectingView);

/// <summary>The events from which the player chooses.</summary>
public sealed record StageOfferParam(List<CurrentStageEventSelectionData> Offers) : ViewParam<StageOfferParam>(ViewIndex.StageEventSelectingView);
