using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Animates the campfire that is painted on the background of outdoor tables, with flames and embers.</summary>
public sealed class Campfire : Component
{
    private const string Place = "bg_outdoors";

    private static readonly Vector2 Hearth = new(553f, 222f);

    private UiSprite room = null!;
    private SceneObject fire = null!;

    /// <summary>Adds flames to a painted fire. For a fire of another size than at the tables, scale the object.</summary>
    /// <param name="hearth">An object at the position of the painted firewood.</param>
    public static void Light(SceneObject hearth)
    {
        Burn(hearth, "Flames", "puff", static flames =>
        {
            (flames.Size, flames.Rate, flames.Life) = (new(26f, 8f), 11f, new(0.4f, 0.8f));
            (flames.Direction, flames.Speed, flames.Growth) = (new(80f, 100f), new(30f, 60f), new(15f, 2f));
            flames.Colors = [Color32.Parse("F5A63C"), Color32.Parse("E0662A"), Color32.Parse("FFE39A")];
        });
        Burn(hearth, "Embers", "spark", static embers =>
        {
            (embers.Size, embers.Rate, embers.Life) = (new(40f, 20f), 2.5f, new(1.2f, 2.4f));
            (embers.Direction, embers.Speed, embers.Growth) = (new(65f, 115f), new(30f, 60f), new(9f, 3f));
            embers.Colors = [Color32.Parse("F5CF78"), Color32.Parse("E57C4A")];
        });
    }

    protected override void OnCreate()
    {
        room = Object.Require<UiSprite>();
        var flames = TableParts.Panel(Object, "Campfire", room.Panel!.Depth + 1, Hearth);
        // Darken the campfire's flames as much as the background picture.
        flames.Alpha = 1f + MathF.Min(0f, room.Light);
        Light(fire = flames.Object);
    }

    protected override void OnUpdate() => fire.IsActive = room.SpriteName == Place;

    private static void Burn(SceneObject hearth, string name, string sprite, Action<UiParticles> setUp) => EffectTemplates.Swarm(hearth, name, sprite, swarm =>
    {
        (swarm.IsLooping, swarm.PlaysAtOnce, swarm.Capacity, swarm.Pace) = (true, true, 16, Pace.Slow);
        setUp(swarm);
    });
}
