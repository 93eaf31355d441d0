namespace Faceoff.GameCore.Shell;

/// <summary>
/// What happened to a player who had dozed off at a table: one box at the bar tells all of it.
/// </summary>
internal sealed class MissedNews : HxInstance<MissedNews>
{
    /// <summary>Until then somebody still counts what came back from the table, and it isn't all there.</summary>
    public const float UntilChipsAreHome = 1.5f;

    private string text = "";

    public bool IsAny => text.Length > 0;

    /// <param name="sentence">Ready to be shown.</param>
    public void Add(string sentence) => text = IsAny ? $"{text} {sentence}" : sentence;

    /// <summary>Tells it as soon as the player is there.</summary>
    public void TellAtBar() => MenuManager.WhenInMainMenu(() => MyTween.Wait(CoroutineRunner.Instance, UntilChipsAreHome, () => MenuManager.WhenInMainMenu(Tell)));

    /// <summary>Tells it now, so that whatever else there is to say comes after it.</summary>
    public void Tell()
    {
        if (!IsAny) return;
        var all = text;
        text = "";
        ModalDialogInfo.Tell("timeUp.title", all);
    }
}
