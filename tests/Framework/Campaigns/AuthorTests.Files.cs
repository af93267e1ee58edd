namespace Halvane.Tests.Framework;

// The files that authors get wrong.
public sealed partial class AuthorTests
{
    const string Campaign = """
        {
            "campaignId": "fair", "revision": 1, "schedule": { "startUtc": "2027-01-01T00:00:00Z", "endUtc": "2027-01-08T00:00:00Z", "claimGraceHours": 24 },
            "items": [{ "itemId": "ticket", "onExpire": { "convertTo": "gold", "rate": 5 } }, { "itemId": "ribbon" }],
            "nodes": [{ "nodeId": "a", "typeId": "shop" }, { "nodeId": "b", "typeId": "quest" }, { "nodeId": "c", "typeId": "chest" }],
            "flow": { "entry": "a", "edges": [{ "from": "a", "to": "b", "when": { "itemGranted": "ticket" } }, { "from": "b", "to": "c", "when": { "signal": "stage_win" } }] }
        }

        campaignId = "" | "Fair" | "winter-fair_2"
        revision = -1 | 0
        status = "ended" | "cancelled" | ""
        schedule.startUtc = "soon" | "2027-01-08T00:00:00Z" | "2027-01-07T23:59:59Z"
        schedule.endUtc = "" | "2027-01-01T02:00:00+02:00"
        schedule.claimGraceHours = -1 | 0 | 720 | 721 | NaN
        items[1] = { "itemId": "ticket" } | { "itemId": "red ribbon" } | { "itemId": "a:b" } | null
        items[0].onExpire = { "rate": 0 } | { "remove": true } | { "convertTo": "ribbon" } | { "convertTo": "" } | { "convertTo": "old gold" }
        nodes = []
        nodes[1] = { "nodeId": "a" } | { "nodeId": "B" } | { "typeId": " " } | { "schemaVersion": 0 } | { "schemaVersion": 1 } | { "minModuleVersion": "1.x" } | { "minModuleVersion": "1.2" } | null
        flow.entry = "d" | "" | "c"
        flow.edges[1] = { "from": "d" } | { "to": "d" } | { "to": "a" } | { "to": "a", "repeatable": true } | { "when": null } | { "when": { "itemGranted": "ribbon" } } | null
        flow.edges[0].when = { "itemGranted": "gold" } | { "itemGranted": "" } | { "itemGranted": "", "moduleCompleted": "bought" }
        flow.edges[0].then = "jump" | "autoOpen"
        """;

    const string Names = """
        { "maxWidth": 10, "formats": [{ "pattern": "{F} {L}" }], "regions": [{ "code": "de", "firstNames": ["Anna", "Jörg"], "lastNames": ["Groß"] }, { "code": "ja", "formats": [{ "pattern": "{F}" }], "firstNames": ["ハルカ"] }] }

        formats = [] | [{ "pattern": "" }] | [{ "pattern": "{F}", "weight": -1 }] | [{ "pattern": "{F}", "weight": 0 }] | [{ "pattern": "{YY}" }] | [{ "pattern": "{F}{X}" }]
        regions = [] | [{ "code": "de", "weight": 0, "firstNames": ["Anna"], "lastNames": ["Groß"] }]
        regions[0] = { "code": "" } | { "code": "JA" } | { "weight": -1 } | { "weight": 0 } | { "lastNameSkew": 0.5 } | { "firstNames": [] } | { "firstNames": ["Anna", "anna", ""] } | { "firstNames": ["Annabellaa"] } | { "firstNames": ["Annabellaaa"] } | { "lastNames": [] } | { "lastNames": ["Weißenburger"] } | null
        regions[1] = { "formats": [] } | { "formats": [{ "pattern": "{F}{L}" }] } | { "firstNames": ["ハルカハル"] } | { "firstNames": ["ハルカハルカ"] }
        """;

