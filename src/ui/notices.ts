import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';

export interface Notice {
  /** The next notice with the same id takes this one's place: what runs says how far it is, and doesn't pile up. */
  id?: string;
  text: ReactNode;
  /** A second sentence, below the first. */
  more?: ReactNode;
  action?: NoticeAction;
  /** A second answer, for questions that wait until they are answered. */
  otherAction?: NoticeAction;
  /** Milliseconds; without a time it stays until it is answered or closed. */
  stays?: number;
  /** Leaves with the next change of the project, because by then its answer would mean something else. */
  untilChange?: boolean;
  /** How far it is, between the two sentences. */
  progress?: { label: string; done: number; total: number };
}

export interface NoticeAction {
  label: string;
  /** The notice is gone by then. */
  run(): void;
}

/** How long a sentence stays in sight. */
export const NOTICE_TIME = 6500;

interface Notices {
  /** For an answer or an end; the last one is in sight when nothing passes. */
  waiting: readonly Notice[];
  passing: Notice | undefined;
}

/** One line of notices for all screens, one in sight at a time. */
export const notices = createStore<Notices>(() => ({ waiting: [], passing: undefined }));

export const noticeInSight = ({ waiting, passing }: Notices): Notice | undefined => passing ?? waiting.at(-1);

let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a notice; the answer takes it away. */
export function showNotice(notice: Notice): () => void {
  const close = () => closeNotices((other) => other === notice);
  if (notice.id !== undefined) closeNotices(({ id }) => id === notice.id);
  if (notice.stays === undefined) {
    notices.setState(({ waiting }) => ({ waiting: [...waiting, notice] }));
  } else {
    clearTimeout(timer);
    timer = setTimeout(close, notice.stays);
    notices.setState({ passing: notice });
  }
  return close;
}

export function closeNotices(isMeant: (notice: Notice) => boolean): void {
  notices.setState(({ waiting, passing }) => ({
    waiting: waiting.filter((notice) => !isMeant(notice)),
    passing: passing && isMeant(passing) ? undefined : passing,
  }));
}
