/*
 * Checks which names the resource loader asks for, what it remembers and what it gives when
 * something is missing. Most name and cache checks use a loader built on a recording lookup, so
 * they see requests and not pictures. Others use the shared ResourceLoader.instance and its real
 * content. Remembered results are central: scene pictures are dropped by ReleaseBattleSprites,
 * while others, such as character icons, stay.
 */
using Mythloom.Game.Config;
using Mythloom.Tests.Look;

namespace Mythloom.Tests.Config;

public class ResourceLoaderTests
{
    /// <summary>
    /// Names in the order of asking. xUnit builds a new instance for each case, so it starts empty.
    /// </summary>
    readonly List<string> _asked = [];
    readonly ResourceLoader _loader;

    /// <summary>
    /// Only placeholders are found. Other names give null, which drives the loader to its fallback
    /// and still leaves the wanted name in the list.
    /// </summary>
    public ResourceLoaderTests() => _loader = new(name =>
    {
        _asked.Add(name);
        return name.StartsWith("placeholder") ? Pictures.Find(name) : null;
    });

    /// <summary>
    /// Each case is a function because this static data exists before the loader of the test does.
    /// The ids show the rules: for frames 305 gives 03 and 1011 gives 01, while the mini icon of
    /// 1011 drops only the last digit and gives 101. Deck 1000 gives 10 but 1001 gives 1. Locked
    /// wins over equipped, and event names mind their case, as "harbor" falls back to the story
    /// icon.
    /// </summary>
    public static TheoryData<string, Func<ResourceLoader, Artwork?>> Names => new()
    {
        { "classSpriteAtlas/icon_class_05", loader => loader.GetClassMiniIcon(5) },
        { "classSpriteAtlas/icon_class_101", loader => loader.GetClassMiniIcon(1011) },
        { "classSpriteAtlas/base_class_1_nsq", loader => loader.GetClassBaseIconNonSquare(1000) },
        { "classSpriteAtlas/base_class_9_nsq", loader => loader.GetClassBaseIconNonSquare(999) },
        { "Sprites/NEW_IconClass/frame_locked", loader => loader.GetNewFrameClass(305, isLocked: true, isEquipped: true) },
        { "Sprites/NEW_IconClass/frame_add", loader => loader.GetNewFrameClass(0, isLocked: false, isEquipped: false) },
        { "Sprites/NEW_IconClass/frame_01_true", loader => loader.GetNewFrameClass(1011, isLocked: false, isEquipped: true) },
        { "Sprites/NEW_IconClass/frame_03_false", loader => loader.GetNewFrameClass(305, isLocked: false, isEquipped: false) },
        { "Sprites/NEW_IconClass/header_add", loader => loader.GetNewHeaderClass(205, isLocked: false, isEquipped: false, isMainClass: false) },
        { "Sprites/NEW_IconClass/header_02_main", loader => loader.GetNewHeaderClass(205, isLocked: false, isEquipped: false, isMainClass: true) },
        { "Sprites/CardPack/card_packs/pack_0", loader => loader.GetCardPack(1) },
        { "Sprites/CardPack/card_packs/pack_class_1", loader => loader.GetCardPack(101) },
        { "Sprites/CardPack/icon_card_pack/icon_pack_color_3", loader => loader.GetCardPackCurrencyIcon(300) },
        { "Sprites/CustomDeck/deck_10", loader => loader.GetCustomDeckBackground(1000) },
        { "Sprites/CustomDeck/deck_1", loader => loader.GetCustomDeckBackground(1001) },
        { "Sprites/IconEvent/icon_story", loader => loader.GetEventIcon("harbor") },
        { "Sprites/IconEvent/icon_Harbor", loader => loader.GetEventIcon("Harbor") },
        { "Sprites/kCharacter_card/kCharacter_05_card.png", loader => loader.GetIconCharacterCard(5) },
        { "Sprites/icon_character/icon_kCharacter_05", loader => loader.GetIconCharacter(5) },
        { "monsterPassiveAtlas/icon_map_curse_12", loader => loader.GetMapCurseSprite(123) },
        { "cardSpriteAtlas/icon_int_soul", loader => loader.GetSoulBackgroundSprite(ComboType.BlueCombo) },
        { "Sprites/IconCommon/iconGold", loader => loader.GetItemTexture(ItemType.Currency, 1) },
        { "placeholder", loader => loader.GetItemTexture(ItemType.HeroShardSummon, 1) },
        { "placeholder_card", loader => loader.GetIconAdditionalSkill(-1) },
        { "dungeon_texture[icon_stageevent_merchant.png]", loader => loader.GetDungeonStageEventIconAsync(StageEventType.Merchant).Result },
    };

    [Theory, MemberData(nameof(Names))]
    public void Each_thing_asks_for_its_own_picture(string name, Func<ResourceLoader, Artwork?> look)
    {
        look(_loader);
        // Only the first request matters, since a miss may be followed by one for a placeholder.
        Assert.Equal(name, _asked[0]);
    }

    [Fact]
    public void Pictures_of_a_scene_are_asked_for_again_in_the_next_others_never()
    {
        for (int i = 0; i < 2; i++)
        {
            _loader.GetEffectIconSprite("burn");
            Assert.Same(_loader.placeholderTexture, _loader.GetIconCharacter(5));
        }
        // Two rounds leave just three requests, so a miss is remembered as well as a find.
        Assert.Equal(["effectIconSpriteAtlas/burn", "placeholder", "Sprites/icon_character/icon_kCharacter_05"], _asked);

        bool isTold = false;
        _loader.SceneReleased += () => isTold = true;
        _loader.ReleaseBattleSprites();
        _loader.GetEffectIconSprite("burn");
        _loader.GetIconCharacter(5);
        Assert.True(isTold);
        // After the release only the effect icon is asked for again. The character icon is still
        // answered from memory, although its lookup had failed.
        Assert.Equal("effectIconSpriteAtlas/burn", Assert.Single(_asked[3..]));
    }

