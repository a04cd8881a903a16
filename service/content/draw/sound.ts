/*
 * Builds a sound in memory and returns it as a 16-bit stereo WAV. The instruments add samples to
 * left and right through put, while air fills the separate outside buffers. They can be called in
 * any order of time, since sounds are summed. write has to come last and once, because it adds
 * echo and background into the same arrays and a second call would add them again.
 */
import { createRandom } from './frame'

const RATE = 44_100

/** Returns a stereo mixer. It starts silent, and its methods add sounds. */
export function createMixer(seconds: number) {
  const length = Math.round(seconds * RATE)
  const left = new Float32Array(length)
  const right = new Float32Array(length)
  // Background noise, which gets no echo.
  const outside = [new Float32Array(length), new Float32Array(length)] as const
  // The number comes from the length alone, so mixers of equal length pass the same one.
  const roll = createRandom(Math.round(seconds * 977))
  // MIDI numbering: 69 is 440 Hz and 57 is 220 Hz. Fractions work too, and pad uses them.
  const pitch = (note: number) => 440 * 2 ** ((note - 69) / 12)

  function put(at: number, value: number, pan: number) {
    // Samples outside the recording are dropped, so a note may ring past the end.
    if (at < 0 || at >= length) return
    // At pan 0 both sides get the full value; at 0.5 the left gets half. Beyond -1 or 1 a factor
    // would turn negative.
    left[at] = (left[at] ?? 0) + value * Math.min(1, 1 - pan)
    right[at] = (right[at] ?? 0) + value * Math.min(1, 1 + pan)
  }

  return {
    seconds,
    /** A plucked string: a loop of noise, one period long, that is smoothed as it repeats. */
    pluck(at: number, note: number, power = 0.4, { ring = 0.996, pan = 0, soft = 0.5 } = {}) {
      const size = Math.round(RATE / pitch(note))
      const loop = Float32Array.from({ length: size }, () => roll(-1, 1))
      // Smooths in place, so each value already contains the one before. A higher soft gives a
      // duller tone.
      for (let pass = 0; pass < 2; pass++)
        for (let i = 1; i < size; i++) loop[i] = (loop[i] ?? 0) * (1 - soft) + (loop[i - 1] ?? 0) * soft
      const start = Math.round(at * RATE)
      for (let i = 0; i < RATE * 5; i++) {
        const here = i % size
        const value = loop[here] ?? 0
        // ring acts once per period, so high notes die sooner: at 440 Hz, 0.996 ** 440 leaves at
        // most about 0.17 after a second.
        loop[here] = ring * 0.5 * (value + (loop[(here + 1) % size] ?? 0))
        put(start + i, value * power, pan)
      }
    },
    /** A soft bell or piano: a few overtones that fade out, the highest first. */
    bell(
      at: number,
      note: number,
      power = 0.2,
      { fade = 2.4, pan = 0, partials = [1, 2.001, 3.01, 4.2] } = {},
    ) {
      const start = Math.round(at * RATE)
      const long = RATE * fade * 2.5
      partials.forEach((partial, index) => {
        const step = (2 * Math.PI * pitch(note) * partial) / RATE
        const part = power / (index + 1) ** 1.6
        for (let i = 0; i < long; i++) {
          const t = i / RATE
          // The factor t * 180 raises the volume over 1 / 180 second, which avoids a click.
          put(
            start + i,
            Math.sin(step * i) * part * Math.min(1, t * 180) * Math.exp((-t * (1 + index * 0.9)) / fade),
            pan,
          )
        }
      })
    },
    /** Soft chords in the background that get louder and then quieter. */
    pad(from: number, to: number, notes: number[], power = 0.05) {
      const [start, end] = [Math.round(from * RATE), Math.round(to * RATE)]
      notes.forEach((note, index) => {
        // Two slightly detuned voices per note beat slowly against each other, about 2.8 times a
        // second at 440 Hz.
        for (const detune of [-0.06, 0.05]) {
          const step = (2 * Math.PI * pitch(note + detune)) / RATE
          for (let i = start; i < end; i++) {
            const part = (i - start) / (end - start)
            const wave = Math.sin(step * i) + 0.3 * Math.sin(2 * step * i) + 0.1 * Math.sin(3 * step * i)
            put(
              i,
              wave * power * Math.sin(Math.PI * part) ** 0.7,
              (index / notes.length - 0.4) * 0.8 + detune * 4,
            )
          }
        }
      })
    },
    /**
     * Rain, wind, sea or the hum of a room: noise below a frequency that changes between `low` and `high`.
     */
    air(power: number, low: number, high = low, turn = 7) {
      outside.forEach((channel, index) => {
        const side = index * 2 - 1
        let [first, second] = [0, 0]
        for (let i = 0; i < length; i++) {
          // The sides are one radian apart in the swell, so gusts wander between the ears. turn is
          // the length of one swell in seconds and must not be 0.
          const swell = 0.5 + 0.5 * Math.sin((2 * Math.PI * i) / RATE / turn + side * 0.5)
          const keep = 1 - Math.exp((-2 * Math.PI * (low + (high - low) * swell)) / RATE)
          // Two low-pass steps in a row cut the high frequencies more steeply than one.
          first += keep * (roll(-1, 1) - first)
          second += keep * (first - second)
          channel[i] = (channel[i] ?? 0) + second * power * (0.55 + 0.45 * swell)
        }
      })
    },
    thump(at: number, power = 0.5, from = 95) {
      const start = Math.round(at * RATE)
      for (let i = 0; i < RATE; i++) {
        const t = i / RATE
        // The bracket is the integral of a frequency that falls from `from` to 42 Hz, so the pitch
        // glides without a jump.
        put(
          start + i,
          Math.sin(2 * Math.PI * (42 * t + (from - 42) * 0.05 * (1 - Math.exp(-t / 0.05)))) *
            power *
            Math.exp(-t * 6),
          0,
        )
      }
    },
    tick(at: number, power = 0.08, pan = 0) {
      const start = Math.round(at * RATE)
      for (let i = 0; i < 700; i++) put(start + i, roll(-1, 1) * power * Math.exp(-i / 60), pan)
    },
    /** Returns the sound as a WAV file, with echo, a fade-in, a fade-out and normalized volume. */
    write(room = 0.3) {
      for (const channel of [left, right]) {
        for (const [delay, keep] of [
          [1557, 0.74],
          [2617, 0.7],
          [4391, 0.62],
        ] as const) {
          // The right echo comes 37 samples later, which widens the room.
          const shift = channel === right ? delay + 37 : delay
          // Runs forwards in place, so echoes echo again. keep * room has to stay below 1, or they
          // would grow.
          for (let i = shift; i < length; i++)
            channel[i] = (channel[i] ?? 0) + (channel[i - shift] ?? 0) * keep * room
        }
      }
      for (let i = 0; i < length; i++) {
        left[i] = (left[i] ?? 0) + (outside[0][i] ?? 0)
        right[i] = (right[i] ?? 0) + (outside[1][i] ?? 0)
      }
      // Starting at 0.01 avoids dividing by zero for silence and limits the gain for very quiet
      // sounds.
      let peak = 0.01
      for (let i = 0; i < length; i++) peak = Math.max(peak, Math.abs(left[i] ?? 0), Math.abs(right[i] ?? 0))
      const file = Buffer.alloc(44 + length * 4)
      file.write('RIFF', 0)
      // RIFF counts the bytes after this field: 44 - 8 = 36, plus the samples.
      file.writeUInt32LE(36 + length * 4, 4)
      file.write('WAVEfmt ', 8)
      file.writeUInt32LE(16, 16)
      file.writeUInt16LE(1, 20)
      file.writeUInt16LE(2, 22)
      file.writeUInt32LE(RATE, 24)
      file.writeUInt32LE(RATE * 4, 28)
      file.writeUInt16LE(4, 32)
      file.writeUInt16LE(16, 34)
      file.write('data', 36)
      file.writeUInt32LE(length * 4, 40)
      for (let i = 0; i < length; i++) {
        const t = i / RATE
        // The smallest of full volume, fade-in and fade-out wins. The loudest sample reaches at
        // most 0.8 * 32767, about 26214, which fits 16 bits.
        const level = (Math.min(1, t / 0.8, (seconds - t) / 1.6) * 0.8 * 32767) / peak
        file.writeInt16LE(Math.round((left[i] ?? 0) * level), 44 + i * 4)
        file.writeInt16LE(Math.round((right[i] ?? 0) * level), 46 + i * 4)
      }
      return file
    },
  }
}

export type Mixer = ReturnType<typeof createMixer>