    /// <summary>By the kind of module.</summary>
    static readonly Dictionary<string, string> Modules = new()
    {
        ["quest"] = """
            { "quests": [
                { "id": "look", "filter": { "signal": "active_day" }, "rewards": [{ "itemId": "gold", "amount": 1 }] },
                { "id": "wins", "filter": { "signal": "stage_win" }, "target": 3, "reset": "Daily", "rewards": [{ "itemId": "gold", "amount": 1 }] }] }

            quests = [] | "many"
            quests[1].id = "" | "look"
            quests[1].filter = { "signal": "" } | { "itemGranted": "ticket" } | { "signal": "", "itemGranted": "ticket" }
            quests[1].target = 0 | 1 | "three"
            quests[1].reset = "Weekly"
            quests[1].rewards = [] | [{ "itemId": "gold", "amount": 0 }] | [{ "itemId": " ", "amount": 1 }]
            quests[1].rewards[0] = { "itemId": "hat" } | { "itemId": "hat", "rarity": "Rare", "star": 5, "extra": "Lv.80" } | { "itemId": "hat", "rarity": "rare", "star": 6, "extra": "Lv.81" } | { "itemId": "hat", "rarity": "Rare", "star": 0, "extra": "0" }
            """,

        ["shop"] = """
            { "items": [
                { "id": "gift", "limit": 1, "reset": "Daily", "rewards": [{ "itemId": "ticket", "amount": 3 }] },
                { "id": "bag", "iap": { "productId": "coins" }, "rewards": [{ "itemId": "ticket", "amount": 100 }] },
                { "id": "film", "ads": { "count": 2 }, "rewards": [{ "itemId": "ticket", "amount": 1 }] }] }

            items = []
            items[0] = { "id": "" } | { "id": "bag" } | { "limit": 0 } | { "limit": -1, "reset": "None" } | { "limit": 0, "reset": "None" } | { "rewards": [] }
            items[0].cost = [{ "itemId": "ticket", "amount": 1 }] | [{ "itemId": "gold", "amount": 0 }] | [{ "itemId": "", "amount": 5 }] | [{ "itemId": "gold", "amount": 1 }, { "itemId": "ticket", "amount": 1 }]
            items[1] = { "cost": [{ "itemId": "gold", "amount": 1 }] } | { "ads": { "count": 1 } }
            items[1].iap = { "productId": "" } | { "discountPercent": -1 } | { "discountPercent": 99 } | { "discountPercent": 100 }
            items[2] = { "cost": [{ "itemId": "gold", "amount": 1 }] } | { "ads": { "count": 0 } } | { "ads": { "count": 1 } }
            """,

        ["roulette"] = """
            { "spinCost": [{ "itemId": "ticket", "amount": 2 }], "dailyLimit": 5, "slices": [{ "weight": 6, "reward": [{ "itemId": "gold", "amount": 5 }] }, { "reward": [{ "itemId": "gem", "amount": 1 }] }] }

            spinCost = [] | [{ "itemId": "ticket", "amount": 0 }]
            dailyLimit = -1 | 0
            $ = { "spinCost": [], "dailyLimit": 0 }
            slices = [] | [{ "reward": [{ "itemId": "gold", "amount": 5 }] }]
            slices[0] = { "weight": 0 } | { "weight": 1 } | { "reward": [] } | null
            """,

        ["chest"] = """
            { "chestItemId": "box", "rolls": 2, "loot": [{ "weight": 6, "reward": [{ "itemId": "gold", "amount": 5 }] }] }

            chestItemId = "" | "gold"
            rolls = 0 | 1 | 20 | 21
            loot = []
            loot[0] = { "weight": 0 } | { "weight": 1 } | { "reward": [{ "itemId": "gold", "amount": -5 }] } | null
            """,

        ["converter"] = """
            { "source": { "nodeId": "fight", "value": "score" }, "rules": [{ "id": "lamp", "every": 2, "rewards": [{ "itemId": "gold", "amount": 5 }] }, { "id": "star", "every": 9, "dailyLimit": 1, "rewards": [{ "itemId": "gem", "amount": 1 }] }] }

            source = { "item": "ticket" } | { "value": "" } | { "nodeId": "", "value": "", "item": "ticket" } | { "nodeId": "", "value": "" }
            rules = []
            rules[1] = { "id": "lamp" } | { "id": " " } | { "every": 0 } | { "every": 1 } | { "dailyLimit": -1 } | { "dailyLimit": 0 } | { "eventLimit": -1 } | { "eventLimit": 0 } | { "rewards": [] }
            """,

        ["ingame_battle"] = """
            { "rules": [{ "id": "kills", "action": "monster_killed", "every": 10, "modes": ["story", "league"], "rewards": [{ "itemId": "gold", "amount": 5 }] }] }

            rules[0].action = "monster_kissed" | "enter_story_mode"
            rules[0].modes = ["story", "story"] | ["Story"] | []
            rules[0] = { "action": "enter_story_mode", "modes": [] }
            """,

        ["event_pass"] = """
            { "pointItemId": "cheer", "premium": { "iap": { "productId": "pass" }, "purchaseRewards": [{ "itemId": "gem", "amount": 50 }] }, "premium2": { "iap": { "productId": "more" } },
              "levels": [{ "points": 10, "free": [{ "itemId": "gold", "amount": 1 }] }, { "points": 20, "unlockCost": [{ "itemId": "diamond", "amount": 5 }] }] }

            pointItemId = ""
            premium = { "purchaseRewards": [{ "itemId": "gem", "amount": 0 }] } | { "iap": { "productId": "" } } | { "iap": { "discountPercent": 100 } }
            premium2 = { "iap": { "productId": " " } }
            levels = []
            levels[0] = { "points": -1 } | { "points": 0 } | { "free": [{ "itemId": "", "amount": 1 }] }
            levels[1] = { "points": 0 } | { "points": 1 } | { "premium": [{ "itemId": "gold", "amount": 0 }] } | { "premium2": [{ "itemId": "gold", "amount": 0 }] }
            levels[1].unlockCost = [{ "itemId": "cheer", "amount": 5 }] | [{ "itemId": "gold", "amount": 0 }] | [{ "itemId": "gold", "amount": 1 }, { "itemId": "gem", "amount": 1 }]
            """,

        ["gacha"] = """
            { "dailyFree": 1, "dailyLimit": 20, "weeklyLimit": 30, "monthlyLimit": 40,
              "options": [{ "id": "x1", "cost": [{ "itemId": "ticket", "amount": 1 }] }, { "id": "x10", "count": 10, "cost": [{ "itemId": "ticket", "amount": 9 }], "rewards": [{ "itemId": "cheer", "amount": 1 }] }],
              "entries": [{ "id": "gold", "weight": 90, "rewards": [{ "itemId": "gold", "amount": 5 }] }, { "id": "pet", "weight": 1, "limit": 1, "rewards": [{ "itemId": "pet", "amount": 1 }], "pity": { "hard": 50, "softStart": 30 } }],
              "milestones": [{ "draws": 10, "rewards": [{ "itemId": "gem", "amount": 1 }] }, { "draws": 20, "rewards": [{ "itemId": "gem", "amount": 2 }] }],
              "packs": [{ "id": "bag", "iap": { "productId": "coins" }, "rewards": [{ "itemId": "ticket", "amount": 100 }] }] }

            dailyFree = -1 | 0
            dailyLimit = -1 | 0 | 9 | 10
            weeklyLimit = -1 | 9
            monthlyLimit = -1 | 9
            options = []
            options[0] = { "count": 2 } | { "cost": [] } | null
            options[1] = { "id": "" } | { "id": "x1" } | { "count": 0 } | { "cost": [{ "itemId": "ticket", "amount": 0 }] } | { "rewards": [{ "itemId": "", "amount": 1 }] }
            $ = { "dailyLimit": 0, "weeklyLimit": 0, "monthlyLimit": 0, "options": [{ "id": "x1", "cost": [{ "itemId": "ticket", "amount": 1 }] }, { "id": "x101", "count": 101, "cost": [{ "itemId": "ticket", "amount": 9 }] }] }
            entries = []
            entries[0] = { "limit": 1 } | { "limit": -1 } | { "weight": 0 } | { "weight": 1 } | { "rewards": [] } | null
            entries[1] = { "id": "" } | { "id": "gold" }
            entries[1].pity = { "hard": 0, "softStart": 0 } | { "hard": 1, "softStart": 0 } | { "hard": 1, "softStart": 1 } | { "hard": 2, "softStart": 1 } | { "softStart": -1 } | { "softStart": 50 } | { "softStart": 49 } | { "softPower": 0.05 } | { "softPower": 0.1 } | { "softPower": 11 }
            milestones[0] = { "draws": 0 } | { "draws": 1 } | { "draws": 20 } | { "draws": 19 } | { "rewards": [] } | null
            packs[0] = { "id": "" } | { "iap": { "productId": "" } }
            """,

        ["boss_fight"] = """
            { "attempts": { "dailyFree": 1, "buyCost": [{ "itemId": "ticket", "amount": 1 }] }, "bossPool": { "bossIds": [7, 8] },
              "enemyStats": { "baseHp": 20000, "hpLevel": { "max": 10, "k": 0.3 }, "densityLimit": { "multiplier": 1, "exponent": 1 }, "attackByHpBar": { "multiplier": 1, "exponent": 1 }, "attackByTime": { "k": 1, "exponent": 1 } },
              "scoring": { "mode": "hpBarChest", "damageRate": { "damage": 100, "score": 1 }, "hpBarChest": { "items": [{ "itemId": "cheer", "base": 5, "increment": 2, "max": 10, "score": true }, { "itemId": "gold", "base": 5, "max": 5 }] } } }

            attempts = { "dailyFree": -1 } | { "dailyFree": 0 } | { "buyCost": [] } | { "dailyFree": 0, "buyCost": [] }
            attempts.buyCost = [{ "itemId": "ticket", "amount": 0 }] | [{ "itemId": "gold", "amount": 1 }, { "itemId": "ticket", "amount": 1 }]
            bossPool.bossIds = [] | [7] | [7, 7] | [0, 1]
            bossPool = { "loopMode": "shuffled" } | { "loopMode": "sequential", "bossIds": [7] } | { "allowOverlap": true, "bossIds": [7] }
            enemyStats.baseHp = 0 | 1
            enemyStats.hpLevel = { "max": 0 } | { "max": 1 } | { "k": 0 } | { "k": Infinity }
            enemyStats.densityLimit = { "offset": NaN } | { "multiplier": 0 } | { "exponent": -1 }
            enemyStats.attackByHpBar = { "offset": -2 } | { "multiplier": -1 }
            enemyStats.attackByTime = { "k": -1 } | { "k": 0 } | { "k": Infinity } | { "exponent": 0 }
            scoring = { "display": "best" } | { "display": "highest" } | { "mode": "time" } | { "mode": "damage" } | { "mode": "damage", "damageRate": { "damage": 0, "score": 0 } } | { "mode": "damage", "damageRate": { "damage": 1, "score": 1 } }
            scoring.hpBarChest.items = [] | [{ "itemId": "gold", "base": 5, "max": 5 }]
            scoring.hpBarChest.items[0] = { "score": false } | { "itemId": "" } | { "itemId": "gold" } | { "base": 0 } | { "base": 1 } | { "increment": -1 } | { "max": 4 } | { "max": 5 } | null
            scoring.hpBarChest.items[1] = { "score": true }
            scoring.hpBarChest = { "items": [{ "itemId": "a", "base": 1, "max": 1, "score": true }, { "itemId": "b", "base": 1, "max": 1 }, { "itemId": "c", "base": 1, "max": 1 }, { "itemId": "d", "base": 1, "max": 1 }, { "itemId": "e", "base": 1, "max": 1 }, { "itemId": "f", "base": 1, "max": 1 }] }
            scoring.hpBarChest = { "items": [{ "itemId": "a", "base": 1, "max": 1, "score": true }, { "itemId": "b", "base": 1, "max": 1 }, { "itemId": "c", "base": 1, "max": 1 }, { "itemId": "d", "base": 1, "max": 1 }, { "itemId": "e", "base": 1, "max": 1 }, { "itemId": "f", "base": 1, "max": 1 }, { "itemId": "g", "base": 1, "max": 1 }] }
            """,

        // The season's board is switched off, so that each change is told of once.
        ["leaderboard"] = """
            { "lobbySize": 20, "season": { "enabled": false }, "daily": { "tabLabel": "Today", "boardTitle": "Best Fight", "rankBy": "highest", "source": { "nodeId": "fight", "value": "damage" },
              "display": { "format": "number", "unit": "pts" }, "rankTiers": [{ "fromRank": 1, "toRank": 3, "rewards": [{ "itemId": "gem", "amount": 5 }] }, { "fromRank": 4, "toRank": 10, "rewards": [{ "itemId": "gold", "amount": 5 }] }],
              "bots": { "activity": [{ "event": "visits", "weight": 1, "fullAt": 5 }], "freshness": { "graceMinutes": 120, "decayMinutes": 600, "floorPercent": 40 }, "spreadPercent": 10, "settleLockMinutes": 60, "floorValue": 50,
                "strengthCurve": [{ "activity": 0, "strength": 1.3 }, { "activity": 100, "strength": 0.7 }], "ratios": [{ "rank": 1, "ratio": 1.5 }, { "rank": 19, "ratio": 0.4 }],
                "startPercent": { "min": 50, "max": 70 }, "intervalMinutes": { "min": 60, "max": 180 }, "firstPlayMinutes": { "min": 0, "max": 90 }, "types": [{ "name": "Steady", "weight": 1, "pace": 1 }, { "name": "Late", "weight": 1, "pace": 3 }],
                "runOn": { "graceMinutes": 60, "percentPerDay": 30 }, "react": { "ranks": 5, "chancePercent": 80, "delaySeconds": { "min": 10, "max": 900 }, "stepPercent": { "min": 20, "max": 90 } } } } }

            lobbySize = 1 | 2 | 201
            daily.enabled = false
            season = { "enabled": true }
            daily.tabLabel = "" | "Twenty letters, no m" | "Twenty-one, one more." | "<localize>fair.board.of.today</localize>"
            daily.source = { "value": "" } | { "item": "gem", "nodeId": "", "value": "" }
            daily.rankBy = "best" | "total" | "lowest"
            daily = { "rankBy": "total", "source": { "item": "gem", "nodeId": "", "value": "" }, "bots": { "runOn": { "percentPerDay": null } } }
            daily = { "rankBy": "lowest", "bots": { "floorValue": null } } | { "rankBy": "lowest", "bots": { "floorValue": null, "startPercent": { "min": 0 }, "ratios": [{ "rank": 1, "ratio": 1 }, { "rank": 19, "ratio": 0 }] } }
            daily.display = { "format": "roman" } | { "decimals": -1 } | { "decimals": 2 } | { "decimals": 3 } | { "unit": "seventeen letters" } | { "unit": "sixteen letters." }
            daily.rankTiers = []
            daily.rankTiers[0] = { "fromRank": 0 } | { "toRank": 0 } | { "toRank": 1 } | { "toRank": 4 } | { "rewards": [] } | { "rewards": [{ "itemId": "gem", "amount": 0 }] } | null
            daily.rankTiers[1] = { "toRank": 20 } | { "toRank": 21 }
            daily.bots = { "spreadPercent": 51 } | { "spreadPercent": 50 } | { "floorValue": 0 } | { "floorValue": 1 } | { "settleLockMinutes": -1 } | { "settleLockMinutes": 0 } | { "settleLockMinutes": 5 } | { "settleLockMinutes": 6 } | { "settleLockMinutes": 1439 } | { "settleLockMinutes": 1440 }
            daily.bots.activity[0] = { "signal": "stage_win" } | { "event": "visit" } | { "event": "active_days" } | { "event": null, "signal": " " } | { "event": null, "player": "" } | { "event": null, "source": { "item": "gem" } } | { "event": null, "source": { "nodeId": "fight" } } | { "event": null, "earned": { "nodeId": "fight" } } | { "event": null, "earned": { "item": "gem" } } | { "event": null, "earned": { "nodeId": "fight", "item": "gem" } }
            daily.bots.activity[0] = { "weight": 0 } | { "fullAt": 0 } | { "fullAt": 1 } | { "fullAt": null } | { "check": { "op": "gte", "value": 3 } } | { "fullAt": null, "check": { "op": "gte", "value": 0 } } | { "fullAt": null, "check": { "op": ">", "value": -1 } } | null
            daily.bots.freshness = { "graceMinutes": -1 } | { "graceMinutes": 0, "decayMinutes": 0 } | { "decayMinutes": 0 } | { "decayMinutes": 1 } | { "floorPercent": 0 } | { "floorPercent": 1 } | { "floorPercent": 100 }
            daily.bots.strengthCurve = [] | [{ "activity": 0, "strength": 1 }] | [{ "activity": 1, "strength": 1 }]
            daily.bots.strengthCurve[1] = { "activity": 0 } | { "activity": 1 } | { "activity": 101 } | { "strength": 1.3 } | { "strength": 1.4 } | { "strength": 0 } | null
            daily.bots.ratios = [] | [{ "rank": 2, "ratio": 1 }, { "rank": 19, "ratio": 1 }] | [{ "rank": 1, "ratio": 0 }, { "rank": 19, "ratio": 0 }]
            daily.bots.ratios[1] = { "rank": 1 } | { "rank": 18 } | { "ratio": 0 } | { "ratio": -1 } | { "ratio": 1.5 } | { "ratio": 1.6 } | null
            daily.bots.startPercent = { "min": -1 } | { "min": 0, "max": 0 } | { "min": 71 } | { "max": 100 } | { "max": 101 } | { "min": null }
            daily.bots.intervalMinutes = { "min": 9 } | { "min": 10, "max": 9000 }
            daily.bots.firstPlayMinutes = { "max": 1439 } | { "max": 1440 }
            daily.bots.types = [] | [{ "name": "Steady", "weight": 1, "pace": 1 }, { "name": " steady", "weight": 1, "pace": 1 }]
            daily.bots.types[1] = { "name": "" } | { "name": "Twenty-one characters" } | { "weight": -1 } | { "weight": 0 } | { "pace": 0.01 } | { "pace": 0.02 } | { "pace": 4.1 } | { "startPercent": { "min": 5 } } | { "intervalMinutes": { "min": 5, "max": 5 } } | null
            daily.bots.runOn = { "graceMinutes": -1 } | { "graceMinutes": 1439 } | { "graceMinutes": 1440 } | { "percentPerDay": 0 } | { "percentPerDay": 100 } | { "percentPerDay": 101 }
            daily.bots.react = { "ranks": 0 } | { "ranks": 10 } | { "ranks": 11 } | { "chancePercent": 0 } | { "chancePercent": 101 } | { "delaySeconds": { "max": 3601 } } | { "stepPercent": { "min": 0 } }
            """,
    };
}
