// The stage, the store and the battle are static, so two tests at once would play in the same game.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
