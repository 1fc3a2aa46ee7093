/** Writes a drawn picture as WebP, in browsers that can't do that as JPEG, or as PNG if it is transparent. */
export async function encodePicture(canvas: OffscreenCanvas, quality: number): Promise<Blob> {
  const file = await canvas.convertToBlob({ type: 'image/webp', quality });
  // These browsers return PNG, which is nine times as large as JPEG.
  if (file.type === 'image/png' && isOpaque(canvas)) return canvas.convertToBlob({ type: 'image/jpeg', quality });
  return file;
}

/** Looks at a small copy, since a cover has two million pixels. */
function isOpaque(picture: OffscreenCanvas): boolean {
  const side = 64;
  const copy = new OffscreenCanvas(side, side).getContext('2d')!;
  copy.drawImage(picture, 0, 0, side, side);
  return copy.getImageData(0, 0, side, side).data.every((value, index) => index % 4 !== 3 || value === 255);
}
