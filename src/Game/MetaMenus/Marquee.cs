using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Runs a line of news from right to left through a panel that cuts it off at its edges, again and again.</summary>
public sealed class Marquee : Component
{
    private Vector3 originalPos;
    private UiLabel label = null!;
    private float speed;

    /// <summary>In units a second.</summary>
    public float maxSpeed { get; set; } = 50f;

    /// <summary>The seconds for which a new line can be read before it begins to move.</summary>
    public float delay { get; set; } = 2f;

    public float timeToMaxSpeed { get; set; } = 2f;

    /// <summary>The width of the visible part, around the middle of the parent.</summary>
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
