using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Lights a hero who uses an ability: the table becomes dark, and a swinging lamp comes down.</summary>
public sealed class StageLight : Component
{
    private const float TimeToChange = 0.25f;
    private const float TimeToSettle = 1.6f;
    private const float SwingAngle = 5f;

    /// <summary>How far the lit lamp hangs below the screen's upper edge; <see cref="Raised"/> while it is off.</summary>
    private const float Hanging = 46f;
    private const float Raised = -120f;

    private Routine? swinging;
    private float light;

    public UiSprite Lamp { get; set; } = null!;

    public TableShade Shade { get; set; } = null!;

    /// <param name="view">The object that holds the table.</param>
    /// <param name="stage">Where the hero will stand.</param>
    public static void Build(SceneObject view, SceneObject stage)
    {
        var ground = TableParts.Panel(view, "Stage Light", TableParts.Beam - 1).Object;
        stage.Add<StageLight>(light =>
        {
            light.Shade = TableShade.Build(ground, TableParts.Beam - 2, Layer.Game);
            light.Lamp = Parts.Sprite(Parts.At(ground, "Lamp"), "stage-light", new(0f, Hanging - (UiRoot.ScreenHeight / 2f)));
        });
    }

    public void Shine(bool isOn)
    {
        Shade.IsShown = isOn;
        swinging?.Stop();
        swinging = StartRoutine(isOn ? SwingIn() : Change(0f));
    }

    /// <summary>Switches the lamp off, as an ability may have left it on at the last table.</summary>
    protected override void OnEnable()
    {
        Shade.InstantHide();
        Show(0f);
    }

    private IEnumerator SwingIn()
    {
        var place = Lamp.Object.Parent!;
        place.Position = place.Position with { X = Object.Position.X };
        yield return Change(1f);
        yield return Motion.ValueTo(0f, 1f, TimeToSettle, Swing);
    }

    private IEnumerator Change(float to) => Motion.ValueTo(light, to, TimeToChange, Show, MyTween.Ease.OutCubic);

    private void Show(float now)
    {
        light = now;
        Lamp.Alpha = now;
        var place = Lamp.Object.Parent!;
        place.LocalPosition = place.LocalPosition with { Y = (UiRoot.ScreenHeight / 2f) - float.Lerp(Raised, Hanging, now) };
        Swing(1f);
    }

    /// <summary>Swings the lamp from side to side, less each time.</summary>
    private void Swing(float part) =>
        Lamp.Object.Parent!.LocalAngles = new(0f, 0f, SwingAngle * (1f - part) * (1f - part) * MathF.Sin(part * 2f * MathF.Tau));
}
