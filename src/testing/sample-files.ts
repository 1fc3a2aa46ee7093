// Files as phones and cameras create them, without personal data.

const file = (name: string, content: Blob, type: string) => new File([content], name, { type });

function canvasOf(width: number, height: number) {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  return { canvas, context: canvas.getContext('2d')! };
}

/** A landscape with 12 megapixels, and with noise that makes the file as large as a real photo. */
export async function takePhoto(number: number): Promise<File> {
  const { canvas, context } = canvasOf(4000, 3000);
  const hue = (number * 47) % 360;
  const sky = context.createLinearGradient(0, 0, 0, 2000);
  sky.addColorStop(0, `hsl(${hue} 45% 62%)`);
  sky.addColorStop(1, `hsl(${hue + 40} 60% 88%)`);
  context.fillStyle = sky;
  context.fillRect(0, 0, 4000, 3000);
  for (let hill = 0; hill < 5; hill++) {
    context.fillStyle = `hsl(${hue + 90 + hill * 9} 32% ${58 - hill * 9}%)`;
    context.beginPath();
    context.moveTo(0, 3000);
    for (let x = 0; x <= 4000; x += 40) {
      context.lineTo(x, 1300 + hill * 320 + 160 * Math.sin(x / (420 + hill * 90) + number + hill * 2));
    }
    context.lineTo(4000, 3000);
    context.fill();
  }
  context.fillStyle = context.createPattern(grain(), 'repeat')!;
  context.fillRect(0, 0, 4000, 3000);
  const photo = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  return file(`IMG_${2000 + number}.jpg`, photo!, 'image/jpeg');
}

let grainCanvas: HTMLCanvasElement | undefined;

function grain(): HTMLCanvasElement {
  if (grainCanvas) return grainCanvas;
  const { canvas, context } = canvasOf(701, 503);
  const noise = context.createImageData(canvas.width, canvas.height);
  for (let at = 0; at < noise.data.length; at += 4) {
    noise.data.fill(Math.random() * 255, at, at + 3);
    noise.data[at + 3] = 20;
  }
  context.putImageData(noise, 0, 0);
  grainCanvas = canvas;
  return canvas;
}

const RATE = 8000;
const TUNE = [392, 440, 494, 523, 587, 523, 494, 440, 392, 392, 440, 494];

/** Each note lasts half a second. */
export function playTune(): File {
  const samples = new Uint8Array((TUNE.length * RATE) / 2).map((_, at) => {
    const note = Math.floor((at * 2) / RATE);
    const fading = 1 - ((at * 2) % RATE) / RATE;
    return 128 + 60 * fading * Math.sin((2 * Math.PI * TUNE[note]! * at) / RATE);
  });
  const head = new DataView(new ArrayBuffer(44));
  const word = (at: number, text: string) => {
    for (const [index, letter] of [...text].entries()) head.setUint8(at + index, letter.charCodeAt(0));
  };
  word(0, 'RIFF');
  head.setUint32(4, 36 + samples.length, true);
  word(8, 'WAVEfmt ');
  head.setUint32(16, 16, true);
  head.setUint16(20, 1, true);
  head.setUint16(22, 1, true);
  head.setUint32(24, RATE, true);
  head.setUint32(28, RATE, true);
  head.setUint16(32, 1, true);
  head.setUint16(34, 8, true);
  word(36, 'data');
  head.setUint32(40, samples.length, true);
  return file('Omas Lied.wav', new Blob([head, samples]), 'audio/wav');
}
