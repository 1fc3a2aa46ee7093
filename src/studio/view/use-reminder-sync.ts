import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import type { syncReminders } from '../../shell/native/reminders';
import { loadAhead } from '../../ui/load-ahead';
import { useToday } from '../../ui/use-minute';
import type { StudioStore } from '../core/store';

/** Successive changes are sent to the device together, this many milliseconds after the last one. */
const PAUSE = 800;

/** Synchronises the device's reminders with the open project. */
export function useReminderSync(store: StudioStore): void {
  const { locale } = useLocale();
  const isReady = useStore(store, ({ phase }) => phase === 'ready');
  const root = useStore(store, (state) => state.root);
  const today = useToday();
  const [sync, setSync] = useState<typeof syncReminders>();
  // From before the app itself has changed anything, as it does when a project's map is shown for the first time
  const [opened, setOpened] = useState<Pick<BoardDocument, 'id' | 'updatedAt'>>();
  if (isReady && opened?.id !== root.id) setOpened({ id: root.id, updatedAt: root.updatedAt });

  useEffect(() => {
    if (!isReady || !hasNativeBridge()) return;
    void loadAhead(() => import('../../shell/native/reminders')).then((module) => setSync(() => module.syncReminders));
  }, [isReady]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each day, what repeats is planned for one more date
  useEffect(() => {
    if (!sync) return;
    const rest = () => {
      clearTimeout(timer);
      document.removeEventListener('visibilitychange', send);
    };
    const send = () => {
      rest();
      void sync(root, locale, store.getState().history.past.length > 0, opened?.updatedAt);
    };
    const timer = setTimeout(send, PAUSE);
    // Timers are paused in the background, and an outdated reminder would fire.
    document.addEventListener('visibilitychange', send);
    return rest;
  }, [store, sync, root, opened, locale, today]);
}
