/** Seconds and shares of the full strength; the pitch is that of a piano's key, 69 for 440 Hz. */
export type MusicNote = {
  at: number;
  length: number;
  pitch: number;
  strength: number;
  voice: 'bass' | 'bell' | 'pad' | 'shaker';
};

export type Music = {
  /** Goes on where it rested; where the browser demands it, from the next touch or key on. */
  play: () => void;
  rest: () => void;
  /** Frees the sound device. */
  close: () => void;
};

const SAMPLE_RATE = 32_000;
/** What still sounds at the loop's end sounds on over its beginning. */
const TAIL = 3;
const FADE = 0.25;
const VOLUME = 0.5;
const GESTURES = ['pointerup', 'keydown'] as const;

/** Plays a short piece over and over. It is synthesised once, beside the page's own work. */
export function musicLoop(notes: readonly MusicNote[], seconds: number): Music {
  const context = new AudioContext({ latencyHint: 'playback' });
  const volume = new GainNode(context, { gain: 0 });
  volume.connect(context.destination);
  let isPlaying = false;
  let pause: ReturnType<typeof setTimeout> | undefined;

  // Starts from the value the gain has just then, so a fade that interrupts another makes no jump.
  // With a third of `FADE` as time constant, about 5 % of the way is left after 0.25 s. While the
  // context is suspended its clock stands still, so a fade-in waits until the browser lets it run.
  const fade = (to: number) => {
    const { currentTime } = context;
    volume.gain.cancelScheduledValues(currentTime);
    volume.gain.setTargetAtTime(to, currentTime, FADE / 3);
  };
  // Shared by `play` and the gestures. The first condition keeps a touch from waking music that
  // rests; a closed context would reject the call.
  const resume = () => {
    if (isPlaying && context.state !== 'closed') void context.resume();
  };
  // The capture phase hears a gesture even if a handler further down stops the event. Removal must
  // name the same phase.
  for (const gesture of GESTURES) window.addEventListener(gesture, resume, true);

  // May finish before or after the first `play`. A source can be started only once, so `rest`
  // suspends the whole context instead of stopping it, which also keeps the place in the piece.
  void loopRender(notes, seconds).then((buffer) => {
    if (context.state === 'closed') return;
    const source = new AudioBufferSourceNode(context, { buffer, loop: true });
    source.connect(volume);
    source.start();
  });

  return {
    play: () => {
      isPlaying = true;
      // A suspension still pending from a `rest` less than `FADE` ago would silence the music
      // again.
      clearTimeout(pause);
      resume();
      fade(VOLUME);
    },
    rest: () => {
      isPlaying = false;
      fade(0);
      clearTimeout(pause);
      // Suspending at once would freeze the clock and with it the fade.
      pause = setTimeout(() => void context.suspend(), FADE * 1000);
    },
    close: () => {
      isPlaying = false;
      clearTimeout(pause);
      for (const gesture of GESTURES) window.removeEventListener(gesture, resume, true);
      void context.close();
    },
  };
}

async function loopRender(notes: readonly MusicNote[], seconds: number): Promise<AudioBuffer> {
  const length = Math.round(seconds * SAMPLE_RATE);
  // For 8 seconds this renders 256,000 + 96,000 frames. The first 256,000 become the loop and the
  // rest is added onto its beginning, so the last notes ring on across the seam.
  const context = new OfflineAudioContext(2, length + TAIL * SAMPLE_RATE, SAMPLE_RATE);
  const out = new DynamicsCompressorNode(context, { threshold: -14, ratio: 4 });
  out.connect(context.destination);
  const room = roomMake(context, out);
  for (const note of notes) VOICES[note.voice](context, note, out, room);

  const rendered = await context.startRendering();
  const loop = new AudioBuffer({ length, numberOfChannels: 2, sampleRate: SAMPLE_RATE });
  for (const channel of [0, 1]) {
    const samples = rendered.getChannelData(channel);
    const own = loop.getChannelData(channel);
    own.set(samples.subarray(0, length));
    for (const [index, sample] of samples.subarray(length).entries()) own[index]! += sample;
  }
  return loop;
}

/** Two echoes, one to each side, that grow duller each time. */
function roomMake(context: BaseAudioContext, out: AudioNode): AudioNode {
  const room = new GainNode(context, { gain: 0.34 });
  for (const [delayTime, pan] of [
    [0.31, -0.6],
    [0.47, 0.6],
  ]) {
    const echo = new DelayNode(context, { delayTime });
    const dull = new BiquadFilterNode(context, { type: 'lowpass', frequency: 2400 });
    const again = new GainNode(context, { gain: 0.42 });
    const side = new StereoPannerNode(context, { pan });
    room.connect(echo).connect(dull).connect(side).connect(out);
    // Feeds the echo back at 0.42 a round: before the filter's share, the left one returns after
    // 0.31, 0.62 and 0.93 s with 0.34, 0.14 and 0.06 of the sound. Web Audio allows such a circle
    // only with a delay in it.
    dull.connect(again).connect(echo);
  }
  return room;
}

