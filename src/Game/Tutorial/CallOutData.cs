using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>A panel on which the dealer explains something to a new player. While he speaks, the text appears letter by letter.</summary>
public sealed class CallOutData : Component
{
    private const float PopTime = 0.25f;
    private const float PopScale = 0.8f;

    public UiLabel title { get; set; } = null!;
    public UiLabel text { get; set; } = null!;

    /// <summary>The button that the player presses after reading the dealer's text.</summary>
    public UiButton button { get; set; } = null!;

    public SpeakingDealer dealer { get; set; } = null!;

    /// <summary>The scale of the dealer's panel; 1 is its size on a wide screen.</summary>
    public float Scale { get; set; } = 1f;

    /// <summary>Whether the player has pressed the panel's button since the current text was shown.</summary>
    public bool IsButtonHit { get; private set; }

    /// <summary>Shows the panel with a new text.</summary>
    /// <param name="newTitle">The title in the player's language.</param>
    /// <param name="newText">The text in the player's language.</param>
    /// <param name="onSaid">Called when all of the text shows.</param>
    public void Show(string newTitle, string newText, Action? onSaid = null)
    {
        // Hiding the panel stops the previous text if it is still appearing.
        Hide();
        // Ignore the second half of a double click: it would confirm the dealer's new text unread.
        World.Router.TakeForNew(button.Object);
        (title.Text, text.Text, IsButtonHit) = ("", "", false);
        (Object.LocalScale, Object.IsActive, dealer.IsSpeaking) = (new(Scale), true, true);
        MyTween.ScaleFrom(this, new(PopScale * Scale), PopTime, ease: MyTween.Ease.OutBack);
        StartRoutine(TextEffects.RevealTextCoroutine(title, newTitle));
        StartRoutine(TextEffects.RevealTextCoroutine(text, newText, () =>
        {
            dealer.IsSpeaking = false;
            onSaid?.Invoke();
        }));
    }

    public void Hide() => Object.IsActive = false;

    public void OnButtonHit() => IsButtonHit = true;

    /// <summary>Keeps the dealer's panel in front of the blurred game, unless a message box covers it.</summary>
    protected override void OnLateUpdate() => FTUEManager.Instance.KeepLit(Object, Layer.Game);
}
