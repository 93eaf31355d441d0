using Faceoff.Engine.Audio;

namespace Faceoff.Engine.Tests.Audio;

public class AudioSourceTests
{
    private const float Second = 1f;

    private readonly World world = new();
    private readonly AudioSource source;

    public AudioSourceTests()
    {
        source = new SceneObject("Banjo").Add<AudioSource>();
        source.Clip = new AudioClip("Twang", "", 2 * Second);
    }

    public static TheoryData<string, Action<AudioSource>, float> Lengths => new()
    {
        { "as recorded", _ => { }, 2f },
        { "twice as fast", source => source.Pitch = 2f, 1f },
        { "muted, time goes on", source => source.Mute = true, 2f },
        { "while the game stands still", source => source.Clock.TimeScale = 0f, 2f },
    };

    [Theory]
    [MemberData(nameof(Lengths))]
    public void A_sound_ends_by_itself(string why, Action<AudioSource> prepare, float length)
    {
        prepare(source);
        source.Play();
        world.Step(length - 0.01);
        Assert.True(source.IsPlaying, why);
        world.Step(0.02);
        Assert.False(source.IsPlaying, why);
    }

    [Fact]
    public void A_change_of_pitch_counts_from_the_moment_it_is_made()
    {
        source.Play();
        world.Step(1);
        source.Pitch = 0.5f;
        world.Step(1.9);
        Assert.True(source.IsPlaying);
        world.Step(0.2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_let_run_out()
    {
        source.Loop = true;
        source.Play();
        world.Step(5);
        source.Loop = false;
        world.Step(0.9);
        Assert.True(source.IsPlaying);
        world.Step(0.2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void An_inactive_object_is_silent_and_stays_so()
    {
        source.Play();
        source.Object.IsActive = false;
        Assert.False(source.IsPlaying);
        source.Play();
        source.Object.IsActive = true;
        Assert.False(source.IsPlaying);
    }
}