type Voice = (context: BaseAudioContext, note: MusicNote, out: AudioNode, room: AudioNode) => void;

/**
 * Twelve keys double the frequency: 81 gives 880 Hz, 57 gives 220 Hz.
 */
const frequencyOf = (pitch: number) => 440 * 2 ** ((pitch - 69) / 12);

function toneStart(
  context: BaseAudioContext,
  { at, length }: MusicNote,
  options: OscillatorOptions,
): OscillatorNode {
  const tone = new OscillatorNode(context, options);
  tone.start(at);
  // The envelope does the fading. The extra 1.5 s are five time constants of a held note's
  // release, so less than 1 % is left to be cut.
  tone.stop(at + length + 1.5);
  return tone;
}

/** A gain that rises in `attack` seconds and then dies away, or holds until the note's end. */
function envelopeMake(
  context: BaseAudioContext,
  { at, length }: MusicNote,
  { gain, attack, isHeld = false }: { gain: number; attack: number; isHeld?: boolean },
): GainNode {
  const envelope = new GainNode(context, { gain: 0 });
  // Anchors the ramp: without an event before it, it would climb from the beginning of the render
  // and not from that of the note.
  envelope.gain.setValueAtTime(0, at);
  envelope.gain.linearRampToValueAtTime(gain, at + attack);
  // A held note must outlast its attack, since its release is scheduled at its end. The others
  // decay with a quarter of their length as time constant, so about 2 % is left one length after
  // the attack.
  if (isHeld) envelope.gain.setTargetAtTime(0, at + length, 0.3);
  else envelope.gain.setTargetAtTime(0, at + attack, length / 4);
  return envelope;
}

const VOICES: Record<MusicNote['voice'], Voice> = {
  /** A struck bar: its overtone, far above, is gone at once. */
  bell: (context, note, out, room) => {
    const frequency = frequencyOf(note.pitch);
    const body = envelopeMake(context, note, { gain: 0.2 * note.strength, attack: 0.004 });
    toneStart(context, note, { type: 'sine', frequency }).connect(body);
    const strike = envelopeMake(
      context,
      { ...note, length: 0.25 },
      { gain: 0.05 * note.strength, attack: 0.002 },
    );
    toneStart(context, note, { type: 'sine', frequency: frequency * 3.98 }).connect(strike);
    for (const part of [body, strike]) {
      part.connect(out);
      part.connect(room);
    }
  },
  /** Two soft tones, slightly out of tune. */
  pad: (context, note, out, room) => {
    const envelope = envelopeMake(context, note, {
      gain: 0.05 * note.strength,
      attack: 0.7,
      isHeld: true,
    });
    const soft = new BiquadFilterNode(context, { type: 'lowpass', frequency: 900 });
    for (const detune of [-6, 6]) {
      toneStart(context, note, {
        type: 'sawtooth',
        frequency: frequencyOf(note.pitch),
        detune,
      }).connect(soft);
    }
    soft.connect(envelope).connect(out);
    envelope.connect(room);
  },
  bass: (context, note, out) => {
    const envelope = envelopeMake(context, note, { gain: 0.3 * note.strength, attack: 0.02 });
    toneStart(context, note, { type: 'triangle', frequency: frequencyOf(note.pitch) })
      .connect(new BiquadFilterNode(context, { type: 'lowpass', frequency: 420 }))
      .connect(envelope)
      .connect(out);
  },
  /** Small bells on a strap: a short hiss. */
  shaker: (context, note, out) => {
    // These 6,400 frames last 0.2 s. The sound ends with its buffer and needs no stop; a longer
    // note only decays more slowly within that time.
    const buffer = new AudioBuffer({ length: SAMPLE_RATE / 5, sampleRate: SAMPLE_RATE });
    const samples = buffer.getChannelData(0);
    for (const index of samples.keys()) samples[index] = Math.random() * 2 - 1;
    const hiss = new AudioBufferSourceNode(context, { buffer });
    const envelope = envelopeMake(context, note, { gain: 0.05 * note.strength, attack: 0.003 });
    hiss
      .connect(new BiquadFilterNode(context, { type: 'highpass', frequency: 7000 }))
      .connect(envelope)
      .connect(out);
    hiss.start(note.at);
  },
};
