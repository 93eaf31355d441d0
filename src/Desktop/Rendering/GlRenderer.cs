using System.Numerics;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Draws frames with the graphics card, straight into the window, and only the parts that have changed. Pictures stay sharp when the window is resized.
/// </summary>
internal sealed unsafe class GlRenderer : IRenderer, IDisposable
{
    private const string Place = """
        #version 330
        uniform vec4 view;
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec2 maskUv;
        layout(location = 3) in vec4 tint;
        noperspective out vec2 imagePlace;
        noperspective out vec2 maskPlace;
        noperspective out vec4 light;
        void main() {
            imagePlace = uv;
            maskPlace = maskUv;
            light = tint;
            gl_Position = vec4(position.xy * view.xy + view.zw, 0.0, 1.0);
        }
        """;

    // The shader for plain colours. It reads no texture: without a graphics card, reading textures is most of the work.
    private const string PaintPlain = """
        #version 330
        noperspective in vec4 light;
        out vec4 color;
        void main() { color = light; }
        """;

    private const string Paint = """
        #version 330
        uniform sampler2D image;
        noperspective in vec2 imagePlace;
        noperspective in vec4 light;
        out vec4 color;
        void main() { color = texture(image, imagePlace) * light; }
        """;

    private const string PaintMasked = """
        #version 330
        uniform sampler2D image;
        uniform sampler2D mask;
        noperspective in vec2 imagePlace;
        noperspective in vec2 maskPlace;
        noperspective in vec4 light;
        out vec4 color;
        void main() { color = texture(image, imagePlace) * light * texture(mask, maskPlace).a; }
        """;

    /// <summary>
    /// Without a graphics card, the driver has to paint after this number of drawing calls: until it paints, each call takes up much memory.
    /// </summary>
    private const int CallsToGather = 100;

    private readonly bool isSoftware = Gl.IsSoftware;
    private readonly Brush plain = new(PaintPlain);
    private readonly Brush textured = new(Paint, "image");
    private readonly Brush masked = new(PaintMasked, "image", "mask");
    private readonly TextureCache textures = new();
    private readonly Blur blur = new();
    private readonly Grounds grounds = new();
    private readonly ScreenCopy copy = new();
    private readonly VertexStore store = new();
    private readonly PartCalls calls = new();
    private ulong blurred;
    private int waiting;

    /// <param name="keepsPicture">Whether the window still holds the last picture when the next frame is painted.</param>
    public GlRenderer(bool keepsPicture)
    {
        Changes = new() { KeepsPicture = keepsPicture };
        // Raylib ignores a blend mode that equals the last one, even in a new window. So set another one first: `Render` can then set its own.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Gl.ReleaseShaderCompiler();
    }

    /// <summary>The part of the window in which the picture is drawn.</summary>
    public Viewport Viewport { get; set; }

    /// <summary>Where the last frame differed from the one before.</summary>
    public PictureChanges Changes { get; }

    public void Render(DrawList list)
    {
        textures.BeginFrame();
        textures.Update(list);
        Changes.Find(list, Viewport.Width, Viewport.Height);
        if (Changes.Areas.Length == 0) return;

        grounds.Look(Changes);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        store.Use();
        foreach (var ground in grounds.Chosen)
        {
            if (ground.IsOld) PaintGround(ground, list);
        }

        for (var area = 0; area < Changes.Areas.Length; area++) PaintArea(list, Changes.Areas[area], grounds.Chosen[area]);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    /// <summary>Frees memory. This takes too long for a frame in which anything moves.</summary>
    public void TidyUp() => textures.TidyUp();

    public void Dispose()
    {
        plain.Dispose();
        textured.Dispose();
        masked.Dispose();
        textures.Dispose();
        blur.Dispose();
        grounds.Dispose();
        copy.Dispose();
        store.Dispose();
    }

    private void PaintGround(Ground ground, DrawList list)
    {
        ground.Begin(Viewport);
        foreach (ref readonly var pass in list.Passes) PaintPart(list, pass, ground.Area, ..ground.End);
        Ground.Finish();
    }

    private void PaintArea(DrawList list, in PixelBox area, Ground ground)
    {
        var part = Viewport.Part(area);
        // Limit painting to this part. If it is the whole picture, set no limit, so that the black bars beside it are cleared, too.
        if (part != Viewport) KeepWithin(part);
        Rlgl.ClearColor(0, 0, 0, 255);
        if (ground.End == 0) Rlgl.ClearScreenBuffers();
        else Show(ground);
        ShowOnScreen();
        var passes = list.Passes;
        for (var i = 0; i < passes.Length; i++)
        {
            if (!passes[i].IsBlurred)
            {
                PaintPart(list, passes[i], area, ground.End..);
                continue;
            }

            if (blurred != Changes.PrintOf(i))
            {
                Rlgl.DisableScissorTest();
                blur.Begin(Viewport.Width, Viewport.Height);
                PaintPart(list, passes[i], Changes.Screen, ..);
                blur.End(passes[i].BlurSpread, passes[i].Aspect);
                blurred = Changes.PrintOf(i);
                KeepWithin(part);
                ShowOnScreen();
            }

            copy.Show(blur.Picture!);
        }
    }

    /// <summary>Paints what a camera shows in a part of the screen, but only triangles of the given range.</summary>
    private void PaintPart(DrawList list, in DrawPass pass, in PixelBox part, Range triangles)
    {
        calls.Gather(list, pass, Changes, part, triangles);
        if (calls.Corners.IsEmpty) return;
        store.Fill(calls.Corners);
        var scale = new Vector2(1f / (pass.HalfHeight * pass.Aspect), 1f / pass.HalfHeight);
        var view = new Vector4(scale, -pass.Center.X * scale.X, -pass.Center.Y * scale.Y);
        foreach (ref readonly var call in calls.Calls) Draw(call, view);
    }

    private void Draw(in PartCall call, in Vector4 view)
    {
        if (call.Mask is not null)
        {
            masked.Use(view);
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(textures.TextureOf(call.Mask));
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(textures.TextureOf(call.Texture));
        }
        else if (call.Texture == Surface.White)
        {
            plain.Use(view);
        }
        else
        {
            textured.Use(view);
            Rlgl.EnableTexture(textures.TextureOf(call.Texture, call.IsExact));
        }

        Rlgl.DrawVertexArray(call.First, call.Count);
        if (isSoftware && ++waiting % CallsToGather == 0) Gl.Flush();
    }

    private static void KeepWithin(in Viewport part)
    {
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(part.X, part.Y, part.Width, part.Height);
    }

    private void Show(Ground ground)
    {
        var (x, y, width, height) = Viewport.Part(ground.Area);
        Rlgl.Viewport(x, y, width, height);
        copy.Show(ground.Picture);
    }

    private void ShowOnScreen() => Rlgl.Viewport(Viewport.X, Viewport.Y, Viewport.Width, Viewport.Height);

    /// <summary>A shader that fills triangles, and the camera's view that it was last given.</summary>
    private sealed class Brush(string pixelCode, params string[] textures) : IDisposable
    {
        private readonly ShaderProgram program = new(Place, pixelCode, textures);
        private int location = -1;
        private Vector4 aimed;

        public void Use(in Vector4 view)
        {
            program.Use();
            if (aimed == view) return;
            if (location < 0) location = program.Locate("view");
            ShaderProgram.Set(location, aimed = view);
        }

        public void Dispose() => program.Dispose();
    }
}
