namespace Faceoff.Online.Storage;

/// <summary>The threads that wait for the database, so that no poker table has to. Reads have threads of their own, and never wait for writes.</summary>
public sealed class Clerks(Database database) : IDisposable
{
    private readonly Workers readers = new("readers", database.IsShared ? 8 : 3);
    // A database file takes one writer at a time, a database server several.
    private readonly Workers writers = new("writers", database.IsShared ? 8 : 1);

    /// <param name="address">The IP address that the work is for; empty for the service itself.</param>
    public Task<T> Read<T>(Func<T> work, string address = "") => readers.Run(address, work);

    /// <param name="address">The IP address that the work is for; empty for the service itself.</param>
    public Task<T> Write<T>(Func<T> work, string address = "") => writers.Run(address, work);

    public void Dispose()
    {
        readers.Dispose();
        writers.Dispose();
    }
}
