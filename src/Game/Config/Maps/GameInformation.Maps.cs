namespace Halvane.Game;

// The story's map and who is met on it.
public sealed partial class GameInformation
{
    public static MapStoryModeInfo mapStoryModeInfo => instance.Table<MapStoryModeInfo>("maps");

    public static MonsterUIInfo MonsterInfo => instance.Table<MonsterUIInfo>("monsters");
}
