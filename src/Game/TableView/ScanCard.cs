using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>The light that sweeps over a card when a player looks through it: a scanning line, and the area that it has not passed yet.</summary>
public sealed class ScanCard
{
    private float range;
    private UiTexture scanLineUITexture = null!;

    /// <summary>The area of the card that the scanning line has not passed yet.</summary>
    public UiSprite scanCard { get; set; } = null!;

    public SceneObject scanLine { get; set; } = null!;

    /// <summary>The scanning line's height on the card at the end (X) and the start (Y).</summary>
    public Vector2 minMaxTravel { get; set; } = new(-62f, 62f);

    /// <summary>The share of the card's height over which the scanning line fades out at the end.</summary>
    public float alphaChange { get; set; } = 0.2f;

    public void Init()
    {
        range = minMaxTravel.Y - minMaxTravel.X;
        scanLineUITexture = scanLine.Require<UiTexture>();
        SetActive(false);
    }

    public void SetActive(bool value) => scanCard.Object.IsActive = value;

    /// <param name="amount">The part of the card that is still to be scanned, from 1 to 0.</param>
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
