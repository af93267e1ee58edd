/*
 * Supplies the pilots' small talk and greetings in one player's language. Next deals whole talks
 * from a shuffled queue, which it fills anew from Talks once it is empty, and casts each talk with
 * freshly drawn names from Rivals. Greet stands apart from that queue and draws a name and a
 * greeting each time. The texts are shared by all chatters, while the queue and the random numbers
 * belong to one, so each ChatGuest goes through the talks in an order of its own.
 */
namespace Halvane.Outside;

/// <summary>What the other pilots talk about. Nobody hears the same again before he has heard all of it.</summary>
sealed class Chatter(string language)
{
    /// <param name="Pilot">Who of those that talk here says it.</param>
    readonly record struct Turn(int Pilot, string En, string De, string Ja)
    {
        /// <summary>
        /// The match is exact, so "fr" gets English, and so does a longer tag such as "de-AT".
        /// </summary>
        public string In(string language) => language switch { "de" => De, "ja" => Ja, _ => En };
    }

    /// <summary>
    /// Each inner array is one talk, its turns in the order they are said. The pilot's number is a
    /// place in the shuffled names, not a fixed person: 0, 1, 0 means that the first speaker
    /// answers the second. The highest number used here is 2, so each language needs at least three
    /// names, and a talk with a higher number would need more.
    /// </summary>
    static readonly Turn[][] Talks =
    [
        [
            new(0, "Morning! Is my nest the only one that snores?", "Morgen! Schnarcht nur mein Nest?", "おはよう！ うちの巣だけ、いびきかいてる？"),
            new(1, "Mine hums. The egg needs two more hours.", "Meins summt. Das Ei braucht noch zwei Stunden.", "うちはハミング。タマゴはあと2時間だって。"),
        ],
        [
            new(0, "How do you get past a boss that fills the whole sky?", "Wie kommt man an einem Boss vorbei, der den ganzen Himmel füllt?", "空いっぱいに撃ってくるボス、どうやって勝つの？"),
            new(1, "Small moves. Most of it misses you by itself.", "Kleine Schritte. Das meiste geht von allein daneben.", "ちょっとずつ動くこと。だいたい勝手にそれるから。"),
            new(0, "That worked!! Thank you!", "Hat geklappt!! Danke!", "勝てた！！ ありがとう！"),
        ],
        [
            new(0, "Water against fire, right?", "Wasser gegen Feuer, oder?", "火には水、だよね？"),
            new(1, "Right. And wood drinks the water.", "Genau. Und Holz trinkt das Wasser.", "そう。で、水は木が飲んじゃう。"),
        ],
        [
            new(0, "My pets sit left and right and still argue about the window seat.", "Meine Tiere sitzen links und rechts und streiten trotzdem um den Fensterplatz.", "左右に座ってるのに、うちのペット、窓側の取り合いしてる。"),
            new(1, "Swap them. Then both have won.", "Tausch sie. Dann haben beide gewonnen.", "入れかえてみなよ。どっちも勝ちになるから。"),
        ],
        [
            new(0, "Who else flies in the League this week?", "Wer fliegt diese Woche noch in der Liga?", "今週のリーグ、ほかに誰か飛んでる？"),
            new(1, "Me. I was ahead of you for a whole minute.", "Ich. Eine ganze Minute lang war ich vor dir.", "飛んでるよ。まる1分、きみより上にいた。"),
            new(0, "A good minute, I hope!", "Hoffentlich eine gute Minute!", "いい1分だったなら、よかった！"),
        ],
        [
            new(0, "Winged Chest, right in front of me. I dodged it.", "Eine Flügeltruhe, direkt vor mir. Ich bin ausgewichen.", "目の前に羽つき宝箱。よけちゃった。"),
            new(1, "We have all dodged one.", "Das ist uns allen schon passiert.", "みんな一度はやるよね。"),
        ],
        [
            new(0, "Has anybody read the Story Book to the end?", "Hat schon jemand das Bilderbuch zu Ende gelesen?", "お話の本、最後まで読んだ人いる？"),
            new(1, "Twice. No word from me!", "Zweimal. Ich verrate nichts!", "2回読んだ。何も言わないよ！"),
        ],
        [
            new(0, "Out of wings again. Tea, then.", "Schon wieder keine Flügel. Dann eben Tee.", "またつばさ切れ。お茶にしよう。"),
            new(1, "The Patrol pays while you drink it.", "Die Streife verdient, während du ihn trinkst.", "飲んでるあいだも、パトロールはかせいでるよ。"),
        ],
        [
            new(0, "I saved my diamonds for a month!", "Ich habe einen Monat lang Diamanten gespart!", "ダイヤ、1か月ためたよ！"),
            new(1, "And?", "Und?", "それで？"),
            new(0, "And now I can't bring myself to spend them.", "Und jetzt mag ich sie nicht ausgeben.", "もったいなくて使えなくなった。"),
        ],
        [
            new(0, "Three stars at last. My thumb wants a medal.", "Endlich drei Sterne. Mein Daumen will eine Medaille.", "やっと星3つ。親指にメダルをあげたい。"),
            new(1, "Well flown, thumb!", "Gut geflogen, Daumen!", "親指さん、おみごと！"),
        ],
        [
            new(0, "What is behind the clouds in the Golden Tomb?", "Was ist in der Goldgruft eigentlich noch weiter oben?", "黄金の遺跡って、上のほうはどうなってるの？"),
            new(1, "More floors. And somebody who says so every time.", "Noch mehr Stockwerke. Und jemand, der das jedes Mal sagt.", "もっと階がある。そのたびに、そう言う人もいる。"),
        ],
        [
            new(0, "Do you level the ship first, or the pets?", "Stärkt ihr zuerst das Schiff oder die Tiere?", "先にレベル上げるの、シップ？ ペット？"),
            new(1, "The ship. The pets get my lunch.", "Das Schiff. Die Tiere bekommen mein Pausenbrot.", "シップ。ペットには、わたしのお弁当。"),
            new(2, "The pets. The ship gets my thanks.", "Die Tiere. Das Schiff bekommt meinen Dank.", "ペット。シップには、わたしの感謝。"),
        ],
        [
            new(0, "The wheel stopped one step before the big prize. One!", "Das Glücksrad blieb ein Feld vor dem Hauptpreis stehen. Eins!", "ラッキーホイール、大当たりの1つ手前で止まった。1つ！"),
            new(1, "Tomorrow it owes you one.", "Morgen schuldet es dir was.", "あしたは貸しがあるね。"),
        ],
        [
            new(0, "Does anybody have a gift code?", "Hat jemand einen Gutscheincode?", "ギフトコード、知ってる人いる？"),
            new(1, "KITE SAND CAKE, in the settings. No idea who bakes that.", "KITE SAND CAKE, in den Einstellungen. Keine Ahnung, wer so was backt.", "設定で KITE SAND CAKE。どんなケーキなんだろうね。"),
        ],
        [
            new(0, "Good night, everybody. Mind the owls.", "Gute Nacht zusammen. Passt auf die Eulen auf.", "みんな、おやすみ。フクロウに気をつけて。"),
            new(1, "Good night! They mind us.", "Gute Nacht! Die passen auf uns auf.", "おやすみ！ あっちが見ててくれるよ。"),
        ],
    ];

