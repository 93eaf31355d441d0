/*
 * Draws debug buttons that change the loaded player's chips, gold and XP, or post the info bar's
 * counted show and hide requests.
 */
namespace Faceoff.GameCore.MetaMenus;

/// <content>The debug page for chips, gold and XP.</content>
public sealed partial class Infobar
{
    /// <summary>
    /// 1,431,655,765, about two thirds of the largest int: one step of 100,000 more still fits.
    /// </summary>
    private const int VeryMuch = 0x55555555;

    private static readonly (string Text, int Xp)[] XpButtons =
        [("XP +5", 5), ("XP +10", 10), ("XP +50", 50), ("XP +100", 100), ("XP +10,000", 10000)];

    private void OnDebugView()
    {
        var gui = World.Gui;
        // The currencies are read as non-null below, so nothing is drawn until the player data has
        // loaded.
        if (!DebugViewManager.isExpanded || !IsLoaded) return;
        DrawCurrency(PlayerData.currency.chips!, "Chips", 100000);
        DrawCurrency(PlayerData.currency.gold!, "Gold", 10);
        gui.BeginRow();
        foreach (var (text, xp) in XpButtons)
        {
            if (gui.Button(text)) PlayerData.XpIncriment(xp);
        }

        gui.EndRow();
        gui.BeginRow();
        // Presses add up: after two of these, one press of "Hide infobar" leaves the bar visible.
        if (gui.Button("Show infobar")) NotificationCenter.Post(NotificationType.ShowInfoBar);
        if (gui.Button("Hide infobar")) NotificationCenter.Post(NotificationType.HideInfoBar);
        gui.EndRow();

        void DrawCurrency(AbstractValueData currency, string name, int step)
        {
            gui.BeginRow();
            if (gui.Button($"{name} -{step}")) currency.TryModifyVisualAndServer(-step);
            if (gui.Button($"{name} +{step}")) currency.TryModifyVisualAndServer(step);
            if (gui.Button($"{name}: very many")) currency.DebugSet(VeryMuch);
            gui.EndRow();
        }
    }
}
