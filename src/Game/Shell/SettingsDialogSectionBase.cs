using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// A section of <see cref="SettingsDialog"/>: a header, and a drawer with settings that opens below it. The dialog forwards its own callbacks, such as
/// OnEnable, to each section.
/// </summary>
public abstract class SettingsDialogSectionBase
{
    private static readonly Quaternion Down = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2f);

    private Routine? turning;

    public UIAccordionDrawer accordionDrawer { get; set; } = null!;

    /// <summary>The arrow on the section's header, which points down while the section is open.</summary>
    public UiSprite accordionSpinner { get; set; } = null!;

    protected SettingsDialog settings { get; private set; } = null!;

    /// <summary>Whether a setting is on, as all are until the player switches them off.</summary>
    internal static bool IsOn(string key) => HxPrefs.Instance.GetInt(key, 1) == 1;

    public virtual void OnCreate(SettingsDialog settings)
    {
        this.settings = settings;
        accordionDrawer.onOpen += OnAccordionOpen;
        accordionDrawer.onClose += OnAccordionClose;
    }

    public virtual void OnStart() { }

    public virtual void OnEnable() { }

    public virtual void OnUpdate() { }

    public virtual void OnDisable() { }

    protected virtual void OnAccordionOpen(bool immediate) => Turn(Down, immediate);

    protected virtual void OnAccordionClose(bool immediate) => Turn(Quaternion.Identity, immediate);

    private void Turn(Quaternion rotation, bool immediate)
    {
        turning?.Stop();
        if (immediate) accordionSpinner.Object.LocalRotation = rotation;
        else turning = settings.StartRoutine(Motion.RotateTo(accordionSpinner, rotation, UIAccordion.animationTime, MyTween.CoordinateSystem.Local));
    }
}
