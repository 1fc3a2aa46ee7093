import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useLocale } from '../../shell/locale';
import { hasNativeBridge } from '../../shell/native/router';
import { syncReminders } from '../../shell/reminders';
import type { StudioStore } from '../core/store';

/** A burst of changes reaches the device once, so many milliseconds after the last of them. */
const PAUSE = 800;

/** Keeps the device's reminders like those of the open project. */
export function useReminderSync(store: StudioStore): void {
  const { locale } = useLocale();
  const isReady = useStore(store, ({ phase }) => phase === 'ready');
  const root = useStore(store, (state) => state.root);

  useEffect(() => {
    if (!isReady || !hasNativeBridge()) return;
    const rest = () => {
      clearTimeout(timer);
      document.removeEventListener('visibilitychange', send);
    };
    const send = () => {
      rest();
      void syncReminders(root, locale);
    };
    const timer = setTimeout(send, PAUSE);
    // In the background timers stand still, and an old time would ring.
    document.addEventListener('visibilitychange', send);
    return rest;
  }, [isReady, root, locale]);
}
