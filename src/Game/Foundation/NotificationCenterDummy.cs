namespace Faceoff.GameCore.Foundation;

/// <summary>Marks the scene object that represents the message bus. The component has no function.</summary>
public sealed class NotificationCenterDummy : Component;
