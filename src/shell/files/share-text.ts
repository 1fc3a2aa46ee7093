import { hasNativeBridge } from '../native/bridge';
import { shareFileNatively } from '../native/share-file';

/** Whether the device can hand a text to another program. */
export const canShareText = (): boolean => hasNativeBridge() || 'share' in navigator;

/**
 * Lets the person choose the program that gets the text. Where the device has no such choice, the text is copied. Call it
 * shortly after a press, as browsers want it.
 */
export async function shareText(title: string, text: string): Promise<void> {
  if (hasNativeBridge()) await shareFileNatively(new Blob([text], { type: 'text/plain' }), `${title}.txt`);
  else if (canShareText()) await navigator.share({ title, text });
  else await navigator.clipboard.writeText(text);
}
