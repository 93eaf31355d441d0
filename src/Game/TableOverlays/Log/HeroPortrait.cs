using Faceoff.Engine.Ui;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A small picture of a hero for lists. Unlike an animated bust, the picture needs no processor time once it is drawn.</summary>
public sealed class HeroPortrait : Component
{
    private BustPicture? picture;
    private byte shown;

    /// <summary>The background, tinted in the hero's colour; null for none.</summary>
    public UiSprite? ground { get; set; }

    /// <summary>Whether the portrait is inside a ring, which clips the picture.</summary>
    public bool IsInRing { get; set; }

    /// <summary>Shows a hero; the dealer if no hero has this number.</summary>
    public void Show(byte hero)
    {
        if (picture is not null && shown == hero) return;
        Clear();
        shown = hero;
        if (ground is not null) ground.Color = HeroSelector.heroRingColors[Math.Min(hero, (byte)Hero.MAX)];
        var name = hero < (byte)Hero.MAX ? ((Hero)hero).ToString() : "Dealer";
        picture = new SceneObject(name, Object) { LocalPosition = AlignBust.localRingPosition with { Z = 0f } }.Add<BustPicture>(picture =>
        {
            picture.Look = HeroLook.Of(name);
            if (!IsInRing) picture.Cut = null;
        });
    }

    /// <summary>Removes the hero's picture, and frees its memory.</summary>
    public void Clear()
    {
        picture?.Object.Destroy();
        picture = null;
    }

    protected override void OnLateUpdate()
    {
        if (IsInRing && picture is not null) (picture.Ring.Origin, picture.Ring.Size) = (Object.Position, Object.Scale.Y / UiRoot.Scale);
    }
}
