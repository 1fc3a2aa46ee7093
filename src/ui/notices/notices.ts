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
  /** Display time in milliseconds; without it the notice stays until it is answered or closed. */
  stays?: number;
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

/** Default display time in milliseconds. */
export const NOTICE_TIME = 6500;

interface Notices {
  /** Notices that stay until they are answered or closed; the last one is visible while there is no passing one. */
  waiting: readonly Notice[];
  passing: Notice | undefined;
}

/** The notices of all screens; one is visible at a time. */
export const notices = createStore<Notices>(() => ({ waiting: [], passing: undefined }));

export const noticeInSight = ({ waiting, passing }: Notices): Notice | undefined => passing ?? waiting.at(-1);

let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a notice. Returns a function that closes it. */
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
