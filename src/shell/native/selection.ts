import { requestNative } from './router';

let running: Promise<boolean> | undefined;

/** A long press leaves the app's own handles on the screen after the page has dropped its selection. Never fails. */
export function clearNativeSelection(): Promise<boolean> {
  running ??= requestNative('selection-clear')
    .then(
      (result) => result.ok,
      () => false,
    )
    .finally(() => {
      running = undefined;
    });
  return running;
}
