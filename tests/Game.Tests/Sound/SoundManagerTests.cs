/*
 * Runs the real sound manager against an Ear, which records the voices that would reach the
 * loudspeakers. A test calls Open first, starts sounds through Sounds, moves time on with Play and
 * then compares voices, volumes and the state of the SoundControl. Play takes a number of steps
 * and, where given, the seconds of each, so delays and fades can be checked at exact moments.
 */
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using static Faceoff.GameCore.Sound.SimpleSoundManager;

namespace Faceoff.GameCore.Tests.Sound;

/// <summary>The sound manager on the test's clock: which sounds are heard, when, and how loud.</summary>
public sealed class SoundManagerTests : GameRun
{
    private readonly Ear ear = new();

    /// <summary>
    /// Looked up at each use, because the manager is set up in Open and not when the test class is
    /// built.
    /// </summary>
    private SimpleSoundManager Sounds => SimpleSoundManager.Instance;

    [Fact]
    public void Every_registered_name_plays_once_and_frees_its_audio_object()
    {
        Open();
        var names = SoundRegistry.Registers.SelectMany(register => register.Sounds).Select(sound => sound.Name).ToArray();
        foreach (var name in names)
        {
            Assert.NotNull(Sounds.PlaySound(name, isLoop: false));
            Assert.Equal(name, Assert.Single(Sounds.GetCurrentPlaying()).name);
            // Without this stop the previous sound would still be playing, and Assert.Single would
            // fail on the next name.
            Sounds.StopAllPlaying();
        }

        Assert.Equal(names.Length, ear.Voices.Count);
        Assert.Empty(TakeLines(LogLevel.Warning));
    }

    [Fact]
    public void A_switched_off_category_plays_in_silence_and_ends()
    {
        // Despite the key's name, 0 switches the voices off. It is stored before Open so that the
        // manager finds it on starting.
        HxPrefs.Instance.SetInt(voiceMutedKey, 0);
        Open();
        foreach (var line in DealerSoundsData.clipNames.Take(20)) Sounds.PlaySound("dealer_" + line);
        Sounds.PlaySound(CommonSounds.BUTTON_CLICK);

        // The last voice is the button click, an effect, which the voice switch must leave
        // audible.
        Assert.All(ear.Voices.SkipLast(1), voice => Assert.Equal(0, voice.Volume));
        Assert.True(ear.Voices[^1].Volume > 0);
        Play(60 * 4);
        Assert.Empty(Sounds.GetCurrentPlaying());
    }

    [Fact]
    public void A_fading_sound_holds_its_volume_falls_and_tells_once()
    {
        Open();
        var sound = Music(.5f);
        var told = 0;
        Sounds.StopSound(sound, .2f, () => told++);

        // The volume is still .5 after two steps, the third halves it to .25, and two more bring
        // silence and the callback.
        Play(2, .1);
        Assert.Equal(.5f, ear.Voices[0].Volume, .001f);
        Play(1, .1);
        Assert.Equal(.25f, ear.Voices[0].Volume, .001f);
        Play(2, .1);
        Assert.Equal((1, 0f, false), (told, ear.Voices[0].Volume, sound.isPlaying));
        // More time passes after the end to show that the callback does not come again.
        Play(5, .1);
        Assert.Equal(1, told);
        Assert.Empty(Sounds.GetCurrentPlaying());
    }

    [Fact]
    public void What_stops_in_its_pause_leaves_nothing_to_the_next_sound()
    {
        Open();
        var music = Music(1);
        music.LoopWithPause(new(120, 180));
        // Two seconds beyond the clip's whole seconds the tune has ended, and its pause lasts at
        // least 120, so the stop falls within the pause.
        Play((int)music.currentSelecetdClip!.Length + 2, 1);
        Assert.Equal(0, ear.Voices[0].Volume);
        Sounds.StopSound(music);

        foreach (var line in DealerSoundsData.clipNames.Take(20)) Sounds.PlaySound("dealer_" + line);
        // The old control is used after its sound has stopped. If it still reached an audio object
        // now playing a dealer line, that voice would lose its .9 volume or its centred pan.
        music.SetPan(1);
        music.SetVolume(0);
        Assert.False(music.isPlaying);
        Assert.All(ear.Voices.Skip(1), voice => Assert.Equal((.9f, 0f), (voice.Volume, voice.Settings.Pan)));
    }

