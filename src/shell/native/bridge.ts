/** The bridge of the Android app. Messages in both directions are JSON texts of one object. */
export interface NativeBridge {
  postMessage(message: string): void;
  onmessage: ((event: { data: unknown }) => void) | null | undefined;
}

/** Whether the page runs in the Android app. */
export const hasNativeBridge = (): boolean => window.__PLEXA_ANDROID__ === true && Boolean(window.KorvoNative);
