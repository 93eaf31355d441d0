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

    public Task<T> Read<T>(Func<T> work) => readers.Run(work);

    public Task<T> Write<T>(Func<T> work) => writers.Run(work);

    public void Dispose()
    {
        readers.Dispose();
        writers.Dispose();
    }
}
