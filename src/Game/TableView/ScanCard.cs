using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>A sweep of light over a card that somebody sees through: a line, and what it has still to pass.</summary>
public sealed class ScanCard
{
    private float range;
    private UiTexture scanLineUITexture = null!;

    /// <summary>The area that the line has not passed yet.</summary>
    public UiSprite scanCard { get; set; } = null!;

    public SceneObject scanLine { get; set; } = null!;

    /// <summary>The line's height at the end of the sweep and at its start.</summary>
    public Vector2 minMaxTravel { get; set; } = new(-62f, 62f);

    /// <summary>The part of the way on which the line fades.</summary>
    public float alphaChange { get; set; } = 0.2f;

    public void Init()
    {
        range = minMaxTravel.Y - minMaxTravel.X;
        scanLineUITexture = scanLine.Require<UiTexture>();
        SetActive(false);
    }

    public void SetActive(bool value) => scanCard.Object.IsActive = value;

    /// <param name="amount">From 1, nothing passed, to 0.</param>
    public void Scan(float amount)
    {
        scanCard.FillAmount = amount;
        MoveScanLine(amount);
    }

    private void MoveScanLine(float amount)
    {
        if (amount <= alphaChange) AlphaChange(amount);
        else if (amount >= 1f - alphaChange) AlphaChange(amount - 0.5f);
        scanLine.LocalPosition = scanLine.LocalPosition with { Y = minMaxTravel.X + (range * amount) };
    }
    private void AlphaChange(float amount) => scanLineUITexture.Alpha = amount / alphaChange;
}
