import { requestDevice } from './request-device';

let running: Promise<boolean> | undefined;

/**
 * After a long press, the app's selection handles stay visible when the page has cleared its selection. Never rejects.
 */
export function clearNativeSelection(): Promise<boolean> {
  running ??= requestDevice('selection-clear')
    .then(
      (result) => result.ok,
      () => false,
    )
    .finally(() => {
      running = undefined;
    });
  return running;
}
