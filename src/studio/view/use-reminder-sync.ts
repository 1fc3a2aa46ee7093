import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useLocale } from '../../shell/language/locale';
import type { syncReminders } from '../../shell/native/reminders';
import { hasNativeBridge } from '../../shell/native/router';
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

  useEffect(() => {
    if (!isReady || !hasNativeBridge()) return;
    void loadAhead(() => import('../../shell/native/reminders')).then((module) => setSync(() => module.syncReminders));
  }, [isReady]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what repeats has another next date on another day
  useEffect(() => {
    if (!sync) return;
    const send = () => {
      clearTimeout(timer);
      void sync(root, locale);
    };
    const timer = setTimeout(send, PAUSE);
    // Timers are paused in the background, and an outdated reminder would fire. The device knows only the next date of what
    // repeats: whoever opens the app again may have let one pass without a tick.
    document.addEventListener('visibilitychange', send);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('visibilitychange', send);
    };
  }, [sync, root, locale, today]);
}
