import { cutText } from '../../../base/text';
import { httpUrlOrEmpty } from '../../../base/web-address';
import type { BoardNode } from '../../../model/board/types';

const LONGEST_TITLE = 1000;
const LONGEST_ADDRESS = 3000;

/** The card for a pasted text: a link if it is nothing but an address, else a note. */
export function pastedCard(text: string): { kind: 'link' | 'note'; fields: Partial<BoardNode> } {
  const address = text.trim();
  const url = /\s/.test(address) ? '' : httpUrlOrEmpty(address);
  const isAddress = url !== '' && url.length <= LONGEST_ADDRESS;
  const title = isAddress ? address : text;
  const fields =
    title.length <= LONGEST_TITLE
      ? { text: title }
      : { text: cutText(title.trim().split(/\r?\n/)[0]!, 120), ...(!isAddress && { body: text }) };
  return isAddress ? { kind: 'link', fields: { ...fields, url } } : { kind: 'note', fields };
}
