using System.Threading.Channels;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>A line within the program.</summary>
sealed class LocalLine(ChannelReader<string> ear, ChannelWriter<string> mouth, ChannelWriter<string> other) : IOpenLine
{
    /// <summary>Its two ends.</summary>
    public static (IOpenLine One, IOpenLine Other) Pair()
    {
        var (there, back) = (Channel.CreateUnbounded<string>(), Channel.CreateUnbounded<string>());
        return (new LocalLine(back.Reader, there.Writer, back.Writer), new LocalLine(there.Reader, back.Writer, there.Writer));
    }

    public Task Say(string text, CancellationToken cancel) =>
        mouth.TryWrite(text) ? Task.CompletedTask : Task.FromException(new NoReply("The other side has hung up"));

    public async Task<string?> Hear(CancellationToken cancel)
    {
        try
        {
            return await ear.ReadAsync(cancel);
        }
        catch (Exception end) when (end is ChannelClosedException or OperationCanceledException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        mouth.TryComplete();
        other.TryComplete();
    }
}
