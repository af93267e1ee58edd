using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class GameInformation
{
    public SkillTables Skills => Table<SkillTables>("skills");
}
