using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: all heroes and the dealer, as large as at the table.</summary>
public sealed class Heroes : HeroExhibit
{
    protected override void Show(UiRoot root)
    {
        for (byte hero = 0; hero <= (byte)Hero.MAX; hero++)
        {
            var place = new Vector2(hero % 6 * 215f - 538f, 225f - hero / 6 * 240f);
            AddSeat(root, hero, place, hero == (byte)Hero.MAX ? "Dealer" : ((Hero)hero).ToString(), 0.95f);
        }
    }
}
