using System.Collections;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows whole hands side by side in front of the table, from which the local player chooses one.</summary>
public sealed class HandsChooser : Component
{
    private const int Space = 200;

    private CardsFan[] fans = [];

    /// <summary>The card fan whose settings are copied to each hand on offer.</summary>
    public CardsFan template { get; set; } = null!;

    public int Count => fans.Length;

    public void SetNumHands(int numHands)
    {
        fans = new CardsFan[numHands];
        for (var i = 0; i < numHands; i++)
        {
            fans[i] = new SceneObject("Hand", Object).Add<CardsFan>();
            fans[i].Clone(template);
            fans[i].Object.LocalPosition = new(Space * (i - ((numHands - 1) / 2f)), 0f, 0f);
        }
    }

    public CardsFan GetFan(int index) => fans[index];

    /// <summary>Removes the hands to choose from.</summary>
    /// <param name="exceptHandIndex">The hand whose cards are kept, as they move elsewhere; -1 for none.</param>
    public void Clear(int exceptHandIndex = -1)
    {
        for (var i = 0; i < fans.Length; i++)
        {
            if (i != exceptHandIndex) fans[i].Reset(showAnimation: true);
            StartRoutine(PutAway(fans[i].Object));
        }

        fans = [];
    }

    /// <summary>Destroys a hand's object once all its cards have left it.</summary>
    private static IEnumerator PutAway(SceneObject hand)
    {
        while (hand.GetInChildren<CardViewBase>(includeInactive: true) is not null) yield return null;
        hand.Destroy();
    }
}
