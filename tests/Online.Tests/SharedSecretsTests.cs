/*
 * Opens the secrets of a new folder sixteen times in parallel, in twenty rounds, since only a race
 * could show a half-written or second file.
 */
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Tests;

public sealed class SharedSecretsTests : IDisposable
{
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Nobody_ever_finds_half_a_file()
    {
        for (var start = 0; start < 20; start++)
        {
            var data = Path.Combine(folder.Path, $"{start}");
            Parallel.For(0, 16, _ => SharedSecrets.Open(data));
            Assert.Single(Directory.GetFiles(data));
        }
    }
}