    [Fact]
    public void A_paused_loop_comes_back_from_its_beginning()
    {
        Open();
        var music = Music(1);
        var length = (int)music.currentSelecetdClip!.Length + 1;
        music.LoopWithPause(new(120, 180));
        // A clip of 100.4 s gives a length of 101, so this reaches 220 s, just before the shortest
        // pause ends at 220.4. The 65 s that follow lead to 285, beyond the longest pause at
        // 280.4.
        Play(length + 119, 1);
        Assert.Equal(0, ear.Voices[^1].Volume);
        Play(65, 1);
        Assert.Equal((2, 1f), (ear.Voices.Count, ear.Voices[^1].Volume));
    }

    [Fact]
    public void A_fade_in_follows_the_switch()
    {
        Open();
        Sounds.PlaySoundFadeIn(CommonSounds.MUSIC_MAIN, 2);
        var heard = ear.Voices[0];
        Assert.Equal(0, heard.Volume);
        Play(10, .1);
        // One second is half of the fade, so .3 is half of the full .6.
        Assert.Equal(.3f, heard.Volume, .001f);

        Sounds.SetMasterVolume(SoundType.Music, 0);
        // The fade runs to its end while music is switched off, so switching it on again gives .6
        // at once.
        Play(20, .1);
        Assert.Equal(0, heard.Volume);
        Sounds.SetMasterVolume(SoundType.Music, 1);
        Assert.Equal(.6f, heard.Volume);

        // A fade of zero seconds starts at full volume.
        Sounds.PlaySoundFadeIn(CommonSounds.DECK_BUILDING, 0);
        Assert.Equal(.6f, ear.Voices[^1].Volume);
    }

    [Fact]
    public void Sounds_wait_for_their_delay_and_stop_by_name_in_their_order()
    {
        Open();
        var first = Sounds.PlaySound(CommonSounds.CARD_DEAL, .5f, 3);
        // The last argument picks the clip counting from 0, while the file names count from 1, so
        // 7 is heard as CardDeal8.
        var second = Sounds.PlaySound(CommonSounds.CARD_DEAL, .5f, 7);
        Play(5, .1);
        Assert.Empty(ear.Voices);
        // Stopping by name takes the sound started first, even though it is still waiting for its
        // delay; the second one plays.
        Sounds.StopSound(CommonSounds.CARD_DEAL);
        Play(2, .1);
        Assert.EndsWith("CardDeal8", Assert.Single(ear.Voices).Clip.Name, StringComparison.Ordinal);
        Assert.Equal((false, true), (first!.isPlaying, second!.isPlaying));

        var told = false;
        // The callback comes even when there is nothing to stop, so code that waits for it can go
        // on.
        Sounds.StopSound(CommonSounds.GALLOP, .2f, () => told = true);
        Assert.Null(Sounds.PlaySound("Yodel"));
        Assert.True(told);
        Assert.Equal(["Could Not Find Sound To Stop: Gallop", "Was unable to Find sound: Yodel"], TakeLines(LogLevel.Error));
    }

    [Fact]
    public void What_many_start_together_is_one_sound()
    {
        Open();
        // Nine starts of one name within the same step give one voice. Another name gets its own,
        // and .06 s later the first name can be heard anew.
        for (var card = 0; card < 9; card++) Sounds.PlaySound(CommonSounds.CARD_FLY_OFF);
        Sounds.PlaySound(CommonSounds.COMMUNITY_CARD_FLY_OFF);
        Assert.Equal(2, ear.Voices.Count);
        Play(2, .03);
        Sounds.PlaySound(CommonSounds.CARD_FLY_OFF);
        Assert.Equal(3, ear.Voices.Count);
        Assert.Equal(3, Sounds.GetCurrentPlaying().Length);
    }

