using System.Collections.Concurrent;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Fetches the tuning tables, with which developers try out the game's balance. <see cref="Dispatch"/> raises <see cref="Processed"/> when they have arrived;
/// failures only show in <see cref="Status"/>.
/// </summary>
public sealed class TuningTablesClient : IDisposable
{
    private readonly ConcurrentQueue<Action> arrived = new();
    private readonly HttpClient http;
    private readonly Dictionary<string, string> form;

    public TuningTablesClient(Uri service, string tablesId, string password)
    {
        http = new HttpClient(new HttpLine()) { BaseAddress = WebPages.At(service, ""), Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = WireProtocol.LongestReply };
        form = new() { ["action"] = TuningTablesForm.GetAllTables, ["ssid"] = tablesId, ["pass"] = password };
    }

    /// <summary>New tuning tables have arrived. Arguments: the request's name, the tables' names, and their rows as JSON.</summary>
    public event Action<string, IReadOnlyList<string>, IReadOnlyList<string>>? Processed;

    /// <summary>How the last request went, in words for the developer.</summary>
    public string Status { get; private set; } = "";

    public void RetrieveAllTables()
    {
        Status = "Waiting for the tables";
        Task.Run(async () =>
        {
            try
            {
                using var content = new FormUrlEncodedContent(form);
                using var reply = await http.PostAsync(WebPages.TuningTables, content);
                var text = await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
                arrived.Enqueue(() => Process(text));
            }
            catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException or ObjectDisposedException)
            {
                arrived.Enqueue(() => Status = exception.Message);
            }
        });
    }

    /// <summary>Passes values fetched from the service to the game. To be called once a frame.</summary>
    public void Dispatch()
    {
        while (arrived.TryDequeue(out var report)) report();
    }

    public void Dispose() => http.Dispose();

    private void Process(string text)
    {
        if (!text.StartsWith(TuningTablesForm.Start, StringComparison.Ordinal))
        {
            Status = text;
            return;
        }

        var (names, tables) = (new List<string>(), new List<string>());
        foreach (var table in text[TuningTablesForm.Start.Length..].Split(TuningTablesForm.NameStart, StringSplitOptions.RemoveEmptyEntries))
        {
            var end = table.IndexOf(TuningTablesForm.NameEnd, StringComparison.Ordinal);
            if (end < 0)
            {
                Status = "The reply is cut off";
                return;
            }

            names.Add(table[..end]);
            tables.Add(table[(end + TuningTablesForm.NameEnd.Length)..]);
        }

        Status = $"{names.Count} tables received";
        Processed?.Invoke(TuningTablesForm.GetAllTables, names, tables);
    }
}
