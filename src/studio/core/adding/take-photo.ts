const LONGEST_SIDE = 2048;
/** How long to wait for the first frame of a camera, in milliseconds. */
const PATIENCE = 5000;

/** Saves the current frame of the camera as a file. Returns nothing if there is none. */
export async function takePhoto(video: HTMLVideoElement): Promise<File | undefined> {
  await firstPicture(video);
  const { videoWidth: width, videoHeight: height } = video;
  if (width === 0) return undefined;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  const name = `Plexa-${new Date().toISOString().replace(/[:.]/g, '-')}.png`;
  return picture ? new File([picture], name, { type: 'image/png' }) : undefined;
}

/** When the button is pressed while the camera is starting, waits for its first frame. */
function firstPicture(video: HTMLVideoElement): Promise<unknown> | undefined {
  if (video.videoWidth > 0) return undefined;
  return new Promise((resolve) => {
    video.addEventListener('loadeddata', resolve, { once: true });
    setTimeout(resolve, PATIENCE);
  });
}
