namespace Faceoff.Online.Storage;

/// <summary>
/// The threads that wait for the storage, as all others have tables to serve. Who only looks something up never stands behind those who
/// change something.
/// </summary>
public sealed class Clerks(Database database) : IDisposable
{
    // A file has one writer at a time; a server has time for others while it answers.
    private readonly Workers readers = new("readers", database.IsShared ? 8 : 3);
    private readonly Workers writers = new("writers", database.IsShared ? 8 : 1);

    /// <param name="address">Who waits for it; empty for the service itself.</param>
    public Task<T> Read<T>(Func<T> work, string address = "") => readers.Run(address, work);

    /// <inheritdoc cref="Read"/>
    public Task<T> Write<T>(Func<T> work, string address = "") => writers.Run(address, work);

    public void Dispose()
    {
        readers.Dispose();
        writers.Dispose();
    }
}