    [Fact]
    public void A_timed_loop_stops_itself()
    {
        Open();
        var sound = Sounds.PlaySound(CommonSounds.HAND_EXTENSION, isLoop: true)!;
        sound.LoopForAmountOfTime(1.5f);
        // Fourteen steps make 1.4 s, short of the 1.5 s limit, and two more pass it.
        Play(14, .1);
        Assert.True(sound.isPlaying);
        Play(2, .1);
        Assert.False(sound.isPlaying);
    }

    [Fact]
    public void Stored_volumes_keep_their_values_when_a_category_is_added()
    {
        Open();
        // Music is missing and the other two keep their own values, so the update has to match by
        // name. The added Music and an unknown name both give 1.
        Sounds.masterVolumes = [new("Voice") { value = .4f }, new("Sfx") { value = .6f }];
        Sounds.CreateOrUpdateMasterVolumes();
        Assert.Equal((1f, .6f, .4f), (Sounds.GetMasterVolume("Music"), Sounds.GetMasterVolume(SoundType.Sfx), Sounds.GetMasterVolume(SoundType.Voice)));
        Assert.Equal(1, Sounds.GetMasterVolume("Smell"));
    }

    [Fact]
    public void A_scroll_bar_rattles_one_sound_at_a_time()
    {
        Open();
        var bar = new SceneObject("List");
        bar.Add<UiSprite>();
        bar.Add<UiScrollBar>();
        bar.Add<ScrollSound>();
        Play(1);
        // Five changes without a step between them start one voice; after 30 steps a further
        // change is heard again.
        for (var i = 1; i <= 5; i++) bar.Require<UiScrollBar>().Value = i * .1f;
        Assert.Single(ear.Voices);

        Play(30);
        bar.Require<UiScrollBar>().Value = 1;
        Assert.Equal(2, ear.Voices.Count);
    }

    [Fact]
    public void Buttons_are_heard_unless_they_are_of_no_use()
    {
        Open();
        var root = UiRoot.Create().Object;
        var button = Parts.Button(root, ButtonFace.Plain, "Deal", default, new(200f, 80f)).Button;
        Click(button.Object);
        Click(Parts.CloseButton(root, default, static () => { }, 0).Object);
        button.Enabled = false;
        Click(button.Object);
        Assert.Equal([CommonSounds.BUTTON_CLICK, CommonSounds.BUTTON_CLOSE], ear.Voices.Select(voice => Path.GetFileName(voice.Clip.Name)));

        static void Click(SceneObject button) => button.Tell<IClickHandler, int>(0, static (handler, _) => handler.OnClick());
    }

    [Fact]
    public void What_ends_with_the_game_ends_in_silence()
    {
        Farewell? last = null;
        // Create this object before the audio objects, so that it is destroyed after them.
        Open(() => last = new SceneObject("Last").Add<Farewell>());
        // Farewell asks for a sound while the world is being torn down. IsSaid is set after that
        // call, so it also shows that the call returned without an exception.
        World.Quit();
        Assert.Equal((true, 0), (last!.IsSaid, ear.Voices.Count));
    }

    /// <summary>
    /// Prepares the world in a needed order. The output is set before anything can play, and the
    /// manager is cloned inactive so that buildScene can create its objects before the manager
    /// wakes. The sounds are registered last, with the manager already active.
    /// </summary>
    private void Open(Action? buildScene = null)
    {
        GameAssets.AddTo(World.Resources);
        World.Audio.Output = ear;
        var manager = World.Resources.Template("Managers/SoundManager")!.Clone(active: false);
        buildScene?.Invoke();
        manager.IsActive = true;
        SoundRegistry.RegisterSounds(Sounds);
    }

    /// <summary>Plays a long tune at this volume.</summary>
    private SoundControl Music(float volume)
    {
        var sound = Sounds.PlaySound(CommonSounds.MUSIC_MAIN)!;
        // What is heard is initVolume times the volume set next, so with 1 there the voice plays
        // at the value passed in.
        sound.initVolume = volume;
        sound.SetVolume(1);
        return sound;
    }

    private sealed class Farewell : Component
    {
        public bool IsSaid { get; private set; }

        protected override void OnDestroy()
        {
            SimpleSoundManager.Play(CommonSounds.BUTTON_CLICK);
            IsSaid = true;
        }
    }
}
