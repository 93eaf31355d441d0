namespace Faceoff.GameCore.Foundation;

/// <summary>Marks the scene object that stands for the message bus; it does nothing itself.</summary>
public sealed class NotificationCenterDummy : Component;
