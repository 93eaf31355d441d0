namespace Faceoff.GameCore.TableView;

/// <summary>The local player's fan of action cards.</summary>
public sealed partial class ActionCardsMenu : Component
{
    /// <summary>The card that is being played, anybody's.</summary>
    public static ActionCardView? ActiveCard { get; set; }

    public static bool IsActionCardInProgress => ActiveCard is not null;
}
