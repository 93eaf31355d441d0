using Faceoff.Sounds.Voices;
using static Faceoff.GameCore.Sound.DealerSoundsData;

namespace Faceoff.Sounds.Recordings;

/// <summary>
/// A sentence that players have to understand, so text-to-speech software reads it. The game's own voices are better for shouts, cheers and sighs.
/// </summary>
/// <param name="Clip">The clip's path below the folder of the characters.</param>
/// <param name="Words">The text for the software, misspelt where this helps the pronunciation.</param>
/// <param name="Reader">The text-to-speech voice.</param>
/// <param name="Pace">How much the sentence is stretched, besides the character's drawl.</param>
/// <param name="Take">The random seed: each gives a slightly different recording.</param>
internal sealed record Sentence(string Clip, string Words, Reader Reader, double Pace = 1, int Take = 1)
{
    public static readonly Sentence[] All =
    [
        Greeting("scoutmale", "I see you.", Reader.Awb, 1.05, 3),
        Greeting("doctor", "Trust me. I'm a doctor!", Reader.Kal, 1.08),
        Greeting("soldier", "Yes, sir!", Reader.Kal),
        Greeting("scoutfemale", "This way!", Reader.Slt),
        Greeting("mayor", "Vote for me!", Reader.Awb, 1.06),
        Greeting("hero", "Never fear!", Reader.Rms),
        Greeting("golddigger", "Gold, gold!", Reader.Awb, 1.2),
        Greeting("undertaker", "How tall are you?", Reader.Rms, .86),
        Greeting("granny", "Hello, my dear!", Reader.Slt),
        Greeting("sheriff", "Easy, now.", Reader.Awb, .85),
        Greeting("rarivor", "My friend!", Reader.Awb),
        Greeting("swindler", "Pick a card.", Reader.Awb, 1.2),
        Greeting("django", "Steady now.", Reader.Rms),
        new("rarivor/voices/sacksarea-1", "Welcome, welcome!", Reader.Awb),
        new("rarivor/voices/sacksarea-2", "Fresh from the train!", Reader.Awb),
        new("dealer/" + FACEOFF_POKER_OUTRIDERS, "Faceoff Poker! Out, riders!", Reader.Rms),
        new("dealer/" + GIDDY_UP, "Giddee up!", Reader.Rms, 1.15),
        new("dealer/" + CASH_GAME, "Cash game!", Reader.Rms, 1.1),
    ];

    /// <summary>The voice that the recording has to resemble.</summary>
    public Voice Voice => Clip.Split('/')[0] is var name and not "dealer" ? Character.Of(name).Voice : Dealer.Voice;

    private static Sentence Greeting(string character, string words, Reader reader, double pace = 1, int take = 1) =>
        new($"{character}/voices/general", words, reader, pace, take);
}
