/** Pictures that didn't arrive take their place without the browser's sign for them, and are asked for again later. */
export function askAgainForPictures(signal: AbortSignal): void {
  const note = ({ type, target }: Event): void => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-missing', type === 'error');
  };
  const askAgain = (): void => {
    for (const picture of document.images) {
      // biome-ignore lint/correctness/noSelfAssign: loads it anew
      if (picture.complete && picture.naturalWidth === 0) picture.src = picture.src;
    }
  };
  // Neither event bubbles, and only one reaches the window.
  document.addEventListener('error', note, { signal, capture: true });
  document.addEventListener('load', note, { signal, capture: true });
  window.addEventListener('online', askAgain, { signal });
}
