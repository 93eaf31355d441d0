namespace Faceoff.GameCore.Backend;

public sealed partial class AnalyticsManager
{
    /// <summary>All events that can be recorded. The names must not change, as the records are analysed by them.</summary>
    public enum EventCode
    {
        screen_visit,
        level_start,
        level_complete,
        level_fail,
        level_quit,
        level_up,
        tutorial_start,
        tutorial_complete,
        push_notification_enable,
        push_notification_click,
        achievement_unlocked,
        user_signup,
        iap_transaction,
        item_acquired,
        item_spent,
        ad_start,
        ad_complete,
        ad_skip,
        post_ad_action,
        all_in,
        used_swindler_card,
        used_secret_card,
        used_hero_power,
        time_out,
        mission_unlocked,
        swindler_deck_edited,
        changed_hero,
        changed_icon,
        kaboom,
        tutorial_error,
    }
}
