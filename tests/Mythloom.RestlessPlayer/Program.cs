using Mythloom.Game.Config;
using Mythloom.Game.Save;

// Plays with a save without pause until somebody ends the process. Every deed writes its time to several roots at once, so that whoever
// reads the save later can tell how old it is, and whether it holds half a deed.
// Arguments: the folder of the save, and "leaving" for one who leaves the game all the time.

// Nobody plays on when the test that began it is gone.
new Thread(static () =>
{
    Console.In.ReadToEnd();
    Environment.Exit(1);
})
{ IsBackground = true }.Start();

await ConfigController.InitConfig();
Preferences.Open(args[0]);
bool isLeaving = args.Contains("leaving");

DataAPIController.IsSaveData = false;
string found = DataAPIController.OnInit() ? "nothing" : string.Join(' ', Times());
if (found == "nothing") Grow();
DataAPIController.IsSaveData = true;
// The first time takes longest, and whoever waits for this line wants to see an ordinary moment.
Act(DateTime.UtcNow);
DataAPIController.SaveIntoDeviceIfDirty();
Console.WriteLine($"found {found}");

// The game's clock counts frames, so that a busy machine slows the promise down together with the player.
var (start, frameLength, mostLost) = (DateTime.UtcNow, TimeSpan.FromMilliseconds(5), TimeSpan.FromSeconds(2));
for (int frame = 1; ; frame++)
{
    var played = frame * frameLength;
    Act(start + played);
    DataAPIController.Step(played.TotalSeconds);
    // A slow disk takes no frames either.
    Preferences.Finish();
    if (isLeaving && DataAPIController.SaveIntoDeviceIfDirty()) Console.WriteLine($"saved {Times().Max()}");
    else if (played > mostLost && frame % 10 == 0) Console.WriteLine($"promised {(start + played - mostLost).Ticks}");
    Thread.Sleep(frameLength);
}

static void Act(DateTime now)
{
    DataAPIController.SwitchToTempData();
    DataAPIController.SetData(now.Ticks.ToString(), DataPath.PLAYER_UUID);
    DataAPIController.SetData(now, "playerInventory/generateDungeonKeys", 1);
    DataAPIController.SetData(now, DataPath.TIME_CREATE);
    DataAPIController.SetData(now, DataPath.BUFF_RESET_CLASS_TIME);
    DataAPIController.SwitchToMainData(isOverride: true);
    DataAPIController.SetData(now, DataPath.LAST_TIME_WITHDRAW_STAMINA);
}

static IEnumerable<long> Times() =>
[
    long.Parse(DataAPIController.GetData<string>(DataPath.PLAYER_UUID)),
    DataAPIController.GetData<DateTime>("playerInventory/generateDungeonKeys", 1).Ticks,
    DataAPIController.GetData<DateTime>(DataPath.TIME_CREATE).Ticks,
    DataAPIController.GetData<DateTime>(DataPath.BUFF_RESET_CLASS_TIME).Ticks,
    DataAPIController.GetData<DateTime>(DataPath.LAST_TIME_WITHDRAW_STAMINA).Ticks,
];

// A save of some size takes its time to be written, and more can happen meanwhile.
static void Grow()
{
    for (int id = 1; id <= 60; id++) DataAPIController.SetData(new PlayerHeroData { id = id, level = 5 }, DataPath.UNLOCKED_CHARACTERS, id);
}
