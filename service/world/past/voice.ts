/**
 * Computes a short hummed tune as a mono 16-bit WAV file in memory, once, when the module loads.
 */
const RATE = 8000
/**
 * Must stay a single digit, since the length below writes a 0 before it.
 */
const SECONDS = 6
/** Somebody hums: pitch in hertz, one note after the other. */
const NOTES = [392, 440, 523, 440, 587, 523, 440, 392, 330, 392]

function hum() {
  const count = RATE * SECONDS
  const perNote = count / NOTES.length
  const file = Buffer.alloc(44 + count * 2)
  file.write('RIFF', 0)
  file.writeUInt32LE(36 + count * 2, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(RATE * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(count * 2, 40)
  for (let i = 0; i < count; i += 1) {
    const turn = (2 * Math.PI * NOTES[Math.floor(i / perNote)]! * i) / RATE
    // Lifts each note from silence and lets it fall again, so that the pitch changes without a
    // click.
    const swell = Math.sin((Math.PI * (i % perNote)) / perNote)
    file.writeInt16LE(Math.round(9000 * swell * (Math.sin(turn) + 0.3 * Math.sin(2 * turn))), 44 + i * 2)
  }
  return file
}

/** The sound of the seeded voice messages. */
export const voice = {bytes: hum(), type: 'audio/wav', length: `00:0${SECONDS}`}
