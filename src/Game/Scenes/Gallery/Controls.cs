/*
 * Shows two sliders and three input fields on a sheet of paper, each in a different state: free or
 * stepped, empty, masked or selected.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: sliders and input fields.</summary>
public sealed class Controls : Exhibit
{
    protected override void Build(UiRoot root)
    {
        var paper = Parts.Sprite(root.Object, "panel-paper", Vector2.Zero, new(900f, 560f)).Object;
        var sum = Parts.Title(paper, "", new(0f, 200f), new(500f, 50f));
        var slider = Parts.Slider(paper, new(0f, 130f), 600f);
        // Added before Value is set, so that the assignment below can fill the empty title: 0.35
        // gives "RAISE 350".
        slider.Changed.Add(() => sum.Text = $"RAISE {slider.Value * 1000f:0}");
        slider.Value = 0.35f;
        Parts.Slider(paper, new(0f, 50f), 600f, steps: 6).Value = 1f;

        Parts.Field(paper, "Your name", new(0f, -40f), 500f);
        Parts.Field(paper, "Password", new(0f, -110f), 500f, isMasked: true).Text = "sundown";
        var story = Parts.Field(paper, "", new(0f, -180f), 500f);
        story.Text = "The quick brown fox jumps over the lazy sheriff";
        // The text above has 47 characters, which leaves room to type 13 more.
        story.CharacterLimit = 60;
        story.Select();
    }
}
