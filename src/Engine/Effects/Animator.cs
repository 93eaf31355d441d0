namespace Faceoff.Engine.Effects;

/// <summary>
/// Moves the parts of a prop by name: "GrabAnim" closes the glove. It writes after tweens and routines and before the picture, and only while
/// a clip plays; switched off, it leaves the parts to others and goes on later where it was.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, AnimationClip> clips = [];
    private readonly HashSet<string> conditions = [];
    private AnimationClip? clip;
    private float time;

    /// <summary>The name of the clip that played last, or still plays. None before the first.</summary>
    public string? CurrentState => clip?.Name;

    /// <summary>Whether the current clip has not come to its end.</summary>
    public bool IsPlaying { get; private set; }

    public Animator Add(AnimationClip newClip)
    {
        clips.Add(newClip.Name, newClip);
        return this;
    }

    /// <summary>Starts the clip of this name, from its beginning if it plays already.</summary>
    public void SetTrigger(string name)
    {
        if (clips.TryGetValue(name, out var next)) Play(next);
        else Log.Error($"{this} has no animation '{name}'", this);
    }

    /// <summary>Starts the clip of this name once the condition comes true, and ends it when it no longer is.</summary>
    public void SetBool(string name, bool value)
    {
        if (!(value ? conditions.Add(name) : conditions.Remove(name))) return;
        if (value) SetTrigger(name);
        else if (CurrentState == name && IsPlaying) End();
    }

    public bool GetBool(string name) => conditions.Contains(name);

    protected internal override void OnLateUpdate()
    {
        if (!IsPlaying) return;
        time += Clock.Delta;
        var isOver = time >= clip!.Length;
        if (isOver && clip.IsLooping && clip.Length > 0f) (time, isOver) = (time % clip.Length, false);
        clip.Show(time);
        if (isOver) End();
    }

    private void Play(AnimationClip next)
    {
        (clip, time, IsPlaying) = (next, 0f, true);
        next.Begin();
    }

    private void End()
    {
        IsPlaying = false;
        if (clip!.Next is { } next) SetTrigger(next);
    }
}
