import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useStore } from 'zustand';
import { isolateParts } from '../../base/text';
import { topmostDialog } from '../overlay/layers';
import { Notice } from '../pieces/notice';
import { Progress } from '../pieces/progress';
import { SpokenStatus } from '../pieces/spoken-status';
import { useNoticePlace } from './notice-place';
import {
  closeNotices,
  holdNotice,
  letNoticePass,
  type Notice as NoticeRecord,
  noticeInSight,
  notices,
} from './notices';

interface NoticeRegionProps {
  /** Shown before all notices. */
  urgent?: NoticeRecord;
  /** Shown while there is no notice. */
  standing?: NoticeRecord;
}

/** Shows the current notice above all other content. Each page has one. */
export function NoticeRegion({ urgent, standing }: NoticeRegionProps) {
  const notice = useStore(notices, noticeInSight);
  const spoken = useStore(notices, (state) => state.spoken);
  const dialog = useTopmostDialog();
  const line = useRef<HTMLDivElement>(null);
  const focusBefore = useRef<EventTarget>(null);

  const said = urgent ?? notice ?? standing;
  const { lang, more, progress, action, otherAction, ...words } = said ?? { text: '' };
  const sentence = typeof words.text === 'string' ? isolateParts(words.text) : words.text;
  const text = lang ? <span lang={lang}>{sentence}</span> : sentence;
  const answers = [action, otherAction].flatMap((answer) =>
    answer
      ? {
          label: answer.label,
          onClick: () => {
            // Returns the focus to where it was if the button was pressed by keyboard.
            const wasThere = document.activeElement?.matches(':focus-visible') && focusBefore.current;
            if (wasThere instanceof HTMLElement) wasThere.focus({ preventScroll: true });
            closeNotices((other) => other === said);
            answer.run();
          },
        }
      : [],
  );
  useNoticePlace(line, said?.text, dialog);
  useSaidOnce(line, said?.text, dialog);
  // The region itself stays: screen readers only read what is added to a region that exists.
  const region = (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only sees who needs the notice, and from where the focus comes
    <div
      ref={line}
      className="k notice-line vx-toast"
      aria-live="polite"
      onFocus={({ currentTarget, relatedTarget }) => {
        if (!currentTarget.contains(relatedTarget)) focusBefore.current = relatedTarget;
        holdNotice();
      }}
      onBlur={letNoticePass}
      // Not on its text: who waits there for what it covers would wait for ever.
      onPointerOver={({ target }) => isButton(target) && holdNotice()}
      onPointerOut={({ target }) => isButton(target) && letNoticePass()}
    >
      {said && (
        <Notice actions={answers} isUrgent={answers.length > 0 && (!!more || !!otherAction)}>
          <p>
            {more && !progress ? <b>{text}</b> : text}
            {/* Screen readers say no buttons, and separate texts in any order. */}
            {answers.length > 0 && <span className="k-hidden"> · {answers.map(({ label }) => label).join(' · ')}</span>}
          </p>
          {progress && <Progress {...progress} />}
          {more && <p>{more}</p>}
        </Notice>
      )}
    </div>
  );
  return (
    <>
      {dialog ? createPortal(region, dialog) : region}
      {spoken.text && <SpokenStatus key={spoken.count}>{spoken.text}</SpokenStatus>}
    </>
  );
}

/** Milliseconds after which screen readers have said a notice, or have seen that a region says nothing. */
const TIME_TO_SAY = 1000;

/** In another dialog, the region is a new element: screen readers would say again what has been there for a while. */
function useSaidOnce(line: RefObject<HTMLElement | null>, text: unknown, dialog: Element | null): void {
  const last = useRef({ text, since: 0 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the line is a new element in another dialog
  useLayoutEffect(() => {
    if (last.current.text !== text) last.current = { text, since: performance.now() };
    const region = line.current;
    const notice = region?.firstElementChild;
    if (!region || !notice || performance.now() - last.current.since < TIME_TO_SAY) return;
    region.ariaLive = notice.ariaLive = 'off';
    const speakAgain = () => {
      region.ariaLive = 'polite';
      notice.ariaLive = null;
    };
    const timer = setTimeout(speakAgain, TIME_TO_SAY);
    return () => {
      clearTimeout(timer);
      speakAgain();
    };
  }, [line, text, dialog]);
}

const isButton = (target: EventTarget) => (target as Element).matches('button');

function useTopmostDialog(): Element | null {
  const [dialog, setDialog] = useState<Element | null>(null);
  useEffect(() => {
    // The event is dispatched before the dialog is shown.
    const look = () => void setTimeout(() => setDialog(topmostDialog()));
    look();
    window.addEventListener('korvo-workspace-overlay', look);
    return () => window.removeEventListener('korvo-workspace-overlay', look);
  }, []);
  return dialog;
}
