using Halvane.Engine.Audio;

// The build calls this with the folder of the recipes and that of the sounds, so that no player waits for one to be rendered.
var library = new SoundLibrary(args[0], cacheFolder: args[1]);
// Tunes take longest, and half a gigabyte each.
Parallel.ForEach(library.Tunes.Concat(library.Effects), new() { MaxDegreeOfParallelism = Math.Min(Environment.ProcessorCount, 4) }, library.Keep);
