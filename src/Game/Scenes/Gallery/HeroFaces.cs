/*
 * Makes a page for each hero and one for the dealer, with one bust per entry of
 * AlignBust.animations.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: all facial animations of a hero.</summary>
public sealed class HeroFaces(byte hero) : HeroExhibit
{
    /// <summary>
    /// Exhibit.All creates each page class without arguments, just to read its Pages.
    /// </summary>
    public HeroFaces()
        : this(0)
    {
    }

    public override string Name => "HeroFaces" + (hero < (byte)Hero.MAX ? ((Hero)hero).ToString() : "Dealer");

    public override float BestMoment => 0.8f;

    /// <summary>
    /// One more than the number of heroes, since the index MAX means the dealer.
    /// </summary>
    protected override IEnumerable<Exhibit> Pages => Enumerable.Range(0, (int)Hero.MAX + 1).Select(static hero => new HeroFaces((byte)hero));

    protected override void Show(UiRoot root)
    {
        for (var i = 0; i < AlignBust.animations.Length; i++)
        {
            var face = AlignBust.animations[i];
            var bust = AddSeat(root, hero, new(i % 5 * 260f - 520f, 225f - i / 5 * 240f), face, 0.95f);
            Repeat(bust, face);
        }
    }

    /// <summary>
    /// Waits until the bust is idle, plays the face and calls itself again, so the animation
    /// repeats without a loop that blocks.
    /// </summary>
    private static void Repeat(AlignBust bust, string face) => MyTween.WaitUntil(bust, () => !bust.isPlayingAnimation, () =>
    {
        bust.PlayAnimation(face);
        Repeat(bust, face);
    });
}
