namespace Faceoff.GameCore.Foundation;

/// <summary>A message with types of its own, for code that passes records around without the <see cref="NotificationCenter"/>.</summary>
public sealed class GenericNotification<T>
    where T : struct, Enum
{
    public T type;
    public object? data;
}
