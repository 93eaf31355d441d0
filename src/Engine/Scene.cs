namespace Faceoff.Engine;

/// <summary>
/// A place of the game as code: its builder fills the scene's root object bit by bit, yielding how far it has come (0 to 1) whenever a
/// frame may pass in between.
/// </summary>
public sealed record Scene(string Name, Func<SceneObject, IEnumerable<float>> Build);
