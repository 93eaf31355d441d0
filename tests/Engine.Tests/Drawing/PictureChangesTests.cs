using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Tests.Drawing;

/// <summary>What a frame changes must be painted anew, and what it leaves alone must not.</summary>
public class PictureChangesTests
{
    private const int Width = 640, Height = 320;

    private readonly PictureChanges changes = new();
    private readonly Surface wood = new(8, 8), felt = new(8, 8);
    private readonly DrawList picture = new();

    [Fact]
    public void A_picture_that_stands_still_is_painted_once()
    {
        Assert.Equal([(0, 0, Width, Height)], Show(0f));
        Assert.Empty(Show(0f));
        changes.Forget();
        Assert.Equal([(0, 0, Width, Height)], Show(0f));
    }

    [Fact]
    public void Something_that_moves_is_painted_where_it_was_and_where_it_is()
    {
        Show(0f);
        // A square 30 pixels wide moves 16 pixels to the right, so an area 46 pixels wide changes.
        Assert.Equal((321, 129, 46, 30), Assert.Single(Show(0.1f)));
        Assert.Equal([(337, 129, 30, 30), (521, 129, 30, 30)], Show(1.25f).Order());
    }

    [Fact]
    public void What_comes_or_goes_leaves_all_else_alone()
    {
        Show(0f);
        Assert.Equal((321, 129, 30, 30), Assert.Single(Show(0f, copies: 50)));
        Assert.Equal((321, 129, 30, 30), Assert.Single(Show(0f, copies: 1)));
    }

    [Fact]
    public void New_pixels_another_order_and_another_mask_show()
    {
        Show(0f);
        felt.MarkChanged();
        Assert.Single(Show(0f));
        Assert.Single(Show(0f, feltFirst: true));
        Assert.Single(Show(0f, mask: wood));
        Assert.Empty(Show(0f, mask: wood));
    }

    [Fact]
    public void What_a_blurred_camera_sees_changes_everywhere_or_not_at_all()
    {
        Show(0f, blur: 1f);
        Assert.Empty(Show(0f, blur: 1f));
        Assert.Equal([(0, 0, Width, Height)], Show(0.1f, blur: 1f));
    }

    [Fact]
    public void A_window_that_loses_its_picture_gets_all_of_the_next_one()
    {
        var forgetful = new PictureChanges { KeepsPicture = false };
        Show(forgetful, 0f);
        Assert.Empty(Show(forgetful, 0f));
        Assert.Equal([(0, 0, Width, Height)], Show(forgetful, 0.1f));
    }

    private (int, int, int, int)[] Show(float x, bool feltFirst = false, Surface? mask = null, float blur = 0f, int copies = 1) =>
        Show(changes, x, feltFirst, mask, blur, copies);

    /// <summary>Draws squares of felt and wood at <paramref name="x"/>, and returns the areas that must be painted.</summary>
    private (int, int, int, int)[] Show(PictureChanges seen, float x, bool feltFirst = false, Surface? mask = null, float blur = 0f, int copies = 1)
    {
        picture.Clear();
        picture.BeginPass(default, 1f, 2f, blur);
        Piece(wood, new(-1.9f, 0.8f));
        var place = new Vector2(x + 0.01f, 0.01f);
        if (feltFirst) Piece(felt, place, mask);
        Piece(wood, place);
        for (var i = 0; i < copies && !feltFirst; i++) Piece(felt, place, mask);
        Piece(wood, new(-1.9f, -0.9f));
        seen.Find(picture, Width, Height);
        return [.. seen.Areas.ToArray().Select(static area => (area.Left, area.Top, area.Width, area.Height))];
    }

    private void Piece(Surface texture, Vector2 corner, Surface? mask = null)
    {
        var (right, top) = (corner.X + 0.18f, corner.Y + 0.18f);
        picture.Quad(
            texture,
            new(new(corner.X, top, 0f), new(0f, 0f), Color32.White),
            new(new(right, top, 0f), new(1f, 0f), Color32.White),
            new(new(right, corner.Y, 0f), new(1f, 1f), Color32.White),
            new(new(corner, 0f), new(0f, 1f), Color32.White),
            mask);
    }
}
