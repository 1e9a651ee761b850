/** Notes as [half-tones above middle C, beats]; undefined rests. */
type Tune = [number | undefined, number][]

/**
 * Each of the three phrases lasts 12 beats, or four bars of three. The 36 beats give 12 bars, one
 * for each entry in chords, so a change to one list needs the same change in the other.
 */
const waltz: Tune = [
  ...([
    [7, 1],
    [12, 1],
    [16, 1],
    [14, 2],
    [11, 1],
    [12, 1],
    [9, 1],
    [5, 1],
    [7, 3],
  ] as Tune),
  ...([
    [4, 1],
    [9, 1],
    [12, 1],
    [11, 2],
    [7, 1],
    [9, 1],
    [7, 1],
    [2, 1],
    [4, 3],
  ] as Tune),
  ...([
    [7, 1],
    [12, 1],
    [16, 1],
    [19, 2],
    [16, 1],
    [17, 1],
    [14, 1],
    [11, 1],
    [12, 3],
  ] as Tune),
]
const chords = [0, 7, 5, 0, 9, 7, 2, 0, 0, 0, 7, 0]

/**
 * Twelve half-tones double the frequency: 0 gives 261.63 Hz and 12 gives 523.26 Hz.
 */
const pitch = (halfTones: number) => 261.63 * 2 ** (halfTones / 12)

/** A music box plays a small waltz over soft chords. */
export async function melody(seconds: number, sampleRate = 44100, beat = 0.34, up = 12) {
  const studio = new OfflineAudioContext(1, Math.ceil(seconds * sampleRate), sampleRate)
  const out = studio.createGain()
  out.gain.setValueAtTime(0.8, Math.max(0, seconds - 1.2))
  out.gain.linearRampToValueAtTime(0, seconds)
  out.connect(studio.destination)
  const pluck = (frequency: number, at: number, loud: number, long: number) => {
    for (const [harmonic, part] of [
      [1, 1],
      [2, 0.35],
      [4, 0.12],
      [5.4, 0.05],
    ] as const) {
      // Partials above half the sample rate cannot be held and would fold back as false tones. At
      // 16,000 Hz the limit is 8,000 Hz.
      if (frequency * harmonic > sampleRate / 2) continue
      const tone = studio.createOscillator()
      const level = studio.createGain()
      tone.frequency.value = frequency * harmonic
      level.gain.setValueAtTime(0, at)
      level.gain.linearRampToValueAtTime(loud * part, at + 0.006)
      // An exponential ramp can never reach 0, so it ends at a value too faint to hear. Higher
      // partials fade sooner: the one at 4 times the frequency takes half as long.
      level.gain.exponentialRampToValueAtTime(0.0004, at + long / Math.sqrt(harmonic))
      tone.connect(level).connect(out)
      tone.start(at)
      tone.stop(at + long)
    }
  }
  let at = 0.08
  // The tune is laid out once, whatever the length asked for. Notes past the end are not rendered,
  // and a longer piece ends in silence.
  for (const [note, beats] of waltz) {
    if (note !== undefined) pluck(pitch(note + up), at, 0.3, 1.5)
    at += beats * beat
  }
  // The root sounds an octave lower on the first beat, the third and fifth softly on the next two.
  // Starting at 0.08 as well keeps the chords in step with the tune.
  chords.forEach((root, bar) => {
    const start = 0.08 + bar * 3 * beat
    pluck(pitch(root - 12), start, 0.26, 1.3)
    for (const [third, offset] of [
      [4, 1],
      [7, 2],
    ] as const)
      pluck(pitch(root + third), start + offset * beat, 0.1, 0.8)
  })
  return studio.startRendering()
}
