import { onTestFinished } from 'vitest';
import { keepRoomForKeyboard } from '../ui/page-rules/keyboard-room';

/** Lays a phone's keyboard over the page until the test ends. Returns where it begins. */
export function showKeyboard(height: number): number {
  const free = innerHeight - height;
  const life = new AbortController();
  Object.defineProperty(visualViewport, 'height', { value: free, configurable: true });
  keepRoomForKeyboard(life.signal);
  const tell = () => visualViewport!.dispatchEvent(new Event('resize'));
  tell();
  onTestFinished(() => {
    Reflect.deleteProperty(visualViewport!, 'height');
    tell();
    life.abort();
  });
  return free;
}
