using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

sealed class DungeonTables : ITables
{
    public IEnumerable<Table> Make()
    {
        yield return new("dungeon", new DOShipDungeonV2Info
        {
            Rewards = ShipRoster.Ships.ToDictionary(ship => ship.Type, ship => new List<ItemInfo.ItemID>
            {
                ship.Element switch
                {
                    ICharacterController.Element.fire => Shard_Fire,
                    ICharacterController.Element.water => Shard_Water,
                    _ => Shard_Wood,
                },
            }),
        });
    }
}
