/*
 * Checks that a sprite shows something from its first frames, although its pictures are drawn in
 * the background while the world runs. The constructor fills a temporary art folder and gives the
 * studio a cache of its own. A test then either lets steps wait for drawings through Studio.Waits,
 * or runs a Rehearsal to its end before the sprite is shown, and reads the colour in the middle of
 * the screen.
 */
using Faceoff.Engine.Art;
using Faceoff.Engine.Tests.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>What is seen on the first run, when no picture has been drawn yet.</summary>
public sealed class FirstLookTests : IDisposable
{
    private readonly ArtFolder art = new();
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    public FirstLookTests()
    {
        art.Write("things/quarters-pressed", ArtFolder.Quarters);
        world.Resources.AddFolder(art.Folder);
        world.Resources.Studio.CacheFolder = art.Cache;
    }

    private Studio Studio => world.Resources.Studio;

    public void Dispose()
    {
        // Drawing goes on outside the world's steps and may still use the folder, so the folder is
        // given up only once the studio is idle, or after three minutes.
        SpinWait.SpinUntil(() => !Studio.IsDrawing, TimeSpan.FromMinutes(3));
        art.Dispose();
    }

    [Fact]
    public void A_button_that_is_first_pressed_keeps_its_face_until_the_pressed_one_is_drawn()
    {
        var face = Show();
        // Only the first step waits for its drawing. The plain face is then ready, while the
        // pressed one is asked for without waiting.
        Studio.Waits = true;
        world.Step(0.1);
        Studio.Waits = false;
        face.SpriteName = "quarters-pressed";
        world.Step(0.1);
        Assert.NotNull(Canvas.TintAt(world, 0f, 0f));
    }

    [Fact]
    public void What_is_hidden_is_drawn_before_it_is_shown()
    {
        world.Step(0.1);
        var face = Show();
        face.Object.Add<UiButton>();
        face.Object.IsActive = false;
        var rehearsal = Rehearsal.Of(root);
        // MoveNext is called until it returns false. The world is not stepped meanwhile, so the
        // rehearsal must finish without frames.
        Assert.True(SpinWait.SpinUntil(() => !rehearsal.MoveNext(), TimeSpan.FromMinutes(3)));

        face.Object.IsActive = true;
        // The hidden sprite named only the plain picture, so the rehearsal must have found the
        // pressed one too.
        foreach (var sprite in (string[])["quarters", "quarters-pressed"])
        {
            face.SpriteName = sprite;
            world.Step(0.1);
            Assert.False(Studio.IsDrawing);
            Assert.NotNull(Canvas.TintAt(world, 0f, 0f));
        }

        // All art is already drawn for this window size.
        Assert.False(Rehearsal.Of(root).MoveNext());
    }

    [Fact]
    public void What_was_readied_smaller_is_coarse_at_first_but_there()
    {
        world.Step(0.1);
        var face = Show();
        face.Object.IsActive = false;
        var rehearsal = Rehearsal.Of(root);
        Assert.True(SpinWait.SpinUntil(() => !rehearsal.MoveNext(), TimeSpan.FromMinutes(3)));

        face.Object.LocalScale = new(3f);
        face.Object.IsActive = true;
        world.Step(0.1);
        Assert.NotNull(Canvas.TintAt(world, 0f, 0f));
    }

    [Fact]
    public void What_is_only_made_later_is_there_at_once()
    {
        world.Step(0.1);
        // The atlas is asked for, but no sprite uses it until the rehearsal is over.
        world.Resources.Atlas("Art/things");
        var rehearsal = Rehearsal.Of(root);
        Assert.True(SpinWait.SpinUntil(() => !rehearsal.MoveNext(), TimeSpan.FromMinutes(3)));
        Show();
        world.Step(0.1);
        Assert.NotNull(Canvas.TintAt(world, 0f, 0f));
    }

    /// <summary>
    /// At scale 1 the picture is drawn at 2.5, so scale 3 asks for 3 * 2.5 = 7.5. A passing sprite
    /// doesn't get that drawing even after three frames at this size.
    /// </summary>
    [Theory]
    [InlineData(false, "quarters@2.5", "quarters@7.5")]
    [InlineData(true, "quarters@2.5")]
    public void What_is_large_only_in_passing_is_not_drawn_for_that(bool isPassing, params string[] drawings)
    {
        var face = Show();
        face.IsPassing = isPassing;
        Studio.Waits = true;
        foreach (var size in (ReadOnlySpan<float>)[1f, 3f, 3f, 3f])
        {
            face.Object.LocalScale = new(size);
            world.Step(0.1);
        }

        Assert.Equal(drawings, Directory.EnumerateFiles(art.Cache, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
    }

    private UiSprite Show()
    {
        var face = new SceneObject("Face", root).Add<UiSprite>();
        (face.Atlas, face.SpriteName) = (world.Resources.Atlas("Art/things"), "quarters");
        return face;
    }
}
