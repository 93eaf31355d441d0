using System.Numerics;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.Scenes.Characters;

/// <summary>Builds the busts of the sixteen heroes and the dealer.</summary>
public static class HeroBusts
{
    /// <summary>How the names of each hero's sounds begin, by <see cref="Hero"/>; the dealer comes last.</summary>
    private static readonly string[] SoundNames =
    [
        "cowgirl", "scoutmale", "doctor", "soldier", "scoutfemale", "mayor", "hero", "gunslinger", "golddigger", "undertaker", "granny", "sheriff",
        "rarivor", "swindler", "cancangirl", "django", "dealer",
    ];

    private static readonly Hero[] Women = [Hero.Cowgirl, Hero.ScoutFemale, Hero.Granny, Hero.CanCanGirl];

    public static string SoundNameOf(Hero hero) => SoundNames[Math.Min((byte)hero, (byte)Hero.MAX)];

    public static void AddTo(Resources resources)
    {
        HeroLook.Prepare();
        for (var hero = Hero.Cowgirl; hero <= Hero.MAX; hero++)
        {
            var (who, name) = (hero, hero == Hero.MAX ? "Dealer" : hero.ToString());
            resources.AddTemplate(BustFactory.PathOf((byte)hero), new Template(name, root => Build(root, who, name)));
        }
    }

    private static void Build(SceneObject root, Hero hero, string name)
    {
        // Turn the bust to the player.
        root.LocalAngles = new(0f, 180f, 0f);
        var look = HeroLook.Of(name);
        var frame = new BustFrame(look, default);
        // Name this object after the hero: the log needs the name, and the root may be renamed.
        var body = new SceneObject(name, root);
        body.Add<BustAnimator>();
        Joint("tummy_joint", Vector2.Transform(default, frame.Body), new(-90f, 0f, 0f));
        Joint("head_joint", Vector2.Transform(default, frame.Head), new(0f, 0f, -28.48456f));
        Joint("joint3", Vector2.Transform(new(0f, look.Mouth.Y), frame.Head), new(0f, 180f, 0f));
        // At these angles the eyes look straight ahead.
        Joint("left_eye_joint", Vector2.Transform(new(look.Eyes.X, look.Eyes.Y), frame.Head), default).Angles = new(0f, 267.1f, 0f);
        Joint("right_eye_joint", Vector2.Transform(new(-look.Eyes.X, look.Eyes.Y), frame.Head), default).Angles = new(0f, 267.1f, 0f);
        new SceneObject("head", body).Add<BustPicture>(picture => picture.Look = look);

        root.Add<AlignBust>(bust =>
        {
            (bust.characterName, bust.isMale) = (SoundNameOf(hero), !Women.Contains(hero));
            // This far down, even the undertaker's hat is hidden.
            bust.yLocalTranslation = 230f;
            bust.offsetWorld = new(0f, BustFrame.Sole * Engine.Ui.UiRoot.Scale, 0f);
            bust.SetUp();
        });

        SceneObject Joint(string jointName, Vector2 place, Vector3 angles) =>
            new(jointName, body) { LocalPosition = new(-place.X, place.Y, 0f), LocalAngles = angles };
    }
}
