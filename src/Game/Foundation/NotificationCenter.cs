namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The game's message bus. A post calls all listeners to its <see cref="NotificationType"/>, in the order of registration, before it returns. A listener
/// added with <see cref="Hear(Component,NotificationType,OnNotificationDelegate)"/> is removed at the latest when its component is destroyed. All other
/// listeners stay until they are removed.
/// </summary>
public static class NotificationCenter
{
    private static readonly int TypeCount = Enum.GetValues<NotificationType>().Length;
    private static readonly List<string> Ids = [];

    // Each change of the listeners makes a new delegate. So a post calls exactly the listeners that were registered when it began.
    private static OnNotificationDelegate?[] _listeners = new OnNotificationDelegate?[TypeCount];

    public delegate void OnNotificationDelegate(Notification note);

    public static void AddListener(OnNotificationDelegate listener, NotificationType type, string? id = null)
    {
        HxDebug.AssertSF(!IsAlreadyRegistered(listener, type), "You have already registered this delegate for {0}", type);
        _listeners[(int)type] += listener;
        if (id is not null) Ids.Add(id + type);
    }

    public static void RemoveListener(OnNotificationDelegate listener, NotificationType type, string? id = null)
    {
        _listeners[(int)type] -= listener;
        if (id is not null) Ids.Remove(id + type);
    }

    /// <summary>Listens until the returned object is disposed.</summary>
    public static IDisposable Hear(NotificationType type, OnNotificationDelegate listener)
    {
        AddListener(listener, type);
        return new Ending(() => RemoveListener(listener, type));
    }

    /// <summary>Listens until the component is disabled, if called in OnEnable; otherwise until the component is destroyed.</summary>
    public static void Hear(this Component component, NotificationType type, OnNotificationDelegate listener) =>
        component.Keep(Hear(type, listener));

    public static void Post(NotificationType type) => Post(new Notification(type));

    public static void Post(NotificationType type, object? data, object? otherData = null) => Post(new Notification(type, data, otherData));

    public static void Post(Notification note) => _listeners[(int)note.type]?.Invoke(note);

    public static bool IsAlreadyRegistered(OnNotificationDelegate listener, NotificationType type)
    {
        foreach (var registered in Delegate.EnumerateInvocationList(_listeners[(int)type]))
        {
            if (registered == listener) return true;
        }

        return false;
    }

    public static int GetListenerCount(NotificationType type) => _listeners[(int)type]?.GetInvocationList().Length ?? 0;

    public static int GetTotalListenersCount()
    {
        var total = 0;
        for (var type = 0; type < TypeCount; type++) total += GetListenerCount((NotificationType)type);
        return total;
    }

    /// <summary>Logs how many listeners each notification type has.</summary>
    /// <returns>The number of listeners for each notification type.</returns>
    public static int[] OutputNumOfListeners()
    {
        var counts = new int[TypeCount];
        for (var type = 0; type < TypeCount; type++)
        {
            counts[type] = GetListenerCount((NotificationType)type);
            HxDebug.LogSF("Delegates for notification {0}: {1}", (NotificationType)type, counts[type]);
        }

        HxDebug.LogSF("NotificationCenter total delegates count: {0}", GetTotalListenersCount());
        return counts;
    }

    /// <summary>Logs the ids of the listeners that were added with an id and not removed since.</summary>
    public static void OutputPendingIds(bool clear)
    {
        foreach (var id in Ids) HxDebug.Log(id);
        if (clear) Ids.Clear();
    }

    public static void Reset_USE_ONLY_FOR_UNIT_TESTS() => _listeners = new OnNotificationDelegate?[TypeCount];
}
