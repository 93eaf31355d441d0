namespace Faceoff.Online;

/// <summary>Entry point of the online service when it runs as a program of its own.</summary>
public static class Program
{
    public static async Task Main(string[] args)
    {
        var builder = WebApplication.CreateBuilder(args);
        await using var app = builder.Build();
        await app.RunAsync();
    }
}
