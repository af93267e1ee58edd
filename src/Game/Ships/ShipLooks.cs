namespace Halvane.Game;

/// <summary>How a ship looks in cells and beside its name.</summary>
public static class ShipLooks
{
    extension(MountDetail ship)
    {
        /// <summary>As it flies; some costumes dress the ship, too.</summary>
        public string Picture => ship.Look is { Ship: { Length: > 0 } dressed } ? dressed : ship.GetCurrentModelInfo()?.Sprite ?? ship.myInfo.Portrait;

        public Grade Frame => ship.myInfo.Frame;

        /// <summary>What its pilot wears.</summary>
        public MountRadevavoDkinInfo? Look => ship.myInfo.GetSkinInfo(ship.SelectedRadevavoDkinId) ?? ship.myInfo.GetSkinInfo(ship.myInfo.DefaultSkinId);

        /// <summary>Its pilot, dressed.</summary>
        public string Pilot => ship.Look?.Pilot ?? ship.myInfo.Pilot;
    }

    extension(IMountInfo ship)
    {
        public Grade Frame => (Grade)Math.Max(0, (int)ship.Rarity - 1);
    }
}
