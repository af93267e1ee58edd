/*
 * Plays the stage's films, one routine for each, which OnStart starts by its index in the Films
 * table. A routine puts its pictures on the stage, shows sentence 1 and later sentence 2, and
 * starts its motions without waiting for them. Only the RealSeconds between them keep pictures,
 * sounds and words together, so whoever changes a duration must look at the waits after it too.
 * ShiftTo counts from the place where Put has set a picture, upwards, and not from where the last
 * motion has left it.
 */
using Halvane.Engine.Screens;
using static Halvane.Engine.Screens.Ui;
using static Halvane.Engine.Wait;

namespace Halvane.Outside;

// What happens in them.
sealed partial class FilmStage
{
    async Routine Kite()
    {
        var kite = Put("ui/parts/kite", 150, 250, 250, 420);
        var pip = Person("pip", Glad, -80);
        // He ends at his belt, and flies.
        pip.SceneObject.Add(Image("ui/pictures/cloud").Size(700, 262).Centre().Bottom(-130).SceneObject);
        // Kept so that it can be stopped: the swaying and the flight at the end both move the
        // kite's Rect.
        var swaying = kite.Rect.Bob(50, 0.7f);
        Say(1);
        await RealSeconds(Pause);
        Say(2);
        Sounds.Play("title/wind");
        pip.sprite = Face("pip", Startled);
        pip.Transform.TurnTo(-16, 0.5f).InRealTime();
        pip.Rect.ShiftTo(new(120, 340), 1.2f).Ease(Ease.InOutSine);
        // Longer than the 1.2 seconds that pip rises, so he hangs there a moment. The last flight
        // then ends at 2.6 + 1.6 + 1.5 = 5.7 seconds, just within the six of FilmHouse.
        await RealSeconds(1.6f);
        swaying.Stop();
        kite.Rect.ShiftTo(new(500, Far), 1.4f).Ease(Ease.InSine);
        pip.Rect.ShiftTo(new(600, Far), 1.5f).Ease(Ease.InSine);
    }

    async Routine Apple()
    {
        var professor = Person("hootwick", Calm);
        var apple = Put("bosses/Boss02-apple", 150, 170, 0, Ground);
        Say(1);
        // The fall takes the other 0.4 seconds, so the apple lands exactly at Pause.
        await RealSeconds(Pause - 0.4f);
        // From 560 down to 80. The professor's picture ends at -330 + 310 = -20 and half the apple
        // is 85, so it stops about on his head.
        apple.Rect.ShiftTo(new(0, -480), 0.4f).Ease(Ease.InSine);
        await RealSeconds(0.4f);
        Sounds.Play("menu/error");
        professor.sprite = Face("hootwick", Startled);
        professor.Rect.ShiftTo(new(0, -50), 0.12f).Cycles(2, CycleMode.Yoyo);
        apple.Rect.ShiftTo(new(330, -260), 0.35f).Ease(Ease.OutSine);
        apple.Transform.TurnBy(-540, 1).InRealTime();
        await RealSeconds(0.35f);
        // -1010 is lower than the -480 of the first fall, as both count from the apple's first
        // place: it drops past him to -450.
        apple.Rect.ShiftTo(new(430, -1010), 0.6f).Ease(Ease.InSine);
        await RealSeconds(0.5f);
        professor.sprite = Face("hootwick", Glad);
        Say(2);
    }

    async Routine Rabbit()
    {
        var rabbit = Put("bosses/Boss07-bunny", 200, 250, 300, -420);
        var madame = Person("hopla", Glad, -130);
        Say(1);
        // Waits a second by itself while the routine goes on, and is up after 1.4 seconds, well
        // before the pulling begins.
        rabbit.Rect.ShiftTo(new(0, 130), 0.4f).Ease(Ease.OutBack).Delay(1);
        await RealSeconds(Pause);
        Say(2);
        madame.sprite = Face("hopla", Startled);
        // Each pull goes further than the last: madame is shifted by 70, 140 and 210 and tilted by
        // 12, 24 and 36 degrees, while the rabbit gives way by only 0, 40 and 80.
        for (var pull = 0; pull < 3; pull++)
        {
            Sounds.Play("rewards/box-jumps", pitch: 1 + 0.15f * pull);
            madame.Rect.ShiftTo(new(70 * (pull + 1), -60 * (pull + 1)), 0.25f).Ease(Ease.OutBack);
            madame.Transform.TurnTo(-12 * (pull + 1), 0.25f).InRealTime();
            rabbit.Rect.ShiftTo(new(40 * pull, 130), 0.25f).Ease(Ease.OutBack);
            await RealSeconds(0.55f);
        }
        Sounds.Play("ship/fall");
        madame.Rect.ShiftTo(new(260, -Far), 0.5f).Ease(Ease.InSine);
        await RealSeconds(0.5f);
        rabbit.Rect.Bob(170, 0.3f);
    }

