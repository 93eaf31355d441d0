namespace Faceoff.GameCore.Shell;

/// <summary>Collects what happened to a player who didn't act in time, for one message in the main menu.</summary>
internal sealed class MissedNews : HxInstance<MissedNews>
{
    /// <summary>Seconds in the main menu until the chips from the table are back in the balance.</summary>
    public const float UntilChipsAreHome = 1.5f;

    private string text = "";

    public bool IsAny => text.Length > 0;

    /// <param name="sentence">The translated text, not its key.</param>
    public void Add(string sentence) => text = IsAny ? $"{text} {sentence}" : sentence;

    /// <summary>Tells the player in the main menu what happened at the table, once the table's chips are back in the balance.</summary>
    public void TellAtBar() => MenuManager.WhenInMainMenu(() => MyTween.Wait(CoroutineRunner.Instance, UntilChipsAreHome, () => MenuManager.WhenInMainMenu(Tell)));

    /// <summary>Tells the player at once, in one message, what happened at the table.</summary>
    public void Tell()
    {
        if (!IsAny) return;
        var all = text;
        text = "";
        ModalDialogInfo.Tell("timeUp.title", all);
    }
}
