namespace Halvane.Game;

public partial class IMountInfo
{
    /// <summary>The ships. Saves know them by these numbers.</summary>
    public enum MountType
    {
        None = 0,
        Pellit_00 = 1, Pellit_01, Pellit_02, Pellit_03, Pellit_04, Pellit_05, Pellit_06, Pellit_07, Pellit_08, Pellit_09,
        Pellit_10 = 11, Pellit_11, Pellit_12, Pellit_13, Pellit_14, Pellit_15, Pellit_16, Pellit_17, Pellit_18,
        PellitLegendary_06 = 10000, Ship_Bluetooth, Ship_GreenTurtle,

        /// <summary>Greenswift as the first battle lends it.</summary>
        Pellit_Tutorial = 11000,
    }
}

/// <summary>How rare a ship is.</summary>
public enum MountGradeRarity { None = 0, R = 1, SR = 2, SSR = 3, UR = 4 }