    [Fact]
    public void Rows_of_pictures_end_in_a_placeholder()
    {
        var loader = ResourceLoader.instance;
        Assert.Same(Pictures.Find("quarryEventTools/bomb"), loader.GetQuarryToolIcon(QuarryTool.Bomb));
        Assert.Same(Pictures.Find("quarryTiles/stone_3"), loader.GetQuarryTile(3));
        // None and tile 0 have no picture of their own and must give the placeholder, whereas a
        // missing skill border gives null.
        Assert.Same(loader.placeholderCardIcon, loader.GetQuarryToolIcon(QuarryTool.None));
        Assert.Same(loader.placeholderCardIcon, loader.GetQuarryTile(0));
        Assert.Null(loader.GetIconAdditionalSkillBorder(4));
        foreach (var cost in Enum.GetValues<CardCostType>())
            Assert.Same(Pictures.Find($"costTypes/{cost.ToString().ToLowerInvariant()}"), loader.ImgCostType[(int)cost]);
    }

    [Fact]
    public void A_map_shows_the_same_things_for_the_same_seed()
    {
        SeededRandom random = new(7), counted = new(7);
        var props = Enumerable.Range(0, 6).Select(_ => ResourceLoader.instance.GetRandomDungeonProps(random).Result).ToList();
        Assert.DoesNotContain(null, props);
        // The second generator, with the same seed, makes one draw per prop. If the next numbers
        // agree, a prop costs exactly one draw; another would shift everything that follows from
        // the seed.
        for (int i = 0; i < 6; i++) counted.Next(0, 2);
        Assert.Equal(counted.Next(1000), random.Next(1000));
    }

    /// <summary>
    /// The hundreds digit picks the container, and only 1 to 4 have one: 499 gives 4, while 99 and
    /// 500 fall just outside.
    /// </summary>
    [Theory]
    [InlineData(99, "placeholder")]
    [InlineData(100, "1")]
    [InlineData(499, "4")]
    [InlineData(500, "placeholder")]
    public void Levels_of_a_class_lie_on_its_colour(int idClass, string container) =>
        Assert.Equal($"icon_class_level_container_{container}", ResourceLoader.ClassIDToBackgroundAddressableKey(idClass));

    [Fact]
    public async Task The_picture_of_a_card_comes_unless_it_is_no_longer_wanted()
    {
        using CancellationTokenSource gone = new();
        Assert.Same(Pictures.Find("card_1001_0"), await ResourceLoader.instance.GetCardIconSpriteAsync(new(1001, 0), gone.Token));
        gone.Cancel();
        // Cancelling yields null and not an exception, even for a picture that was delivered a
        // moment before.
        Assert.Null(await ResourceLoader.instance.GetCardIconSpriteAsync(new(1001, 0), gone.Token));
    }

    [Fact]
    public void The_merchant_stays_when_everybody_else_leaves_the_map()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        ResourceLoader.Initialize();
        var merchant = ResourceLoader.GetSkeletonData(500);
        Assert.Same(Puppets.Find("anansi"), merchant.assetData);
        // Neither unloading the skin by id nor releasing the scene may drop character 500, so the
        // data must be equal afterwards.
        ResourceLoader.UnloadCharacterSkin(500);
        ResourceLoader.instance.ReleaseBattleSprites();
        Assert.Equal(merchant, ResourceLoader.GetSkeletonData(500));
    }

    [Fact]
    public void Dialogues_are_read_once_and_a_missing_one_is_told_once()
    {
        using OtherContent content = new(
            ("dialogues/Merchant/hello.json", "[\"Mind the plot holes.\"]"),
            ("dialogues/MonsterDialogue/kCharacter_07/growl.json", "[\"Grr.\"]"),
            ("dialogues/FixedDialogue/torn.json", "[\"Once"));
        using LogLines log = new();
        Assert.Equal(["Mind the plot holes."], _loader.GetDialogue<string[]>("Merchant/hello")!);
        // The same object comes back, so callers share one instance and a change to it would be
        // seen by others.
        Assert.Same(_loader.GetDialogue<string[]>("Merchant/hello"), _loader.GetDialogue<string[]>("Merchant/hello"));
        // Only the number is given. It leads to the folder kCharacter_07, from which the dialogue
        // is taken.
        Assert.Equal(["Grr."], _loader.GetMonsterDialogue<string[]>(7)!);
        Assert.Empty(log.Lines);

        for (int i = 0; i < 2; i++)
        {
            Assert.Null(_loader.GetFixedDialogue<string[]>("nobody"));
            Assert.Null(_loader.GetFixedDialogue<string[]>("torn"));
        }
        Assert.Null(_loader.GetMonsterDialogue<string[]>(8));
        // Three lines for five failed calls: nobody and torn are asked for twice but told once,
        // and monster 8 adds the third. Broken JSON gives null like an absent file.
        Assert.Equal(3, log.Lines.Count);
        Assert.Equal("Cannot find any dialogue in Dialogue/DialogueData/FixedDialogue/nobody", log.Lines[0].Text);
    }

    [Fact]
    public void Sounds_go_by_their_names()
    {
        // A known name comes back as it is and an unknown one as null, so the caller can tell that
        // there is nothing to play.
        Assert.Equal(("road", null), (ResourceLoader.GetAudioBGM("road"), ResourceLoader.GetAudioBGM("silence")));
        Assert.Equal(("SFX_EPIC", null), (ResourceLoader.GetAudioCudeSO("SFX_EPIC"), ResourceLoader.GetAudioCudeSO("silence")));
    }
}
