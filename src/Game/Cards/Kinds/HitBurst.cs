/*
 * Puts a burst picture on its own panel at the hero's home position, hidden until `IsShown` is
 * set, so that `GatlingGunAnimation` can make it flicker.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The burst behind a hero who is hit. Dispose removes the burst.</summary>
public sealed class HitBurst : IDisposable
{
    private const float Size = 0.76f;

    /// <summary>
    /// One layer below the seats, which keeps the burst behind the hero.
    /// </summary>
    private readonly UiPanel panel = TableParts.Panel(ActionCardsAnimationManager.Instance.Object, "Burst", TableParts.Seats - 1);

    public HitBurst(TableAvatar victim)
    {
        (panel.Object.Position, panel.Object.LocalScale) = (victim.HeroHome, new(Size));
        Parts.Sprite(panel.Object, "hit-burst", default);
        IsShown = false;
    }

    public bool IsShown
    {
        set => panel.Object.IsActive = value;
    }

    public void Dispose()
    {
        if (panel.IsAlive) panel.Object.Destroy();
    }
}
