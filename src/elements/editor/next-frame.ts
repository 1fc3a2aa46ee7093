/** Lets the page show that something has begun, before a long calculation keeps it from drawing. */
export const nextFrame = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
