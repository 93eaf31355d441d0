using System.Collections;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Runs routines and tweens for classes that have no scene object, or whose routines must go on when their object is switched off. The runner survives all
/// scene changes.
/// </summary>
public sealed class CoroutineRunner : Component
{
    private static CoroutineRunner? _coroutineRunner;

    public static CoroutineRunner Instance =>
        _coroutineRunner is { IsOfThisRun: true } ? _coroutineRunner : _coroutineRunner = new SceneObject("CoroutineRunner").Add<CoroutineRunner>();

    public static Routine RunCoroutine(IEnumerator routine) => Instance.StartRoutine(routine)!;

    public static void HaltCoroutine(Routine handle) => handle.Stop();
}
