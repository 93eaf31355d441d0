using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Scrolls a line of text from right to left through a panel, again and again.</summary>
public sealed class Marquee : Component
{
    private Vector3 originalPos;
    private UiLabel label = null!;
    private float speed;

    /// <summary>The text's highest speed, in interface units a second.</summary>
    public float maxSpeed { get; set; } = 50f;

    /// <summary>The seconds before a new text begins to move.</summary>
    public float delay { get; set; } = 2f;

    public float timeToMaxSpeed { get; set; } = 2f;

    /// <summary>The width of the panel through which the text moves.</summary>
    public float panelWidth { get; set; } = 100f;

    public void SetData(string s)
    {
        speed = 0f;
        label.Text = s;
        Object.LocalPosition = originalPos;
        StopRoutines();
        StartRoutine(SpeedUp());

        IEnumerator SpeedUp()
        {
            yield return Wait.Seconds(delay);
            yield return Motion.ValueTo(0f, maxSpeed, timeToMaxSpeed, now => speed = now);
        }
    }

    protected override void OnCreate() => (originalPos, label) = (Object.LocalPosition, Object.Require<UiLabel>());

    protected override void OnUpdate()
    {
        if (speed == 0f) return;
        Object.LocalPosition -= new Vector3(speed * Clock.Delta, 0f, 0f);
        if (Object.LocalPosition.X < -label.PrintedSize.X - (panelWidth / 2f)) Object.LocalPosition = originalPos with { X = panelWidth };
    }
}
