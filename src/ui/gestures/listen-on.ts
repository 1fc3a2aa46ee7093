/** A function that listens to events of an element. These options hold for all of them, such as the signal that ends it. */
export const listenOn =
  (element: HTMLElement, usual: AddEventListenerOptions) =>
  <Type extends keyof HTMLElementEventMap>(
    type: Type,
    listener: (event: HTMLElementEventMap[Type]) => void,
    options?: AddEventListenerOptions,
  ): void =>
    element.addEventListener(type, listener, { ...usual, ...options });
