import { expect, test } from 'vitest';
import type { BoardAsset } from '../../model/board/types';
import { mediaDimensions } from './media-dimensions';

const asset = (mime: string, src: string): BoardAsset => ({ id: 'a', name: '', mime, src });

async function recording(width: number, height: number): Promise<string> {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d')!;
  const recorder = new MediaRecorder(canvas.captureStream(30), { mimeType: 'video/webm' });
  const recorded = new Promise<Blob>((resolve) => {
    recorder.ondataavailable = ({ data }) => resolve(data);
  });
  recorder.start();
  for (let i = 0; i < 10; i += 1) {
    context.fillRect(0, 0, i, i);
    await new Promise(requestAnimationFrame);
  }
  recorder.stop();
  return URL.createObjectURL(await recorded);
}

test('pictures and videos report their size in pixels', async () => {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: 30, height: 20 });
  expect(await mediaDimensions(asset('image/png', canvas.toDataURL()))).toEqual({ w: 30, h: 20 });
  expect(await mediaDimensions(asset('video/webm', await recording(64, 48)))).toEqual({ w: 64, h: 48 });
});

test('unreadable files and files without a size return nothing', async () => {
  expect(await mediaDimensions(asset('image/png', 'data:image/png;base64,AAAA'))).toBeUndefined();
  expect(await mediaDimensions(asset('video/webm', 'data:video/webm;base64,AAAA'))).toBeUndefined();
  expect(await mediaDimensions(asset('audio/mpeg', 'data:audio/mpeg;base64,AAAA'))).toBeUndefined();
});