    async Routine Net()
    {
        var tobrek = Person("tobrek", Calm, -270);
        // Begins at 1060, and the shifts below bring it to -270 at the net, to -360 in it and to
        // 1360 at the end, higher than it came from.
        var ship = Put("portraits/Pellit_00", 400, 350, 200, Ground + 500);
        var net = Put("ui/pictures/net", 560, 412, 200, -420);
        Say(1);
        await RealSeconds(1.2f);
        ship.Rect.ShiftTo(new(0, -1330), 0.7f).Ease(Ease.InSine);
        await RealSeconds(0.7f);
        Sounds.Play("ship/caught");
        // Gives way by 90 and comes back, 0.25 seconds each way. The ship sinks by the same 90, so
        // both go down together, and it is thrown when the net is back.
        net.Rect.ShiftTo(new(0, -90), 0.25f).Ease(Ease.OutSine).Cycles(2, CycleMode.Yoyo);
        ship.Rect.ShiftTo(new(0, -1420), 0.25f).Ease(Ease.OutSine);
        await RealSeconds(0.5f);
        ship.Rect.ShiftTo(new(0, 300), 0.8f).Ease(Ease.OutSine);
        ship.Transform.TurnBy(720, 1).InRealTime();
        await RealSeconds(0.4f);
        tobrek.sprite = Face("tobrek", Startled);
        Say(2);
        await RealSeconds(1.4f);
        tobrek.sprite = Face("tobrek", Calm);
    }

    async Routine Bees()
    {
        var queen = Person("buzzabel", Glad);
        // Made into an array at once, because it is gone through twice below: a lazy query would
        // put new bees on the stage each time. They stand from -400 to 400, every second one 110
        // higher.
        Picture[] bees = [.. Enumerable.Range(0, 5).Select(bee => Put("bosses/Boss01-bee", 170, 155, -400 + 200 * bee, 250 + bee % 2 * 110))];
        foreach (var (bee, one) in bees.Index()) one.Rect.Bob(30 + 8 * bee, 0.35f);
        Say(1);
        await RealSeconds(Pause);
        Say(2);
        Sounds.Play("pets/join");
        queen.sprite = Face("buzzabel", Startled);
        // Bee after bee, 0.12 seconds apart: the last begins after 0.48 seconds.
        foreach (var (bee, one) in bees.Index()) one.Transform.ScaleTo(1.5f, 0.4f).Ease(Ease.OutBack).Delay(0.12f * bee).InRealTime();
        await RealSeconds(0.8f);
        queen.Rect.ShiftTo(new(0, -330), 1.2f).Ease(Ease.InOutSine);
    }

    async Routine Ninja()
    {
        var cat = Person("kagemew", Calm);
        Say(1);
        await RealSeconds(0.9f);
        Sounds.Play("menu/popup-out");
        cat.FadeTo(0, 0.4f).InRealTime();
        await RealSeconds(Pause - 0.5f);
        Sounds.Play("pets/alarm");
        cat.sprite = Face("kagemew", Startled);
        // The fading has left the cat with no opacity; white gives it back, or the fright would go
        // unseen.
        cat.color = Color.White;
        cat.Transform.ScaleTo(1.25f, 0.12f).Cycles(2, CycleMode.Yoyo).InRealTime();
        cat.Rect.Shake(40, 0.5f);
        Say(2);
        await RealSeconds(1.4f);
        cat.sprite = Face("kagemew", Asleep);
    }

