namespace Faceoff.GameCore.Foundation;

/// <summary>A message whose type can be any enumeration, for code that doesn't use the <see cref="NotificationCenter"/>.</summary>
public sealed class GenericNotification<T>
    where T : struct, Enum
{
    public T type;
    public object? data;
}
