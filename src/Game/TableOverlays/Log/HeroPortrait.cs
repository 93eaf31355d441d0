using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A small still picture of a hero, for lists: unlike a bust, it costs nothing once it is drawn.</summary>
public sealed class HeroPortrait : Component
{
    private BustPicture? picture;
    private byte shown;

    /// <summary>Shows a hero; a number that is no hero's shows the dealer.</summary>
    public void Show(byte hero)
    {
        if (picture is not null && shown == hero) return;
        picture?.Object.Destroy();
        shown = hero;
        var name = hero < (byte)Hero.MAX ? ((Hero)hero).ToString() : "Dealer";
        picture = new SceneObject(name, Object) { LocalPosition = AlignBust.localRingPosition with { Z = 0f } }
            .Add<BustPicture>(picture => (picture.Look, picture.Cut) = (HeroLook.Of(name), null));
    }
}
