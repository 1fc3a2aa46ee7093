import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/router';
import type { StudioStore } from '../core/store';

/** Successive changes are sent to the device together, this many milliseconds after the last one. */
const PAUSE = 800;

/** Synchronises the device's reminders with the open project. */
export function useReminderSync(store: StudioStore): void {
  const { locale } = useLocale();
  const isReady = useStore(store, ({ phase }) => phase === 'ready');
  const root = useStore(store, (state) => state.root);

  useEffect(() => {
    if (!isReady || !hasNativeBridge()) return;
    // Begins now, since it has to be there when the page is hidden.
    const loading = import('../../shell/native/reminders');
    const rest = () => {
      clearTimeout(timer);
      document.removeEventListener('visibilitychange', send);
    };
    const send = () => {
      rest();
      void loading.then(({ syncReminders }) => syncReminders(root, locale));
    };
    const timer = setTimeout(send, PAUSE);
    // Timers are paused in the background, and an outdated reminder would fire.
    document.addEventListener('visibilitychange', send);
    return rest;
  }, [isReady, root, locale]);
}
