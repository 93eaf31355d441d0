namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card whose owner picks among the cards of a fan. The local player picks from a large fan before the blurred table; what anybody else
/// picks from lies small before that seat, so that everybody sees it. There is one such choice at a time at the table.
/// </summary>
public abstract class ActionCardWithLocalSelection(CardType? kind = null) : ActionCard(kind)
{
    /// <summary>The cards that can be picked now.</summary>
    private static IReadOnlyList<CardViewBase> tempBackupList = [];

    private static CardsFan? tempFan;
    private static CardsFan? chooseCardsMiniFan;

    /// <summary>The fan in which the local player picks.</summary>
    public static CardsFan TempFan
    {
        get
        {
            if (tempFan is { IsAlive: true } && tempFan.World == World.Current) return tempFan;
            return tempFan = new SceneObject("TempFan").Add<CardsFan>();
        }
    }

    /// <summary>The fan whose cards are picked from. They go back there.</summary>
    public static CardsFan? PrimaryFan { get; set; }

    public static bool AffectOnlyOpponentViewCheck => IsLocalPlayerPlaying;

    public static void SetupPrimaryFan(CardsFan primaryFan) => PrimaryFan = primaryFan;

    /// <summary>Whether this card is one of those that can be picked now.</summary>
    public static bool BackupListContains(CardViewBase cardView) => tempBackupList.Contains(cardView);

    public static void SetupMiniFan()
    {
        if (!AffectOnlyOpponentViewCheck) chooseCardsMiniFan = Game.CurrentPlayerAvatar.chooseCardsFan;
    }

    /// <summary>The small fan, unless the local player picks.</summary>
    public static CardsFan? TryGetMiniFan() => AffectOnlyOpponentViewCheck ? null : chooseCardsMiniFan;

    public static void MiniFanReset() => TryGetMiniFan()?.Reset(showAnimation: true);

    /// <summary>Lays the cards out to be picked from.</summary>
    public static void SwapPrimaryFanToChooseCardsFan()
    {
        SwapPrimaryFanToTemporaryFan();
        SwapPrimaryFanToChoosCardsMiniFan();
    }

    public static void SwapPrimaryFanToTemporaryFan()
    {
        if (!AffectOnlyOpponentViewCheck) return;
        TempFan.Clone(PrimaryFan!);
        TempFan.dynamicDistribution = true;
        PrimaryFan!.SwapAllCradsToAnotherFan(TempFan);
        TempFan.Expand();
        NotificationCenter.Post(NotificationType.BlurGame);
        tempBackupList = TempFan.cards;
    }

    public static void SwapPrimaryFanToChoosCardsMiniFan()
    {
        if (TryGetMiniFan() is not { } fan) return;
        PrimaryFan!.SwapAllCradsToAnotherFan(fan);
        tempBackupList = fan.cards;
    }

    /// <summary>Puts what is left of them back where they were.</summary>
    public static void SwapChooseCardsFanToPrimaryFan()
    {
        SwapTemporaryFanToPrimaryFan();
        SwapCardsMiniFanToPrimaryrFan();
        tempBackupList = [];
    }

    public static void SwapTemporaryFanToPrimaryFan()
    {
        if (!AffectOnlyOpponentViewCheck) return;
        TempFan.SwapAllCradsToAnotherFan(PrimaryFan!);
        PrimaryFan!.Contract();
        NotificationCenter.Post(NotificationType.UnblurGame);
    }

    public static void SwapCardsMiniFanToPrimaryrFan() => TryGetMiniFan()?.SwapAllCradsToAnotherFan(PrimaryFan!);

    public static CardViewBase[] GetCardsInMiniFan() => chooseCardsMiniFan?.cards.ToArray() ?? [];

    public static bool PlayerOwnsCardsInMiniFan() => chooseCardsMiniFan is { Count: > 0 } fan && fan[0].cardBase?.LocalSeatIndex == 0;

    /// <summary>Burns what nobody has picked.</summary>
    public static void BurnDeleteAndResetRemaningCardsInMiniFan()
    {
        if (TryGetMiniFan() is not { } fan) return;
        var burning = fan.Count;
        foreach (var card in fan.cards)
        {
            card.Burn(() =>
            {
                if (--burning == 0) fan.Reset(showAnimation: false);
            });
        }
    }
}
