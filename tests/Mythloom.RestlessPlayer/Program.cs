using Mythloom.Game.Config;
using Mythloom.Game.Save;

// Changes a save continuously until the process is killed. Every action writes its time to several roots at once, so that the reader of the save can tell how
// old it is and whether an action was saved only partially. Arguments: the folder of the save, and "leaving" for a player who leaves the game continuously.

// Ends the process if the test that started it has ended.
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
// The first action takes longest, and the test that waits for this line needs a normal moment.
Act(DateTime.UtcNow);
DataAPIController.SaveIntoDeviceIfDirty();
Console.WriteLine($"found {found}");

// The game's clock counts frames, so that a busy machine slows down the time limit and the player alike.
var (start, frameLength, mostLost) = (DateTime.UtcNow, TimeSpan.FromMilliseconds(5), TimeSpan.FromSeconds(2));
for (int frame = 1; ; frame++)
{
    var played = frame * frameLength;
    Act(start + played);
    DataAPIController.Step(played.TotalSeconds);
    // Waits for the disk outside of the frames, so that a slow disk does not use up time.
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

// A larger save takes longer to write, so that more can happen in the meantime.
static void Grow()
{
    for (int id = 1; id <= 60; id++) DataAPIController.SetData(new PlayerHeroData { id = id, level = 5 }, DataPath.UNLOCKED_CHARACTERS, id);
}
