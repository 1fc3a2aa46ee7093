import type { BoardDocument } from '../../model/board/types';

/** Says why a change was refused. The sentences for it load with the first one, if they haven't before. */
export async function showRefusal(refusal: unknown, refused?: BoardDocument): Promise<void> {
  const { tellRefusal } = await import('./refusal-text');
  tellRefusal(refusal, refused);
}
