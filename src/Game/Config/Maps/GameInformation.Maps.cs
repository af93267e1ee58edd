namespace Halvane.Game;

// The story's map and who is met on it.
public sealed partial class GameInformation
{
    public MapStoryModeInfo mapStoryModeInfo => Table<MapStoryModeInfo>("story");

    public MonsterUIInfo MonsterInfo => Table<MonsterUIInfo>("monsters");
}
