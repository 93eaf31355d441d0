using System.Collections;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Gives new players what they need before their first game: a hero, and a name for the others to see.</summary>
public sealed class FTUEManagerMenuTutorialNewPlayer
{
    /// <summary>Runs at every start; whoever has it all already notices nothing.</summary>
    public IEnumerator NewPlayerCoroutine()
    {
        var menus = MenuManager.Instance;
        if (HeroBustManager.FavoriteHeroPref == Hero.UNKNOWN)
        {
            menus.heroBustManager.SetFavoriteHeroIfNotLocked(menus.heroBustManager.heroSelectorMenu.GetFirstAvailableHeroIndex());
            PlayerData.MarkAsChanged();
            PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
        }

        yield return Wait.Until(() => menus.heroBustManager.CurrentStatus == TransitionStatus.Showing);
        menus.connectDialog.ShowSetDisplayNameDialogIfEmpty();
    }
}