    /// <summary>
    /// These go through string.Format with the player's name as {0}, so any other brace in them has
    /// to be doubled. Talks are not formatted, and braces there would be shown as they stand. The
    /// pilot's number has no effect here, since Greet takes the first of the shuffled names.
    /// </summary>
    static readonly Turn[] Greetings =
    [
        new(0, "Hi {0}! Good to see you.", "Hallo {0}! Schön, dass du da bist.", "{0}さん、こんにちは！"),
        new(0, "Hello {0}! Nice ship, by the way.", "Hallo {0}! Schönes Schiff übrigens.", "{0}さん、どうも！ いいシップだね。"),
        new(0, "Welcome, {0}! Take a cloud.", "Willkommen, {0}! Such dir eine Wolke aus.", "{0}さん、ようこそ！ 好きな雲にどうぞ。"),
    ];

    /// <summary>
    /// A Random made this way must not be used by two threads at once. Here that holds because a
    /// chatter belongs to one guest, who awaits each step before the next.
    /// </summary>
    readonly Random random = new();
    /// <summary>
    /// What is left of the current round, one entry for a whole talk rather than for a line.
    /// </summary>
    readonly Queue<Turn[]> ahead = [];

    /// <summary>Some pilots talk about something.</summary>
    public IEnumerable<(string Pilot, string Text)> Next()
    {
        // Filling up only when nothing is left is what keeps a talk from coming twice in a round.
        // With 15 talks, a guest whose first room needed three for its past has 12 left before the
        // next shuffle. Rounds know nothing of each other, so the last talk of one may also open
        // the next.
        if (ahead.Count == 0)
            foreach (var talk in Shuffled(Talks)) ahead.Enqueue(talk);
        // Drawn once for the whole talk, so that a number means the same pilot in each of its
        // turns. The next talk gets a new cast.
        var pilots = Shuffled(Rivals.NamesIn(language));
        // The talk leaves the queue as soon as Next is called, even if nobody reads the result.
        // The lines themselves are put together only while the caller goes through them, with the
        // names drawn above.
        return ahead.Dequeue().Select(turn => (pilots[turn.Pilot], turn.In(language)));
    }

    /// <summary>Somebody says hello to a player.</summary>
    public (string Pilot, string Text) Greet(string player) => (Shuffled(Rivals.NamesIn(language))[0], string.Format(Shuffled(Greetings)[0].In(language), player));

    T[] Shuffled<T>(T[] all)
    {
        // Random.Shuffle reorders the array it is given. Without the copy it would stir Talks and
        // Greetings themselves, which other guests' chatters may be reading at that moment.
        var shuffled = all.ToArray();
        random.Shuffle(shuffled);
        return shuffled;
    }
}
