using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Where an <see cref="AccountClient"/> finds the service and where it keeps its files.</summary>
public sealed record AccountClientOptions(Uri BaseAddress, string Folder)
{
    /// <summary>The way to the service; null for the real network.</summary>
    public IAccountNetwork? Network { get; init; }

    /// <summary>How long a request waits for its answer. Requests that are stored until they are answered have no time-out.</summary>
    public TimeSpan ReplyTimeout { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>The pause between two attempts to reach the service.</summary>
    public TimeSpan RetryPause { get; init; } = TimeSpan.FromMilliseconds(500);

    /// <summary>The clock for <see cref="ReplyTimeout"/>.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public ILogger Logger { get; init; } = NullLogger.Instance;
}
