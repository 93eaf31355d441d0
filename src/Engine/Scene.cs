namespace Faceoff.Engine;

/// <summary>
/// A scene of the game, built by code. The builder adds objects below the scene's root. Between its steps, it returns its progress (0 to 1), and a
/// frame may pass.
/// </summary>
public sealed record Scene(string Name, Func<SceneObject, IEnumerable<float>> Build);
