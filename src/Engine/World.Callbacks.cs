namespace Faceoff.Engine;

/// <content>The components that are called in each frame.</content>
public sealed partial class World
{
    private readonly List<Component> newcomers = [];
    private readonly List<Component> updates = [];
    private readonly List<Component> fixedUpdates = [];
    private readonly List<Component> lateUpdates = [];
    private readonly List<Component> guis = [];

    /// <summary>Adds a new component to the lists for the callbacks that it overrides.</summary>
    internal void Register(Component component)
    {
        if ((component.Callbacks & Callbacks.Update) != 0) updates.Add(component);
        if ((component.Callbacks & Callbacks.FixedUpdate) != 0) fixedUpdates.Add(component);
        if ((component.Callbacks & Callbacks.LateUpdate) != 0) lateUpdates.Add(component);
        if ((component.Callbacks & Callbacks.Gui) != 0) guis.Add(component);
    }

    internal void AwaitStart(Component component)
    {
        if (component.Started || component.AwaitsStart) return;
        component.AwaitsStart = true;
        newcomers.Add(component);
    }

    /// <summary>Calls the components that exist now. Components that are added meanwhile wait for the next frame.</summary>
    private static void Call(List<Component> components, Action<Component> callback)
    {
        var count = components.Count;
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (component.Started && component.IsRunning) component.Guard(callback);
        }
    }

    private void StartNewcomers()
    {
        var count = newcomers.Count;
        var later = 0;
        for (var i = 0; i < count; i++)
        {
            var component = newcomers[i];
            if (component.CreatedIn == Clock.Frame)
            {
                newcomers[later++] = component;
                continue;
            }

            // The component leaves the list of those that wait for their start. If it is disabled now, it can join the list again when it is enabled.
            component.AwaitsStart = false;
            if (!component.IsRunning) continue;
            component.Started = true;
            component.Guard(static starting => starting.OnStart());
        }

        newcomers.RemoveRange(later, count - later);
    }

    private void ForgetRetired()
    {
        if (!anyRetired) return;
        anyRetired = false;
        foreach (var list in (ReadOnlySpan<List<Component>>)[updates, fixedUpdates, lateUpdates, guis])
        {
            list.RemoveAll(static component => !component.IsAlive);
        }
    }
}
