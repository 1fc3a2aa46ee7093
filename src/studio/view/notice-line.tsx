import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useStore } from 'zustand';
import { studioLabel } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/language/locale';
import { useNoticePlace } from '../../ui/notices/notice-place';
import { closeNotices, type Notice as NoticeRecord, noticeInSight, notices } from '../../ui/notices/notices';
import { topmostDialog } from '../../ui/overlay/layers';
import { Notice } from '../../ui/pieces/notice';
import { Progress } from '../../ui/pieces/progress';
import { Toast } from '../../ui/pieces/toast';
import type { Autosave } from '../core/autosave';
import type { StudioStore } from '../core/store';

/** Waits shorter than this, in milliseconds, aren't shown. */
const PATIENCE = 300;

interface NoticeLineProps {
  store: StudioStore;
  /** Tries to save again what couldn't be saved. */
  onSave: Autosave['saveNow'];
}

/** Shows the current notice above all other content. */
export function NoticeLine({ store, onSave }: NoticeLineProps) {
  const { locale, t } = useLocale();
  const notice = useStore(notices, noticeInSight);
  const isUnsaved = useStore(store, ({ saveState }) => saveState === 'unsaved');
  const isLong = useLong(useStore(store, ({ tasks }) => tasks > 0));
  const dialog = useTopmostDialog();
  const line = useRef<HTMLDivElement>(null);
  const focusBefore = useRef<EventTarget>(null);

  const said: NoticeRecord | undefined = isLong
    ? { text: t('loading') }
    : (notice ??
      (isUnsaved
        ? {
            text: studioLabel('unsaved', locale),
            action: { label: studioLabel('retry', locale), run: () => void onSave() },
          }
        : undefined));
  const { lang, more, progress, action, otherAction, ...words } = said ?? { text: '' };
  const text = lang ? <span lang={lang}>{words.text}</span> : words.text;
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
  const isSentence = !more && !otherAction && !progress;
  // The region itself stays: screen readers only read what is added to a region that exists.
  const region = (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only sees from where the focus comes
    <div
      ref={line}
      className="k notice-line vx-toast"
      aria-live="polite"
      onFocus={({ currentTarget, relatedTarget }) => {
        if (!currentTarget.contains(relatedTarget)) focusBefore.current = relatedTarget;
      }}
    >
      {/* A button of its own, so that a double tap on "Rückgängig" doesn't also press "Wiederholen". */}
      {said && isSentence && (
        <Toast key={answers[0]?.label} action={answers[0]}>
          {text}
        </Toast>
      )}
      {said && !isSentence && (
        <Notice actions={answers}>
          <p>{more && !progress ? <b>{text}</b> : text}</p>
          {progress && <Progress {...progress} />}
          {more && <p>{more}</p>}
        </Notice>
      )}
    </div>
  );
  return dialog ? createPortal(region, dialog) : region;
}

function useLong(busy: boolean): boolean {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setLong(true), PATIENCE);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [busy]);
  return isLong;
}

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
