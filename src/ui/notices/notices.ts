import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';

export interface Notice {
  /** Replaces an earlier notice with the same id, for example to update its progress. */
  id?: string;
  text: ReactNode;
  /** For texts that aren't in the person's language. */
  lang?: string;
  /** A second sentence, below the first. */
  more?: ReactNode;
  action?: NoticeAction;
  /** A second button, for questions. */
  otherAction?: NoticeAction;
  /** It stays until it is answered, or until what it tells of has ended. All others pass. */
  waits?: boolean;
  /** It confirms what one sees anyway, and passes sooner. */
  isBrief?: boolean;
  /** Closes the notice at the next change of the project, when its action would have another effect. */
  untilChange?: boolean;
  /** A progress bar between the two sentences. */
  progress?: { label: string; done: number; total: number };
}

export interface NoticeAction {
  label: string;
  /** Called after the notice was closed. */
  run(): void;
}

/** The id of the notice that says what an undone change was. */
export const STEP_NOTICE = 'step';

/** How long a notice is shown at least, in milliseconds. */
export const NOTICE_TIME = 6500;
const BRIEF_TIME = 2800;
/** Who reads slowly, or has enlarged the page, needs this long for a letter. */
const LETTER_TIME = 100;

function timeOf({ text, more, isBrief }: Notice): number {
  const letters = [text, more].reduce<number>((sum, part) => sum + (typeof part === 'string' ? part.length : 0), 0);
  return Math.max(isBrief ? BRIEF_TIME : NOTICE_TIME, LETTER_TIME * letters);
}

interface Notices {
  /** Notices that stay until they are answered or closed; the last one is visible while there is no passing one. */
  waiting: readonly Notice[];
  passing: Notice | undefined;
  /** What only screen readers say, since everybody else sees it happen. The number tells apart equal texts. */
  spoken: { text: string; count: number };
}

/** The notices of all screens; one is visible at a time. */
export const notices = createStore<Notices>(() => ({
  waiting: [],
  passing: undefined,
  spoken: { text: '', count: 0 },
}));

/** Tells screen readers what has happened in sight. Notices stay as they are. */
export const sayOnly = (text: string): void =>
  notices.setState(({ spoken }) => ({ spoken: { text, count: spoken.count + 1 } }));

export const noticeInSight = ({ waiting, passing }: Notices): Notice | undefined => passing ?? waiting.at(-1);

let timer: ReturnType<typeof setTimeout> | undefined;

/** The notice whose words are still loading. */
let coming: Notice | undefined;

/**
 * Call it when something has happened that a notice will tell once its words have loaded. The returned function says whether
 * it still should: not when another one has come since, nor when this one was closed by its `id` or `untilChange`.
 */
export function expectNotice(about: Pick<Notice, 'id' | 'untilChange'>): () => boolean {
  const expected = { ...about, text: '' };
  coming = expected;
  return () => coming === expected;
}

/** Shows a notice. Returns a function that closes it. */
export function showNotice(notice: Notice): () => void {
  if (notice.id !== undefined) closeNotices(({ id }) => id === notice.id);
  if (notice.waits) {
    notices.setState(({ waiting }) => ({ waiting: [...waiting, notice] }));
  } else {
    coming = undefined;
    notices.setState({ passing: notice });
    letNoticePass();
  }
  return () => closeNotices((other) => other === notice);
}

/** While the person points at a notice's button, or has the focus in it, it doesn't pass. */
export const holdNotice = (): void => clearTimeout(timer);

export function letNoticePass(): void {
  clearTimeout(timer);
  const { passing } = notices.getState();
  if (passing) timer = setTimeout(() => closeNotices((other) => other === passing), timeOf(passing));
}

export function closeNotices(isMeant: (notice: Notice) => boolean): void {
  if (coming && isMeant(coming)) coming = undefined;
  notices.setState(({ waiting, passing }) => ({
    waiting: waiting.filter((notice) => !isMeant(notice)),
    passing: passing && isMeant(passing) ? undefined : passing,
  }));
}
