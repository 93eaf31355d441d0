/*
 * Checks which language results from a name, an ISO code or the machine's setting, and which
 * choices reach the ChangeOnServer callback. LanguageManager is static, so its callback outlives a
 * test and is set back to one that does nothing.
 */
using Faceoff.Engine.Device;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Shell;

public class LanguageManagerTests : GameRun
{
    public LanguageManagerTests() => GameAssets.AddTo(World.Resources);

    [Theory]
    [InlineData("ITALIAN", "Italian", "Annulla")]
    [InlineData("english", "English", "Cancel")]
    [InlineData("German", "English", "Cancel")]
    public void Other_languages_become_english(string wanted, string got, string cancel)
    {
        var during = "";
        NotificationCenter.AddListener(_ => during = LanguageManager.GetCurrentLanguageStr(), NotificationType.ChangedLanguage);
        LanguageManager.SetLanguage(wanted, changeLanguageOnServer: false);
        // Listeners run before the new language is in place: inside the notification the name
        // still reads "Unknown".
        Assert.Equal(("Unknown", got), (during, LanguageManager.GetCurrentLanguage().key));
        Assert.Equal(cancel, World.Localisation.Get("button.cancel"));
        Assert.Equal(wanted == "German", TakeLines(LogLevel.Log).Contains("Language German is not supported"));
    }

    [Fact]
    public void The_account_hears_only_of_the_players_choice()
    {
        var told = new List<string>();
        LanguageManager.ChangeOnServer = told.Add;
        // The new world's machine supplies the system language, which is read on the next line.
        _ = new World(new Machine { DataFolder = DataFolder, Language = "Italian" });
        LanguageManager.SetLanguageFromSystemLangauge(changeLanguageOnServer: false);
        Assert.Equal("IT", LanguageManager.GetCurrentLanguage().isoCode);
        LanguageManager.SetLanguageUsingIsoCode("gb", changeLanguageOnServer: true);
        // The system's choice was made with false and is missing here. Only the choice by "gb" is
        // reported, by its name and not its code.
        Assert.Equal(["English"], told);
        LanguageManager.ChangeOnServer = static _ => { };
    }
}
