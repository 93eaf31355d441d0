namespace Faceoff.GameCore.Shell;

/// <summary>
/// What happened to a player who had dozed off at a table: one box at the bar tells all of it. If there is more to say, that box says it too.
/// </summary>
internal sealed class MissedNews : HxInstance<MissedNews>
{
    /// <summary>Until then somebody still counts what came back from the table, and it isn't all there.</summary>
    public const float UntilChipsAreHome = 1.5f;

    private const string Title = "timeUp.title";

    private string text = "";

    public bool IsAny => text.Length > 0;

    /// <param name="sentence">Ready to be shown.</param>
    public void Add(string sentence) => text = IsAny ? $"{text} {sentence}" : sentence;

    /// <summary>Has a box say first what was missed, if anything was.</summary>
    /// <param name="titleKey">Its title when it has only its own to say.</param>
    /// <param name="textKey">What it says.</param>
    public (string Title, string Text) TellWith(string titleKey, string textKey) =>
        IsAny ? (Title, $"{Take()}\n\n{World.Current.Localisation.Get(textKey)}") : (titleKey, textKey);

    /// <summary>Tells it in a box of its own, unless another has done so by then.</summary>
    public void TellAtBar() => MenuManager.WhenInMainMenu(() => MyTween.Wait(CoroutineRunner.Instance, UntilChipsAreHome, () => MenuManager.WhenInMainMenu(() =>
    {
        if (IsAny) ModalDialogInfo.Tell(Title, Take());
    })));

    private string Take()
    {
        var all = text;
        text = "";
        return all;
    }
}
