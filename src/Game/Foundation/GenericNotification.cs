namespace Faceoff.GameCore.Foundation;

/// <summary>A message of a kind of its own, for those who pass records around without the <see cref="NotificationCenter"/>.</summary>
public sealed class GenericNotification<T>
    where T : struct, Enum
{
    public T type;
    public object? data;
}
