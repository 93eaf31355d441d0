# Gives a sentence another mouth, melody and pace, and the pitch of a pattern.
form Bend
    sentence In
    sentence Pattern
    sentence Out
    positive Mouth
    positive Melody
    positive Pace
    integer Take
endform
# What hisses is put together by chance: the same number gives the same take.
random_initializeWithSeedUnsafelyButPredictably (take)
Read from file: pattern$
To Pitch (ac): 0, 50, 15, "no", 0.03, 0.35, 0.01, 0.35, 0.14, 700
hertz = Get quantile: 0, 0, 0.5, "Hertz"
Read from file: in$
Change gender: 60, 500, mouth, hertz, melody, pace
Resample: 44100, 50
Save as WAV file: out$
