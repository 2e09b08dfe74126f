type Point = [seconds: number, value: number];

interface Tone {
  /** In hertz. */
  frequency: Point[];
  /** The volume. After the last point it fades out. */
  gain: Point[];
  length: number;
}

const notification: Tone = { frequency: [[0, 587.33]], gain: [[0, 0.2]], length: 0.2 };

const tones: Partial<Record<string, Tone>> = {
  // two notes that rise
  success: {
    frequency: [
      [0, 523.25],
      [0.1, 659.25],
    ],
    gain: [[0, 0.3]],
    length: 0.3,
  },
  // two short beeps
  alert: {
    frequency: [[0, 880]],
    gain: [
      [0, 0.4],
      [0.1, 0],
      [0.15, 0.4],
    ],
    length: 0.3,
  },
  notification,
};

/** An exponential fade can't end at zero. */
const silence = 0.0001;

/** Plays tones, which may overlap. The audio context is made for the first tone and used for all. */
export function tonePlayer() {
  let context: AudioContext | undefined;

  return (kind = "notification"): void => {
    const { frequency, gain, length } = tones[kind] ?? notification;
    try {
      context ??= new AudioContext();
      // The browser keeps it suspended until somebody has pressed something on the page.
      if (context.state === "suspended") void context.resume();
      const oscillator = context.createOscillator();
      const volume = context.createGain();
      oscillator.connect(volume);
      volume.connect(context.destination);

      const start = context.currentTime;
      oscillator.type = "sine";
      for (const [after, hertz] of frequency) oscillator.frequency.setValueAtTime(hertz, start + after);
      for (const [after, value] of gain) volume.gain.setValueAtTime(value, start + after);
      volume.gain.exponentialRampToValueAtTime(silence, start + length);
      oscillator.start(start);
      oscillator.stop(start + length);
    } catch (error) {
      console.error("Error playing sound:", error);
    }
  };
}
