import { colonIn, type Locale, type LocalizedText, languageOf, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { errorCode, ModelError } from '../../base/refuse';
import { cutText, isolated } from '../../base/text';
import { OTHER_REFUSAL, REFUSAL_TEXTS } from '../../content/texts/refusal-texts';
import { WORDS } from '../../content/texts/words';
import { findBoard, nodesById } from '../../model/board/board-path';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef, findElement } from '../../model/edit/element-index';
import { isStorageFrame } from '../../model/edit/storage-boards';
import { editStandardElement } from '../../model/element/edit-element';
import { isElementRef } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import { makeRoomAction } from '../make-room';
import type { ProjectAccess } from '../project-access';
import { type NoticeAction, showNotice } from './notices';

/** The message for a refused change. It begins with the name of the element concerned, if known. */
export function refusalText(refusal: unknown, refused: BoardDocument | undefined, locale: Locale): string {
  const reason = textForLocale(reasonOf(refusal, refused), locale);
  const name = refused && nameOfPlace(refusal, refused);
  return name ? isolated(cutText(name, 60)) + colonIn(locale) + reason : reason;
}

export function tellRefusal(refusal: unknown, refused: BoardDocument | undefined, project?: ProjectAccess): void {
  const action = helpAgainst(refusal, project);
  const text = refusalText(refusal, refused, pageLocale());
  showNotice({ text, lang: languageOf(reasonOf(refusal, refused)), action });
}

/**
 * Leads to what helps against a refusal. A form that stays open takes the refusal back with `onHelp`. Only with the `project`
 * can a locked element be unlocked.
 */
export const helpAgainst = (refusal: unknown, project?: ProjectAccess, onHelp?: () => void): NoticeAction | undefined =>
  makeRoomAction(errorCode(refusal), onHelp) ?? (project && unlockAction(refusal, project, onHelp));

/** Unlocks what a person has locked. The frames of storage boards always are. */
function unlockAction(
  refusal: unknown,
  { getRoot, onDocumentChange }: ProjectAccess,
  onHelp?: () => void,
): NoticeAction | undefined {
  const entry = lockedElement(refusal, getRoot());
  if (!entry || isStorageFrame(entry.node)) return undefined;
  const run = () => {
    onHelp?.();
    const ref = entryRef(entry);
    if (findElement(getRoot(), ref)) onDocumentChange(editStandardElement(getRoot(), ref, { locked: false }));
  };
  return { label: textForLocale(WORDS.unlock, pageLocale()), run };
}

/** The element whose lock is the reason. Moving and dating it are refused for others, too, which have no sentence. */
function lockedElement(refusal: unknown, root: BoardDocument): BoardTreeEntry | undefined {
  const code = errorCode(refusal);
  if (!isElementRef(refusal) || (code !== LOCKED && ownValue(REFUSAL_TEXTS, code))) return undefined;
  const entry = findElement(root, refusal);
  return entry?.node.locked ? entry : undefined;
}

const LOCKED = 'standard-locked';

function reasonOf(refusal: unknown, root: BoardDocument | undefined): LocalizedText {
  const code = root && lockedElement(refusal, root) ? LOCKED : errorCode(refusal);
  return ownValue(REFUSAL_TEXTS, code) ?? OTHER_REFUSAL;
}

function nameOfPlace(refusal: unknown, root: BoardDocument): string | undefined {
  if (!(refusal instanceof ModelError) || refusal.boardId === undefined) return undefined;
  const board = findBoard(root, refusal.boardId);
  const node = refusal.nodeId === undefined ? undefined : board && nodesById(board.nodes).get(refusal.nodeId);
  const name: unknown = node?.text ?? (board === root ? '' : board?.title);
  return typeof name === 'string' ? name.trim() : undefined;
}
