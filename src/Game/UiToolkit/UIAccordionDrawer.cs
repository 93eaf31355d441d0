using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// The part of an accordion below one of its headers. Only the content inside the panel's clipping window is visible. The content never moves: when the
/// drawer opens, the window slides down over it.
/// </summary>
public sealed class UIAccordionDrawer : Component
{
    private readonly List<UIAccordionElement> elements = [];
    private UiPanel panel = null!;
    private Routine? movement;
    private float closedCentreY;

    /// <summary>Called when the accordion drawer begins to open. The argument is true if the drawer opens without an animation.</summary>
    public Action<bool>? onOpen { get; set; }

    /// <summary>Called when the accordion drawer begins to close. The argument is true if the drawer closes without an animation.</summary>
    public Action<bool>? onClose { get; set; }

    /// <summary>Whether the drawer is open or opening.</summary>
    public bool IsOpen { get; private set; }

    public bool IsMoving => movement is { IsRunning: true };

    public float OpenSizeY
    {
        get
        {
            var size = 0f;
            foreach (var element in elements) size += element.Object.IsActive ? element.SizeY : 0f;
            return size;
        }
    }

    public float OpenCentreY => closedCentreY - OpenSizeY;

    public float SizeY => IsOpen ? OpenSizeY : 0f;

    public void ToggleOpen(bool immediate, Action? onStart, Action? onUpdate, Action? onComplete)
    {
        if (IsOpen) Close(immediate, onStart, onUpdate, onComplete);
        else Open(immediate, onStart, onUpdate, onComplete);
    }

    public void Open(bool immediate, Action? onStart, Action? onUpdate, Action? onComplete)
    {
        // The content may have changed while the drawer was closed.
        RepositionChildren();
        IsOpen = panel.Enabled = true;
        onStart?.Invoke();
        MoveWindow(OpenCentreY, immediate, onUpdate, onComplete);
        onOpen?.Invoke(immediate);
    }

    public void Close(bool immediate, Action? onStart, Action? onUpdate, Action? onComplete)
    {
        IsOpen = false;
        onStart?.Invoke();
        MoveWindow(closedCentreY, immediate, onUpdate, () =>
        {
            panel.Enabled = false;
            onComplete?.Invoke();
        });
        onClose?.Invoke(immediate);
    }

    /// <summary>Places the accordion drawer's active elements one below another.</summary>
    public void RepositionChildren()
    {
        var y = 0f;
        foreach (var element in elements)
        {
            if (!element.Object.IsActive) continue;
            element.Object.LocalPosition = new(0f, y, 0f);
            y -= element.SizeY;
        }

        FitWindow();
    }

    protected override void OnCreate()
    {
        panel = Object.Require<UiPanel>();
        panel.Enabled = false;
        Object.CollectAll(elements, below: true, includeInactive: true);
        elements.RemoveAll(element => element.Object == Object);
        RepositionChildren();
    }

    /// <summary>Makes the clipping window as high as the accordion drawer's content, and places it unless it is moving.</summary>
    private void FitWindow()
    {
        panel.Height = OpenSizeY;
        closedCentreY = OpenSizeY / 2f;
        if (!IsMoving) panel.ClipCenter = panel.ClipCenter with { Y = IsOpen ? OpenCentreY : closedCentreY };
    }

    private void MoveWindow(float centreY, bool immediate, Action? onUpdate, Action? onComplete)
    {
        movement?.Stop();
        if (immediate)
        {
            panel.ClipCenter = panel.ClipCenter with { Y = centreY };
            onComplete?.Invoke();
            return;
        }

        movement = StartRoutine(Move());

        IEnumerator Move()
        {
            yield return Motion.ValueTo(panel.ClipCenter.Y, centreY, UIAccordion.animationTime, y =>
            {
                panel.ClipCenter = panel.ClipCenter with { Y = y };
                onUpdate?.Invoke();
            });
            onComplete?.Invoke();
        }
    }
}
