namespace Faceoff.GameCore.Cards;

/// <content>The heroes' facial animations in reaction to a card.</content>
public abstract partial class ActionCard
{
    private const float EarliestReaction = 0.2f;
    private const float LatestReaction = 1f;

    public void LocalAvatarAnimatedReaction(string localAnimationName) => AvatarsAnimatedReactions(localAnimationName, null);

    public void OtherAvatarsAnimatedReaction(string othersAnimationName) => AvatarsAnimatedReactions(null, othersAnimationName);

    /// <summary>Plays one facial animation for the card's owner at once, and another for each other player a moment later.</summary>
    public void AvatarsAnimatedReactions(string? localAnimationName, string? othersAnimationName)
    {
        if (!string.IsNullOrEmpty(localAnimationName)) SpecificAvatarAnimatedReaction(LocalSeatIndex, localAnimationName, 0f);
        if (string.IsNullOrEmpty(othersAnimationName)) return;
        for (var seat = 0; seat < GameController.Instance.Table.GetPlayers().Count; seat++)
        {
            var delay = EarliestReaction + (World.Current.Random.NextSingle() * (LatestReaction - EarliestReaction));
            if (seat != LocalSeatIndex) SpecificAvatarAnimatedReaction(seat, othersAnimationName, delay);
        }
    }

    /// <summary>Shows for a moment, beside the owner's seat, what the owner has gained.</summary>
    /// <param name="key">The title's key. The amount's text has the same key plus ".amount".</param>
    /// <param name="amount">How much the owner has gained, such as the number of shots.</param>
    /// <param name="picture">The picture of what was gained.</param>
    protected void ShowAtOwner(string key, int amount, TitledChip.Picture picture)
    {
        var texts = World.Current.Localisation;
        ChipManager.Instance.ShowAtSeat(Game.avatars[LocalSeatIndex], texts.Get(key), texts.Format(key + ".amount", amount), picture);
    }

    public void SpecificAvatarAnimatedReaction(int seatIndex, string AnimationName, float delay)
    {
        if (!GameController.Instance.Table[seatIndex].IsInHand) return;
        var avatar = GameController.Instance.avatars[seatIndex];
        if (delay <= 0f) avatar.PlayFaceAnimation(AnimationName);
        else MyTween.Wait(avatar, delay, () => avatar.PlayFaceAnimation(AnimationName));
    }
}