    async Routine Race()
    {
        var turtle = Put("portraits/Ship_GreenTurtle", 560, 490, 0, -300);
        Say(1);
        // The lanes lie at 620, 420, 220 and 20, and each ship crosses from -1500 to 1500. They
        // start 0.9, 1.2, 1.5 and 1.8 seconds after the first sentence, which the waits before the
        // sounds below repeat.
        foreach (var (lane, ship) in ((string[])["Pellit_00", "Pellit_03", "Pellit_07", "Pellit_12"]).Index())
            Put($"portraits/{ship}", 400, 350, -Far, 620 - 200 * lane).Rect.ShiftTo(new(2 * Far, 0), 0.9f).Delay(0.9f + 0.3f * lane);
        await RealSeconds(0.9f);
        for (var ship = 0; ship < 4; ship++)
        {
            Sounds.Play("foes/dash", pitch: 1 + 0.12f * ship);
            await RealSeconds(0.3f);
        }
        // 2.1 seconds have gone by, so the second sentence comes at 3.0, when the last ship has
        // been through since 2.7.
        await RealSeconds(Pause - 1.7f);
        Say(2);
        turtle.Rect.ShiftTo(new(0, 26), 0.5f).Ease(Ease.InOutSine).Cycles(4, CycleMode.Yoyo);
    }

    async Routine Lullaby()
    {
        Picture[] all = [.. ((string[])["Pet_01", "Pet_07", "Pet_12"]).Select((pet, place) => Put($"pets/{pet}", 210, 210, -330 + 330 * place, 240))];
        var lulla = Person("lulla", Glad);
        Say(1);
        // One falls asleep every 0.6 seconds, tipping over to alternate sides, each sound deeper
        // than the one before: 1, 0.88, 0.76. Lulla's own follows at 0.75.
        foreach (var (turn, one) in all.Index())
        {
            await RealSeconds(0.6f);
            Sounds.Play("menu/popup-out", pitch: 1 - 0.12f * turn);
            one.Transform.TurnTo(turn % 2 == 0 ? 80 : -80, 0.5f).Ease(Ease.OutSine).InRealTime();
            one.Rect.ShiftTo(new(0, -70), 0.5f).Ease(Ease.InSine);
        }
        await RealSeconds(1);
        Sounds.Play("title/glow", pitch: 0.75f);
        lulla.sprite = Face("lulla", Asleep);
        lulla.Transform.TurnTo(-24, 0.9f).Ease(Ease.InSine).InRealTime();
        lulla.Rect.ShiftTo(new(20, -90), 0.9f).Ease(Ease.InSine);
        Say(2);
    }

    async Routine Luggage()
    {
        var holly = Person("holly", Glad);
        Say(1);
        await RealSeconds(Pause - 0.6f);
        for (var piece = 0; piece < 6; piece++)
        {
            var x = (piece % 3 - 1) * 290;
            // Three to a row, at -290, 0 and 290. Pieces 0 to 2 come down to 1160 - 1640 = -480,
            // and 3 to 5 stop 230 higher, on top of them.
            Put(piece % 2 == 0 ? "campaigns/suitcase-large" : "campaigns/suitcase", 320, 275, x, Ground + 600).Rect.ShiftTo(new(0, -1640 + 230 * (piece / 3)), 0.5f).Ease(Ease.InSine);
            // The second piece is the one that falls in the middle, where holly stands.
            if (piece == 1)
            {
                holly.sprite = Face("holly", Startled);
                Say(2);
            }
            await RealSeconds(0.3f);
            Sounds.Play("pets/butt", pitch: 1 - 0.06f * piece);
        }
    }

    async Routine Cloud()
    {
        var cloud = Put("ui/pictures/cloud", 900, 340, 0, 330);
        var baron = Person("snipsnap", Glad);
        Say(1);
        await RealSeconds(0.9f);
        // Shares of the first size, not of the last one: the cloud's 900 become 675, 450, 270 and
        // 126.
        foreach (var left in (float[])[0.75f, 0.5f, 0.3f, 0.14f])
        {
            Sounds.Play("ship/blade");
            baron.Rect.ShiftTo(new(0, 50), 0.12f).Cycles(2, CycleMode.Yoyo);
            cloud.Transform.ScaleTo(left, 0.2f).Ease(Ease.OutBack).InRealTime();
            await RealSeconds(0.5f);
        }
        baron.sprite = Face("snipsnap", Startled);
        Say(2);
        cloud.Rect.Shake(30, 0.8f);
    }
}
