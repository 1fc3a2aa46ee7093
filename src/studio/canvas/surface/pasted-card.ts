import { cutText } from '../../../base/text';
import { withoutUnseenSigns } from '../../../base/unseen-signs';
import { httpUrlOrEmpty } from '../../../base/web-address';
import type { BoardNode } from '../../../model/board/types';

const LONGEST_TITLE = 1000;
const LONGEST_ADDRESS = 3000;

/** The address that a card can keep, or nothing if the text isn't one. */
export function cardAddress(text: string): string {
  const url = /\s/.test(text.trim()) ? '' : httpUrlOrEmpty(text);
  return url.length <= LONGEST_ADDRESS ? url : '';
}

/** The card for a pasted text: a link if it is nothing but an address, else a note. */
export function pastedCard(pasted: string): { kind: 'link' | 'note'; fields: Partial<BoardNode> } {
  const text = withoutUnseenSigns(pasted).replace(/\r\n?/g, '\n').replaceAll('\u00a0', ' ');
  const url = cardAddress(text);
  const isAddress = url !== '';
  const title = isAddress ? text.trim() : text;
  const fields =
    title.length <= LONGEST_TITLE
      ? { text: title }
      : { text: cutText(title.trim().split('\n')[0]!, 120), ...(!isAddress && { body: text }) };
  return isAddress ? { kind: 'link', fields: { ...fields, url } } : { kind: 'note', fields };
}
