namespace Mythloom.Game.Config;

/// <summary>Each table of texts by its name: <c>Texts.General("stage_of", stage, goal)</c>.</summary>
public static class TextsByTable
{
    extension(Texts)
    {
        /// <summary>All texts without a table of their own: buttons, titles, messages.</summary>
        public static string General(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.GENERAL_LOCALIZE_TABLE, entry, values);

        /// <summary>Skills, items, gems and relics.</summary>
        public static string Adventure(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.ADVENTURE_LOCALIZE_TABLE, entry, values);

        public static string Quest(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.QUEST_LOCALIZE_TABLE, entry, values);

        public static string Card(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.CARD_LOCALIZE_TABLE, entry, values);

        /// <summary>Heroes, monsters and classes.</summary>
        public static string Character(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.CHARACTER_LOCALIZE_TABLE, entry, values);

        /// <summary>Explained words: KEY_kt is the word, KEY_kd what it means.</summary>
        public static string Keyword(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.KEYWORD_LOCALIZE_TABLE, entry, values);

        public static string CampaignMode(string entry, params ReadOnlySpan<object?> values) =>
            Texts.Get(GameConfig.CAMPAIGN_MODE_LOCALIZE_TABLE, entry, values);

        public static string Dialogue(string entry, params ReadOnlySpan<object?> values) => Texts.Get(GameConfig.DIALOGUE_LOCALIZE_TABLE, entry, values);
    }
}
