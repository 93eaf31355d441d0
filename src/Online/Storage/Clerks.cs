namespace Faceoff.Online.Storage;

/// <summary>
/// The threads that wait for the storage, as all others have tables to serve. Who only looks something up never stands behind those who
/// change something.
/// </summary>
public sealed class Clerks : IDisposable
{
    private readonly Workers readers = new("readers", 3);
    private readonly Workers writers = new("writer", 1);

    public Task<T> Read<T>(Func<T> work) => readers.Run(work);

    public Task<T> Write<T>(Func<T> work) => writers.Run(work);

    public void Dispose()
    {
        readers.Dispose();
        writers.Dispose();
    }
}
