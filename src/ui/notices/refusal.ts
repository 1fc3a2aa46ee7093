import type { BoardDocument } from '../../model/board/types';
import type { NoticeAction } from './notices';

/**
 * Says why a change was refused, with the button that helps. The sentences for it load with the first one, if they haven't
 * before.
 */
export async function showRefusal(refusal: unknown, refused?: BoardDocument, help?: NoticeAction): Promise<void> {
  const { tellRefusal } = await import('./refusal-text');
  tellRefusal(refusal, refused, help);
}
