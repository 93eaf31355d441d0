using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>A board on which the dealer explains something to a new player. He speaks while the text types itself out.</summary>
public sealed class CallOutData : Component
{
    private const float PopTime = 0.25f;
    private const float PopScale = 0.8f;

    public UiLabel title { get; set; } = null!;
    public UiLabel text { get; set; } = null!;

    /// <summary>The button by which the player says that the text is read.</summary>
    public UiButton button { get; set; } = null!;

    public SpeakingDealer dealer { get; set; } = null!;

    /// <summary>The board's scale; 1 is its size on a broad screen.</summary>
    public float Scale { get; set; } = 1f;

    /// <summary>Whether the player has pressed the button since the board came up.</summary>
    public bool IsButtonHit { get; private set; }

    /// <summary>Puts the board up, or writes something new on it.</summary>
    /// <param name="newTitle">In the player's language.</param>
    /// <param name="newText">In the player's language.</param>
    /// <param name="onSaid">Called when all of the text shows.</param>
    public void Show(string newTitle, string newText, Action? onSaid = null)
    {
        // Ends a text that is still being typed out.
        Hide();
        // The button is the same, but a double click on it must not confirm the new text as well.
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

    /// <summary>Blurs the board behind a message box, like everything else.</summary>
    protected override void OnLateUpdate() => FTUEManager.Instance.KeepLit(Object, Layer.Game);
}
