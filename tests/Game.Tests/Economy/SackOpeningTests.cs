/*
 * Plays the opening of a rare sack and measures the times, places and turns of its parcels until
 * the prizes are taken. The tests wait with the PlayUntil below, which runs single frames and
 * returns the seconds that passed. The list parcelViews is empty until the sack bursts and is
 * empty again when all prizes are taken, so its length marks both moments.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>What the player sees when a sack is opened.</summary>
public class SackOpeningTests() : ExhibitRun(new Sacks(RarityType.Rare))
{
    private const int Radius = 150;

    [Fact]
    public void A_sack_swells_bursts_and_lets_its_parcels_land_in_a_circle()
    {
        using var film = Film("sack", 12);
        var sack = MenuSack();
        // The swelling is the zero point for the times below: the burst follows after 0.8 seconds,
        // and the button 1.5 seconds after the burst.
        PlayUntil(() => sack.sackSprite.Object.LocalScale.X > 1f);
        Assert.Equal(0.8f, PlayUntil(() => sack.parcelViews.Length > 0), 0.1f);
        var done = World.Find<SackStage>()!.openPrizesDoneButton;
        Assert.Equal(1.5f, PlayUntil(() => done.CurrentState == TransitionStatus.TransitionIn), 0.1f);

        Play(10);
        for (var i = 0; i < sack.parcelViews.Length; i++)
        {
            // SinCos returns the sine first, hence y before x. Five parcels share the circle in
            // steps of 72 degrees, so the first lies at 22.5 and the second at 94.5.
            var (y, x) = MathF.SinCos(float.DegreesToRadians(22.5f + 72f * i));
            Assert.Equal(0f, Vector3.Distance(new Vector3(x, y, 0f) * Radius, sack.parcelViews[i].Object.LocalPosition), 0.01f);
        }
    }

    [Fact]
    public void A_barrel_turns_three_times_on_its_way()
    {
        var sack = MenuSack();
        PlayUntil(() => sack.parcelViews.Length > 0);
        var parcel = sack.parcelViews[0];
        var (angle, turned) = (0f, 0f);
        PlayUntil(() =>
        {
            var next = parcel.barrel.Object.LocalAngles.Z;
            // The remainder gives the shorter way round, so a step from 350 to 10 degrees counts
            // as 20 and not 340. This holds as long as the barrel turns less than half a circle in
            // a frame.
            turned += MathF.Abs(MathF.IEEERemainder(next - angle, 360f));
            angle = next;
            // The collider is switched on when the parcel can be touched, which ends the count.
            return parcel.boxCollider.Enabled;
        });
        Assert.Equal(3f, turned / 360f, 0.01f);
    }

    [Fact]
    public void Each_barrel_bursts_at_a_touch_and_each_prize_is_taken_with_another()
    {
        using var film = Film("prizes", 12);
        var sack = MenuSack();
        PlayUntil(() => sack.parcelViews.Length > 0);
        Play(100);
        // Copied, because the sack's own list is empty by the time the prizes are checked.
        ParcelView[] parcels = [.. sack.parcelViews];
        Touch(parcels);
        Assert.All(parcels, static parcel => Assert.True(parcel.IsOpen() && !parcel.IsRedeemed()));
        Play(60);
        Touch(parcels);
        PlayUntil(() => sack.parcelViews.Length == 0);
        Assert.All(parcels, static parcel => Assert.True(parcel.IsRedeemed()));
        Assert.Equal([(int)Hero.Granny], PlayerData.boughtHeroes);
        Assert.True(PlayerData.unlockCardsManager.Contains(CardType.GatlingGun));
    }

    [Fact]
    public void Nothing_is_offered_after_a_quick_hand_has_taken_it_all()
    {
        var sack = MenuSack();
        PlayUntil(() => sack.parcelViews.Length > 0);
        foreach (var parcel in sack.parcelViews) parcel.Open();
        // Wait, to take the last prize just before the button for all prizes would appear.
        Play(40);
        foreach (var parcel in sack.parcelViews) parcel.ForceRedeem();
        PlayUntil(() => sack.parcelViews.Length == 0);
        var done = World.FindAll<SackStage>(includeInactive: true).Single().openPrizesDoneButton;
        Assert.Equal(TransitionStatus.Hidden, done.CurrentState);
        Play(120);
        // Checked again two seconds' worth of frames later at 60 a second, because the button was
        // already due and could still appear after the last prize.
        Assert.Equal(TransitionStatus.Hidden, done.CurrentState);
    }

    private static SackView MenuSack() => Interface.Get<RarivorShop>().sackPanels[(int)RarityType.Rare].sackView;

    private void Touch(ParcelView[] parcels)
    {
        foreach (var parcel in parcels)
        {
            var place = PlaceOf(parcel.Object);
            Finger.Click(place.X, place.Y);
            Play(12);
        }
    }

    /// <returns>The seconds that it took.</returns>
    private float PlayUntil(Func<bool> hasHappened)
    {
        var start = World.Clock.Time;
        // The condition is tested before the first frame, so something that has already happened
        // takes 0 seconds. After 600 frames the test fails instead of running on forever.
        for (var frames = 0; !hasHappened(); frames++)
        {
            Assert.True(frames < 600, "Nothing happens");
            Play(1);
        }

        return (float)(World.Clock.Time - start);
    }
}
