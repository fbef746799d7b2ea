import type { Cancel } from "./clock.ts";

/** A short sound that is loudest at its start. */
export interface Note {
  /** "noise" rattles around its pitch, "tone" rings. */
  readonly kind: "noise" | "tone";
  /** When it starts and how long it lasts, in milliseconds. */
  readonly at: number;
  readonly length: number;
  /** In hertz. */
  readonly pitch: number;
  /** From 0 to 1. */
  readonly volume: number;
}

export interface Sound {
  /** Plays notes from now on; what is returned silences them. */
  play(notes: readonly Note[]): Cancel;
}

/** Made with the first sound: a browser wants the user to have touched the page before. */
let context: AudioContext | undefined;

export const sound: Sound = {
  play(notes) {
    if (!globalThis.AudioContext) return () => {};
    context ??= new AudioContext();
    void context.resume().catch(() => {});
    const output = new GainNode(context);
    output.connect(context.destination);
    for (const note of notes) playNote(context, output, note);
    return () => output.disconnect();
  },
};

function playNote(context: AudioContext, output: AudioNode, { kind, at, length, pitch, volume }: Note) {
  const start = context.currentTime + at / 1000;
  const end = start + length / 1000;
  const envelope = new GainNode(context);
  envelope.gain.setValueAtTime(volume, start);
  envelope.gain.exponentialRampToValueAtTime(0.001, end);
  const source =
    kind === "tone"
      ? new OscillatorNode(context, { frequency: pitch })
      : new AudioBufferSourceNode(context, { buffer: noise(context), loop: true });
  const filter = kind === "noise" && new BiquadFilterNode(context, { type: "bandpass", frequency: pitch, Q: 4 });
  if (filter) source.connect(filter).connect(envelope);
  else source.connect(envelope);
  envelope.connect(output);
  source.start(start);
  source.stop(end);
}

let noiseBuffer: AudioBuffer | undefined;

/** A tenth of a second of white noise. */
function noise(context: AudioContext): AudioBuffer {
  if (noiseBuffer) return noiseBuffer;
  noiseBuffer = context.createBuffer(1, context.sampleRate / 10, context.sampleRate);
  const samples = noiseBuffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = Math.random() * 2 - 1;
  return noiseBuffer;
}
