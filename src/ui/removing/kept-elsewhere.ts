import { type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { findBoard } from '../../model/board/board-path';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import type { ElementRef } from '../../model/records/element-ref';
import { contentsToKeep } from '../../model/removing/removed-orders';
import { pageLocale } from '../../shell/language/page-locale';

const ELSEWHERE: LocalizedText = localizedText(
  'Was dort keinen Platz hatte, liegt in „{name}“ ({count}).',
  'What had no room there is in “{name}” ({count}).',
  'Ce qui n’y tenait pas est dans « {name} » ({count}).',
  'ما لم يتسع له المكان موجود في «{name}» ({count}).',
  'Oraya sığmayanlar “{name}” içinde ({count}).',
  'Lo que no cabía allí está en «{name}» ({count}).',
);

/** Says where what was kept of removed orders lies, as far as there was no room for it on the board around them. */
export function keptElsewhere(
  before: BoardDocument,
  after: BoardDocument,
  refs: readonly ElementRef[],
): string | undefined {
  const kept = followRefs(after, keepRefs(before, contentsToKeep(before, refs)));
  const around = new Set(refs.map(({ boardId }) => boardId));
  const others = kept.filter((ref) => !around.has(ref.boardId) && findElement(after, ref));
  const board = others[0] && findBoard(after, others[0].boardId);
  if (!board) return undefined;
  const locale = pageLocale();
  const name = translatedTitle(board.title, locale);
  return fillText(textForLocale(ELSEWHERE, locale), { name, count: others.length });
}
