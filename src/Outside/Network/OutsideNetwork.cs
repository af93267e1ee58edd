using System.Globalization;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>
/// Leads the game to its server and to the other stand-ins, whose names all end in <c>halvane.example</c>. Any other
/// address is a real one.
/// </summary>
public sealed class OutsideNetwork : INetwork, ICampaignFolder, IDisposable
{
    const string OurNames = ".halvane.example";

    readonly HttpNetwork web = new();
    readonly TimeServer clock;
    readonly ChatServer chat;
    IOpenLine? talk;
    readonly Loopback? loopback;
    readonly SynchronizationContext game = SynchronizationContext.Current!;

    /// <param name="isHeadless">The stand-ins answer without sockets, on the game's own clock, so that each run is the same.</param>
    /// <param name="clock">By which all of them go.</param>
    public OutsideNetwork(bool isHeadless, TimeServer? clock = null)
    {
        this.clock = clock ??= new();
        var file = DataFolder.PathOf("outside/game-server.json");
        Feed = new(DataFolder.PathOf("outside/campaigns")) { Shipped = () => HvCampaignFiles.Announced(clock.UtcNow).Select(static file => file.Text) };
        GameServer = isHeadless ? new(file, clock) { FindPet = FindPet, FindPurse = FindPurse, Pause = GamePause } : new(file, clock) { FindPet = FindPet, FindPurse = FindPurse };
        chat = isHeadless ? new() { Pause = GamePause } : new();
        if (!isHeadless) loopback = new(request => Answer(request with { Url = "https://" + new Uri(request.Url).PathAndQuery[1..] }), chat.Serve);
    }

    public GameServer GameServer { get; }

    public CampaignFeed Feed { get; }

    public IReadOnlyList<string> CampaignProblems => Feed.Problems;

    public (string Path, string Text)? FindCampaign(string id) => Feed.Find(id);

    public string CampaignFolder { get => Feed.Folder; set => Feed.Folder = value; }

    /// <summary>Whether the device has a connection. Without one nobody is reached, and whoever talks is cut off.</summary>
    public bool IsReachable
    {
        get;
        set
        {
            field = value;
            if (!value) talk?.Dispose();
        }
    } = true;

    public async Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel)
    {
        if (!IsReachable) throw new NoReply("The device has no connection");
        var address = new Uri(request.Url);
        if (!address.Host.EndsWith(OurNames, StringComparison.Ordinal)) return await web.Send(request, cancel);
        if (address.Host == GameServer.Name && GameServer.Manner == Manner.Absent) throw new NoReply($"Nobody is at {address.Host}");
        var reply = loopback is null ? await Answer(request) : await web.Send(request with { Url = $"{await loopback.Address}{address.Host}{address.PathAndQuery}" }, cancel);
        // Whoever asks for the date wants one that the player can't turn, and a server on this machine has only that.
        return reply with { Date = clock.IsCertain ? clock.UtcNow.ToString("r", CultureInfo.InvariantCulture) : null };
    }

    public async Task<IOpenLine> Open(string url, CancellationToken cancel)
    {
        if (!IsReachable) throw new NoReply("The device has no connection");
        var address = new Uri(url);
        if (address.Host != ChatServer.Name) return await WebLine.Open(url, cancel);
        if (loopback is not null) return await WebLine.Open($"ws{(await loopback.Address)["http".Length..]}{address.Host}{address.PathAndQuery}", cancel);
        (talk, var there) = LocalLine.Pair();
        chat.Serve(there, address).Forget();
        return talk;
    }

    public void Dispose()
    {
        loopback?.Dispose();
        web.Dispose();
    }

    static async Task GamePause(float seconds) => await Wait.RealSeconds(seconds);

    // Others are the pages by which the game finds out whether it is online, and logs that nobody reads.
    async Task<NetworkReply> Answer(NetworkRequest request) => new Uri(request.Url).Host switch
    {
        GameServer.Name => await GameServer.Answer(request),
        CampaignFeed.Name => Feed.Answer(request),
        _ => new(200, []),
    };

    /// <summary>The player's data lie on the device, where only the game itself may read them.</summary>
    Task<PetRecord?> FindPet(string id) => Look(player => player.petData.GetPetDetail(id) is { myInfo: { } kind } pet
        ? new PetRecord(player.playerData.diamond, [.. pet.passiveSkills.Select(skill => skill.myType)], kind.poolSkill)
        : null);

    Task<Purse> FindPurse() => Look(static player => new Purse(player.playerData.gold, player.playerData.diamond));

    Task<T> Look<T>(Func<DataManager, T> look)
    {
        var found = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        game.Post(_ => found.SetResult(look(DataManager.Instance)), null);
        return found.Task;
    }
}
