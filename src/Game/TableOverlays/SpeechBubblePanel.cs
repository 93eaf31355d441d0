using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>What the player can say at the table: a button opens a panel with the speech bubbles that the player has chosen.</summary>
public sealed class SpeechBubblePanel : Component, IClickHandler
{
    private const float SilentAlpha = 0.5f;

    /// <summary>Seconds until the panel of speech bubbles closes while the pointer isn't on it.</summary>
    private const float TimeToChoose = 6f;

    private readonly List<SpeechBubble> bubbles = [];
    private float timeLeft;

    /// <summary>Opens and closes the panel of speech bubbles.</summary>
    public UiButton chatButton { get; set; } = null!;

    /// <summary>The button's panel, pale while the player has to wait before saying more.</summary>
    public UiPanel speechBubbleButton { get; set; } = null!;

    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>The background of the panel, on which the speech bubbles stand in rows.</summary>
    public UiSprite board { get; set; } = null!;

    private bool IsPointedAt
    {
        get
        {
            for (var pointedAt = World.Router.Hovered; pointedAt is not null; pointedAt = pointedAt.Parent)
            {
                if (pointedAt == board.Object) return true;
            }

            return false;
        }
    }

    /// <summary>Whether the panel of speech bubbles is open.</summary>
    public bool IsOpen => screenBase.IsUp;

    /// <summary>Opens the panel of speech bubbles, or closes it if it is already open.</summary>
    public void Show()
    {
        if (IsOpen) Hide();
        else if (SpeechBubble.CanSpawn) Open();
    }

    /// <summary>Closes the panel of speech bubbles after a click beside it.</summary>
    public void OnClick() => Hide();

    public void Hide()
    {
        if (!IsOpen) return;
        screenBase.Hide();
        if (StateManager.Instance.CurrentState == StateManager.State.PlayChat) StateManager.Instance.GotoPreviousState();
    }

    protected override void OnUpdate()
    {
        speechBubbleButton.Alpha = SpeechBubble.CanSpawn ? 1f : SilentAlpha;
        chatButton.KeyRole = IsOpen ? KeyRole.Close : KeyRole.None;
        if (!IsOpen) return;
        timeLeft = IsPointedAt ? TimeToChoose : timeLeft - Clock.Delta;
        if (timeLeft <= 0f) Hide();
    }

    /// <summary>Closes the panel of speech bubbles when the table is left.</summary>
    protected override void OnDisable() => screenBase.InstantHide();

    private void Open()
    {
        timeLeft = TimeToChoose;
        Fill(SpeechBubbleManager.IndexesActive);
        screenBase.Show();
        StateManager.Instance.CurrentState = StateManager.State.PlayChat;
    }

    /// <summary>Fills the panel at each opening, as the player may have chosen other speech bubbles.</summary>
    private void Fill(List<int> indexes)
    {
        foreach (var old in bubbles) old.Despawn();
        bubbles.Clear();
        var rows = (indexes.Count + SpeechBubblePanelLook.Columns - 1) / SpeechBubblePanelLook.Columns;
        var step = SpeechBubblePanelLook.StepFor(rows);
        board.Height = (rows * step) + SpeechBubblePanelLook.Margins;
        board.Object.LocalPosition = new(0f, board.Height / 2f, 0f);
        for (var i = 0; i < indexes.Count; i++)
        {
            var (row, column) = Math.DivRem(i, SpeechBubblePanelLook.Columns);
            var bubble = SpeechBubbleFactory.Create(indexes[i], board.Object);
            bubble.Object.LocalPosition = new(
                SpeechBubbleLook.Size.X * (column - ((SpeechBubblePanelLook.Columns - 1) / 2f)), step * (((rows - 1) / 2f) - row), 0f);
            bubbles.Add(bubble);
        }
    }
}
