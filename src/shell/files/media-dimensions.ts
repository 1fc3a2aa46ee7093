import type { BoardAsset } from '../../model/board/types';

const LONGEST_WAIT = 5000;

/** The natural size of a picture or video in pixels; undefined when it has none or can't be read in time. */
export async function mediaDimensions({ mime, src }: BoardAsset): Promise<{ w: number; h: number } | undefined> {
  const size = mime.startsWith('image/') ? pictureSize(src) : mime.startsWith('video/') ? videoSize(src) : undefined;
  const { w, h } = (await size) ?? { w: 0, h: 0 };
  return w > 0 && h > 0 ? { w, h } : undefined;
}

async function pictureSize(src: string) {
  const picture = new Image();
  await answered(picture, 'load', src);
  return { w: picture.naturalWidth, h: picture.naturalHeight };
}

async function videoSize(src: string) {
  const video = document.createElement('video');
  video.preload = 'metadata';
  await answered(video, 'loadedmetadata', src);
  const size = { w: video.videoWidth, h: video.videoHeight };
  // Removing the source frees the file's memory.
  video.removeAttribute('src');
  video.load();
  return size;
}

/** Resolves on the event, an error or a timeout. Never rejects; the caller checks for a size. */
function answered(media: HTMLImageElement | HTMLVideoElement, event: string, src: string): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      resolve();
    };
    const timer = setTimeout(finish, LONGEST_WAIT);
    media.addEventListener(event, finish, { once: true });
    media.addEventListener('error', finish, { once: true });
    media.src = src;
  });
}
