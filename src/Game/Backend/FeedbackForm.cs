using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Asks players once for their opinion of the game, and opens the web page for it.</summary>
public static class FeedbackForm
{
    private const string ViewedKey = "hasViewedFeedbackForm";

    /// <summary>Offers the feedback page until the player has opened it once.</summary>
    public static void ShowForm()
    {
        if (HxPrefs.Instance.GetInt(ViewedKey) == 1) return;
        _ = new ModalDialogInfo("feedbackForm.title", "feedbackForm.text", onOk: static () =>
        {
            Browser.OpenPage(GetUrlBasedOnCurrentLanguage());
            HxPrefs.Instance.SetInt(ViewedKey, 1);
        });
    }

    public static string GetUrlBasedOnCurrentLanguage() =>
        LanguageManager.GetCurrentLanguageStr() == "Italian" ? WebPages.FeedbackItalian : WebPages.FeedbackEnglish;
}
