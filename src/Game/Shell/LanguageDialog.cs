namespace Faceoff.GameCore.Shell;

/// <summary>Lets the player choose the language among the flags of those that there are.</summary>
public sealed class LanguageDialog : Dialog
{
    /// <summary>One for each language, in the order of <see cref="LanguageManager.SupportedLanguages"/>.</summary>
    public LanguageIcon[] icons { get; set; } = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        ScreenBase.RegisterToCallBck(TransitionStatus.TransitionIn, MarkCurrent);
    }

    private void MarkCurrent()
    {
        foreach (var (icon, language) in icons.Zip(LanguageManager.SupportedLanguages)) icon.Initialise(language.isoCode);
    }
}
