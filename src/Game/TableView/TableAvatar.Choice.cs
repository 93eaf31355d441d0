namespace Faceoff.GameCore.TableView;

/// <content>Whether a card or ability can be aimed at the seat, and what a tap on its hero does.</content>
public sealed partial class TableAvatar
{
    private const float SelectPitchVariation = 0.1f;

    /// <summary>What the player of a seat needs for each kind of choice, besides playing for the pot.</summary>
    private static readonly (NotificationType Request, Predicate<Player> Suits)[] Choices =
    [
        (NotificationType.AllowPlayerToChooseAnotherPlayer, static _ => true),
        (NotificationType.AllowPlayerToChooseAnotherPlayerWithChips, static player => player.ChipStack > 0),
        (NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCards, static player => player.actionCards.Count > 0),
        (NotificationType.AllowPlayerToChooseAnotherPlayerWithDeployedSecretCards, static player => player.deployedSecretCards.Count > 0),
        (NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCardsAndDeployedSecretCards,
            static player => player.actionCards.Count + player.deployedSecretCards.Count > 0),
        (NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, static player => !player.CannotUseActionCardsForBettingRound),
    ];

    /// <summary>The local player can pick this seat: its hero stands before the table with the others that will do.</summary>
    public bool IsSelectable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            playerSelectableHighlight.IsActive = value;
            heroTouch.Tapped = value || localSeatIndex == 0 ? OnClick : null;
            foreach (var fan in (CardsFan[])[tableCustomDeck.GetFan(), holeCardsFan, deployedSecretCards]) fan.CollidersEnabled = !value;
            GameController.Instance.avatarExpansionManager.Expand(value, this);
            if (value) wantedPoster.Pin();
            else wantedPoster.Drop();
        }
    }

    public void RemovePlayerSelectableHighlight() => IsSelectable = false;

    /// <summary>Draws attention to the seat.</summary>
    public void Highlight(bool value) => playerSelectableHighlight.IsActive = value;

    /// <summary>The hero was tapped: it is the one to be aimed at, or its player wants to use the ability.</summary>
    public void OnClick()
    {
        if (!canClick || ActionCard.CardBusy) return;
        if (!IsSelectable)
        {
            abilityButton.DoClick();
        }
        else if (!Player.IsPlaying)
        {
            HxDebug.LogError("Player no longer available. Probably they left.");
        }
        else
        {
            SimpleSoundManager.Play(CommonSounds.SELECT_PLAYER)?.SetRandomPitch(SelectPitchVariation);
            GameController.Instance.avatarExpansionManager.SelectedAvatarLocalSeatIndex = localSeatIndex;
            NotificationCenter.Post(NotificationType.ContractPlayers);
            NotificationCenter.Post(NotificationType.HideInstruction);
        }
    }

    private void ListenForChoices()
    {
        heroTouch.Tapped = localSeatIndex == 0 ? OnClick : null;
        foreach (var (request, suits) in Choices) this.Hear(request, note => OfferChoice(note, suits));
        this.Hear(NotificationType.ContractPlayers, _ => IsSelectable = false);
        this.Hear(NotificationType.CancelledAction, _ => IsSelectable = false);
        this.Hear(NotificationType.ReplayChosenPlayer, OnReplayChosenPlayer);
    }

    /// <summary>Somebody is to be chosen, by the player of the seat that the notification names, perhaps for a certain kind of card.</summary>
    private void OfferChoice(Notification note, Predicate<Player> suits)
    {
        var (owner, isPeek) = note.data is int[] ownerAndKind ? (ownerAndKind[0], ownerAndKind[1] == (int)CardType.Tell) : ((int)note.data!, false);
        if (!ExtraCheck.Basic(owner, Player) || !suits(Player)) return;
        // Who has seen one of a player's cards already can't be shown another.
        IsSelectable = !isPeek || !Player.OneOfTheHoleCardsIsVisibleToPlayer(owner);
    }

    /// <summary>A choice that was made on another client.</summary>
    private void OnReplayChosenPlayer(Notification note)
    {
        if (note.data is not int actorId || Player.ActorId != actorId) return;
        note.data = null;
        NotificationCenter.Post(NotificationType.SelectedPlayer, localSeatIndex);
    }
}
