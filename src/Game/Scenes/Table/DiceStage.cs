using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the light around dice that are rolled for a card, and the two signs for a successful and a failed roll.</summary>
internal static class DiceStage
{
    public static void Build(SceneObject middle)
    {
        var light = TableParts.Panel(middle, "Light on the Dice", TableParts.PlayedCard - 1).Object;
        var rays = Parts.At(light, "Rays");
        rays.Add<LightRays>(static rays => (rays.Size, rays.Color) = (new Vector2(LightRays.Reach), Parts.Brass.WithAlpha(0.1f)));
        rays.Add<Turns>(static turns => turns.DegreesPerSecond = 6f);
        light.IsActive = false;

        var stamps = TableParts.Panel(middle, "Result of the Dice", TableParts.PlayedCard + 8).Object;
        middle.Add<DiceUI>(dice => (dice.light, dice.correct, dice.incorrect) = (light, Stamp("dice-correct"), Stamp("dice-incorrect")));
        light.SetLayerOfAll(Layer.UI);
        stamps.SetLayerOfAll(Layer.UI);

        UiSprite Stamp(string name)
        {
            var stamp = Parts.Sprite(stamps, name, default);
            stamp.Object.IsActive = false;
            return stamp;
        }
    }
}
