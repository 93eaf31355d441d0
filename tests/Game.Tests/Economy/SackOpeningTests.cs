using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>What the player sees of a sack that is opened, frame by frame.</summary>
public class SackOpeningTests() : ExhibitRun(new Sacks(RarityType.Rare))
{
    [Fact]
    public void A_sack_bursts_and_its_parcels_land_in_a_circle()
    {
        using var film = Film("sack", 12);
        Play(250);
        var parcels = FindAll<ParcelView>();
        Assert.Equal(5, parcels.Count);
        foreach (var parcel in parcels)
        {
            Finger.Click(PlaceOf(parcel.Object).X, PlaceOf(parcel.Object).Y);
            Play(40);
        }

        Play(60);
        foreach (var parcel in parcels)
        {
            Finger.Click(PlaceOf(parcel.Object).X, PlaceOf(parcel.Object).Y);
            Play(30);
        }

        Play(60);
    }
}
