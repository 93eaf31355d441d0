/*
 * Decides which changes of the top state count as a visit. TellChange calls RecordVisit after
 * posting the change, and the new state is judged against the last one remembered.
 */
namespace Faceoff.GameCore.Shell;

/// <content>Reports visits to screens to analytics. Coming back from the settings isn't a visit.</content>
public sealed partial class StateManager
{
    /// <summary>
    /// Also remembers states that were judged not to be a visit and so weren't sent.
    /// </summary>
    private State lastStateSentToAnalytics;

    private void RecordVisit()
    {
        var (now, last) = (CurrentState, lastStateSentToAnalytics);
        if (now == last) return;
        // True sends a visit, false only remembers the state, and null leaves the memory
        // untouched. From ShopOpen to DialogSettings and back, the return yields false.
        bool? isVisit = now switch
        {
            State.CardsViewerAction or State.CardsViewerAchievements or State.CardsViewerMissions or State.CardsViewerActionCardsBack
                or State.Leaderboard or State.DialogTutorialSelector or State.DialogHandRanks or State.PlayChat => true,
            State.HeroSelectorMenu => last is not (State.HeroSpeechBubbleMenu or State.DialogSettings),
            State.HeroSpeechBubbleMenu or State.DialogBuyChips or State.DialogBuyGold => last != State.DialogSettings,
            State.ShopBuy => last is not (State.ShopOpen or State.DialogSettings),
            State.ShopOpen => last is not (State.ShopBuy or State.DialogSettings),
            State.DialogSettings => last != State.DialogHandRanks,
            _ => null,
        };
        // Forgets the last screen, so that opening the same one again from the main menu counts
        // anew.
        if (now == State.MainMenu) lastStateSentToAnalytics = State.None;
        if (isVisit is null) return;
        lastStateSentToAnalytics = now;
        if (isVisit.Value) AnalyticsManager.Instance.ScreenVisit(now is State.ShopBuy or State.ShopOpen ? "Shop" : now.ToString());
    }
}
