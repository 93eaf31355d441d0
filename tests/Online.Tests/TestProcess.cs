using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>A program that a test starts, talks to and may kill.</summary>
internal sealed class TestProcess : IDisposable
{
    private const int LinesToTell = 20;

    private readonly Process process;
    private readonly Queue<string> lastLines = new();

    public TestProcess(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, program), .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        process = Process.Start(start)!;
    }

    public bool HasEnded => process.HasExited;

    public void Write(string line) => process.StandardInput.WriteLine(line);

    public async Task<string> Read()
    {
        try
        {
            var line = await process.StandardOutput.ReadLineAsync().WaitAsync(Patience.Limit, TestContext.Current.CancellationToken)
                ?? throw new InvalidOperationException($"The program ended with code {process.ExitCode}.");
            if (lastLines.Count == LinesToTell) lastLines.Dequeue();
            lastLines.Enqueue(line);
            return line;
        }
        catch (TimeoutException)
        {
            throw new TimeoutException($"The program says no more. Its last lines:\n{string.Join('\n', lastLines)}");
        }
    }

    /// <summary>Where a service that has just been started can be reached.</summary>
    public async Task<Uri> Address()
    {
        string line;
        do line = await Read();
        while (!line.Contains("listens on", StringComparison.Ordinal));
        // Keep reading the output: once its buffer is full, the process can't write any more.
        _ = process.StandardOutput.ReadToEndAsync();
        return new Uri(line[line.LastIndexOf("http", StringComparison.Ordinal)..]);
    }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>Asks it to end, as the system does before an update.</summary>
    public async Task End()
    {
        using (var signal = Process.Start("kill", ["-TERM", $"{process.Id}"])) await signal.WaitForExitAsync(TestContext.Current.CancellationToken);
        await process.WaitForExitAsync(TestContext.Current.CancellationToken);
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
    }
}
