namespace Halvane.Game;

/// <summary>The leagues, from the lowest up. Saves and the server know them by these numbers.</summary>
public enum LeagueV2
{
    None = -1, Noob, Trainers, Hunters, Knights, Paladin_I, Paladin_II, Paladin_III, Heroes_I, Heroes_II, Heroes_III,
    Legends = 10, Mythics, Immortals, Godslayers, Celestials, Archons, Divine,
}

/// <summary>The leagues as they were once cut. The server still sorts its seasons by them.</summary>
public enum League
{
    None = -1, Noob, Trainers_I, Trainers_II, Trainers_III, Hunters_I, Hunters_II, Hunters_III, Knights_I, Knights_II, Knights_III,
    Paladin_I = 10, Paladin_II, Paladin_III, Heroes_I, Heroes_II, Heroes_III, Legends,
}
