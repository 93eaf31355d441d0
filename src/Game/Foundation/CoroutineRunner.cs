using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Hosts the routines and tweens of classes that have no scene object, or must not lose them when their object is switched off. It stays through all scene
/// changes.
/// </summary>
public sealed class CoroutineRunner : Component
{
    private static CoroutineRunner? _coroutineRunner;

    public static CoroutineRunner Instance =>
        _coroutineRunner is { IsOfThisRun: true } ? _coroutineRunner : _coroutineRunner = new SceneObject("CoroutineRunner").Add<CoroutineRunner>();

    public static Routine RunCoroutine(IEnumerator routine) => Instance.StartRoutine(routine)!;

    public static void HaltCoroutine(Routine handle) => handle.Stop();
}
