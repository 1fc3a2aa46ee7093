import { createStore } from 'zustand/vanilla';

export interface Notice {
  text: string;
  action?: { label: string; run(): void };
  /** A second answer, for questions that wait until they are answered. */
  otherAction?: { label: string; run(): void };
  /** Milliseconds; without a time it stays until it is answered or replaced. */
  stays?: number;
  /** Share of what is done, from 0 to 1. */
  progress?: number;
}

/** How long a sentence stays in sight. */
export const NOTICE_TIME = 6500;

/** One line of notices for all screens, one at a time. */
export const notices = createStore<{ current: Notice | undefined }>(() => ({ current: undefined }));

let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a notice in place of the present one. The answer takes it away, unless another has come since. */
export function showNotice(notice: Notice): () => void {
  clearTimeout(timer);
  notices.setState({ current: notice });
  const close = (): void => {
    if (notices.getState().current === notice) notices.setState({ current: undefined });
  };
  if (notice.stays !== undefined) timer = setTimeout(close, notice.stays);
  return close;
}
