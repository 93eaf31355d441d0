using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>The corner of a covered card that a player lifts to look at it: rank and suit show, and nothing else.</summary>
public sealed class CardCorner : Component
{
    /// <summary>How far the fold lies from the card's corner.</summary>
    private const float Depth = 74f;

    private const float TimeToLift = 0.35f;
    private const float LineWidth = 2.5f;

    /// <summary>The card's corners are round, and its outline is a line, too.</summary>
    private const float Margin = 8f;

    private int animationId = -1;

    /// <summary>Lets the face through on one side of the fold.</summary>
    public UiPanel window { get; set; } = null!;

    public UiSprite face { get; set; } = null!;

    /// <summary>The line between the face and the back.</summary>
    public UiTexture fold { get; set; } = null!;

    public void Lift(CardBase card, Action? onComplete)
    {
        if (card is Card playingCard) face.SpriteName = playingCard.FaceSpriteName;
        Object.IsActive = true;
        Fold(0f, Depth, TimeToLift, onComplete);
    }

    public void Lay(float time, Action onComplete) => Fold(Depth, 0f, time, () =>
    {
        Object.IsActive = false;
        onComplete();
    });

    private void Fold(float from, float to, float time, Action? onComplete)
    {
        MyTween.StopAnimation(this, animationId);
        animationId = MyTween.ValueTo(
            this, from, to, time, ShowUpTo, ease: MyTween.Ease.OutCubic, onComplete: onComplete);
        if (animationId < 0) onComplete?.Invoke();
    }

    /// <summary>The window is turned so that its lower edge is the fold.</summary>
    private void ShowUpTo(float depth)
    {
        window.ClipCenter = new(0f, window.Height / 2f - depth);
        fold.Object.LocalPosition = new(0f, LineWidth / 2f - depth, 0f);
        fold.Size = new(MathF.Max(0f, 2f * (depth - Margin)), LineWidth);
    }
}
