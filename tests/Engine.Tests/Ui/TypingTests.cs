/*
 * Types into text fields through a simulated keyboard and finger, and checks the text, the label
 * that shows it, the selection and the clipboard. MakeField builds a field from a collider, a
 * label and an input. Type hands over a whole string before one wait, while Strike gives each key
 * a wait when pressed and another when released. What arrives before the same wait is therefore
 * handled together, and several tests depend on that.
 */
using System.Diagnostics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class TypingTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;
    private readonly Finger finger;

    public TypingTests() => finger = new(world);

    private Keyboard Keyboard => world.Machine.Keyboard;

    [Fact]
    public void Keys_edit_the_selected_field_only()
    {
        var (name, other) = (MakeField(0f), MakeField(100f));
        var changes = 0;
        name.Changed.Add(() => changes++);
        finger.Click(0f, 0f);
        // The line break is dropped, as the field has a single line. Three times Backspace removes
        // the brackets and their letter, two steps left and Delete take the S, and X fills the
        // gap: ROXA. That makes six changes, since each typed string counts once and the arrows
        // count nothing.
        Type("ROSA\n[B]");
        Assert.Equal(("ROSA[B]", ""), (name.Text, other.Text));
        Strike(Key.Backspace, Key.Backspace, Key.Backspace, Key.Left, Key.Left, Key.Delete);
        Type("X");
        Assert.Equal(("ROXA", 6), (name.Text, changes));

        name.CharacterLimit = 6;
        Strike(Key.End);
        // Four letters are there already, so a limit of 6 lets only 1 and 2 in.
        Type("12345");
        Assert.Equal("ROXA12", name.Text);
        finger.Click(0f, 100f);
        Type("MAE");
        Assert.Equal(("ROXA12", "MAE"), (name.Text, other.Text));
        finger.MoveTo(300f, 300f);
        // Tab goes from the last field round to the first and selects its whole text, so CLEM
        // replaces ROXA12 instead of following it. The pointer is away from both fields and has no
        // part in this.
        Strike(Key.Tab);
        Type("CLEM");
        Assert.Equal(("CLEM", "MAE"), (name.Text, other.Text));

        // On a slow machine, letters and Tab can arrive in the same frame. Each letter must still reach the right field.
        finger.Click(0f, 100f);
        Keyboard.Type("JO");
        Keyboard.Press(Key.Tab);
        Keyboard.Type("ANN");
        finger.Wait();
        Assert.Equal(("ANN", "MAEJO"), (name.Text, other.Text));
    }

    [Fact]
    public void What_an_input_method_hands_over_after_Enter_belongs_to_the_line()
    {
        var field = MakeField(0f);
        var submitted = new List<string>();
        field.Submitted.Add(() => submitted.Add(field.Text));
        field.Select();
        Type("한");
        // The last syllable arrives while Enter is still held down, one wait after it was pressed.
        // The line must be submitted once and with both syllables, so it can't be handed over at
        // the moment of the key press.
        Keyboard.Press(Key.Enter);
        finger.Wait();
        Type("글");
        Keyboard.Release(Key.Enter);
        finger.Wait(2);
        Assert.Equal(["한글"], submitted);
    }

    [Fact]
    public void A_wrong_line_is_typed_anew()
    {
        var field = MakeField(0f);
        // The handler selects the field again while the submission is being reported. Selecting
        // marks the whole text, so the next letters replace WRONG.
        field.Submitted.Add(field.Select);
        field.Select();
        Type("WRONG");
        Strike(Key.Enter);
        Type("RIGHT");
        Assert.Equal("RIGHT", field.Text);
    }

    [Fact]
    public void A_field_that_was_put_away_while_somebody_typed_has_lost_the_keys_when_it_comes_back()
    {
        var (name, other) = (MakeField(0f), MakeField(100f));
        finger.Click(0f, 0f);
        name.Object.IsActive = false;
        name.Object.IsActive = true;
        // If the first field still held the keys after its return, MAE would end up there too.
        finger.Click(0f, 100f);
        Type("MAE");
        Assert.Equal(("", "MAE"), (name.Text, other.Text));
    }

    [Fact]
    public void Text_can_be_taken_along_but_not_a_secret()
    {
        var field = MakeField(0f);
        field.Text = "SUNDOWN";
        field.Select();
        world.Machine.Clipboard = "";
        Shortcut(Key.C);
        Assert.Equal("SUNDOWN", world.Machine.Clipboard);

        world.Machine.Clipboard = "DAWN";
        field.IsMasked = true;
        // Cutting from a masked field must change neither the text nor the clipboard. The whole
        // text stays selected, so the paste below replaces it, and the label shows one dot for
        // each of the seven letters.
        Shortcut(Key.X);
        Assert.Equal(("SUNDOWN", "DAWN"), (field.Text, world.Machine.Clipboard));
        Assert.Equal("•••••••", field.Object.GetInChildren<UiLabel>()!.Text);
        Shortcut(Key.V);
        Assert.Equal("DAWN", field.Text);
    }

    [Fact]
    public void A_long_text_moves_so_that_the_caret_stays_in_the_field()
    {
        var field = MakeField(0f);
        field.Text = new string('A', 50) + "Z";
        field.Select();
        finger.Wait();
        var label = field.Object.GetInChildren<UiLabel>()!;
        Assert.EndsWith("AZ", label.Text);
        Assert.True(label.PrintedSize.X <= label.Width);
        Strike(Key.Home);
        Assert.Equal(new string('A', label.Text.Length), label.Text);

        finger.MoveTo(0f, 0f).Press();
        // The finger goes past the right edge of the field, which lies at 100, and keeps moving
        // there. The selection must pull the hidden letters into view until the Z appears.
        for (var i = 0; i < 50; i++) finger.MoveTo(100f + i, 0f);
        finger.Release();
        Assert.EndsWith("AZ", label.Text);

        // Hidden letters appear again as soon as the field has room for them.
        Strike([Key.End, .. Enumerable.Repeat(Key.Backspace, 45)]);
        Assert.Equal((6, field.Text), (field.Text.Length, label.Text));

        // An emoji at the edge of the field is never cut in half.
        field.Text = string.Concat(Enumerable.Repeat("🤠", 50));
        Strike(Key.End);
        Assert.StartsWith("🤠", label.Text);
    }

    [Fact]
    public void A_text_of_a_hundred_thousand_letters_costs_a_field_no_more_than_the_letters_it_shows()
    {
        var field = MakeField(0f);
        var watch = Stopwatch.StartNew();
        field.Text = new string('A', 100_000) + "Z";
        field.Select();
        finger.Wait();
        Assert.EndsWith("AZ", field.Object.GetInChildren<UiLabel>()!.Text);
        Strike(Key.Home);
        // The watch has run since before the text was set, so the limit covers showing the end of
        // the text as well as the jump to its beginning.
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 1);
    }

    /// <summary>
    /// Backspace after the touch shows where the caret was. Hebrew runs from right to left, so its
    /// left edge is the end of the text. Joined emoji, skin tones and flags go as a whole, and of
    /// two flags only the last one goes. A combining accent is the exception: it goes alone and
    /// leaves its letter.
    /// </summary>
    [Theory]
    [InlineData("ABC", 1f, "AB!")]
    [InlineData("\u05D0\u05D1\u05D2", 0f, "\u05D0\u05D1!")]
    [InlineData("A🤠", 0.9f, "A!")]
    [InlineData("A👩‍🚀", 0.9f, "A!")]
    [InlineData("A👋🏽", 1f, "A!")]
    [InlineData("A🇮🇹🇮🇹", 1f, "A🇮🇹!")]
    [InlineData("Ae\u0301", 1f, "Ae!")]
    public void What_is_typed_goes_where_the_field_was_touched_and_an_emoji_is_one_letter(string text, float fromLeft, string changed)
    {
        var field = MakeField(0f);
        field.Text = text;
        var label = field.Object.GetInChildren<UiLabel>()!;
        // Field and label are both centred on x = 0, so a place in the label is also a place on
        // the screen.
        finger.Click(label.LocalMin.X + fromLeft * label.PrintedSize.X, 0f);
        Strike(Key.Backspace);
        Type("!");
        Assert.Equal(changed, field.Text);
    }

    /// <summary>
    /// Home is the right edge of a line that begins in Hebrew, and two steps left go past two
    /// letters. In a line that begins with A, Home is the left edge already, and the arrow can't go
    /// further. Masked Hebrew behaves like the latter, as its dots run from left to right.
    /// </summary>
    [Theory]
    [InlineData("\u05D0\u05D1 7", false, "\u05D0\u05D1! 7")]
    [InlineData("A\u05D0\u05D1", false, "!A\u05D0\u05D1")]
    [InlineData("\u05D0\u05D1\u05D2", true, "!\u05D0\u05D1\u05D2")]
    public void An_arrow_moves_the_caret_its_own_way_in_Hebrew_too(string text, bool isMasked, string changed)
    {
        var field = MakeField(0f);
        (field.Text, field.IsMasked) = (text, isMasked);
        field.Select();
        Strike(Key.Home, Key.Left, Key.Left);
        Type("!");
        Assert.Equal(changed, field.Text);
    }

    private UiInput MakeField(float y)
    {
        var field = new SceneObject("field", root) { LocalPosition = new(0f, y, 0f) };
        // The collider reaches 25 units up and down, so fields 100 units apart don't overlap.
        field.Add<BoxCollider>(collider => collider.Size = new(200f, 50f, 0f));
        new SceneObject("text", field).Add<UiLabel>(label => (label.Font, label.FontSize, label.Size) = (Letters.Font, 26f, new(180f, 30f)));
        return field.Add<UiInput>();
    }

    private void Type(string text)
    {
        Keyboard.Type(text);
        finger.Wait();
    }

    private void Strike(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Keyboard.Press(key);
            finger.Wait();
            Keyboard.Release(key);
            finger.Wait();
        }
    }

    private void Shortcut(Key key)
    {
        // The modifier is held through both waits of Strike, so that the key is seen together with
        // it.
        Keyboard.Press(OperatingSystem.IsMacOS() ? Key.Command : Key.Control);
        Strike(key);
        Keyboard.Release(OperatingSystem.IsMacOS() ? Key.Command : Key.Control);
        finger.Wait();
    }
}
