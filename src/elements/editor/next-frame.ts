/** Resolves after the next frame was painted, so that a long calculation can't delay it. */
export const nextFrame = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
